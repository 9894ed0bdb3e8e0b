// The types that native code accepts, from the specs that React Native's codegen reads. On Android a call with another number
// or type of arguments throws, and a string that isn't among a prop's options crashes the app.
import { readdirSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { join } from 'node:path'
import { root } from './build.ts'
import type { Platform } from './device.ts'

interface Type {
  type: string
  /** An alias is known by its name. */
  name?: string
  /** The type of a nullable value that isn't null. */
  typeAnnotation?: Type
  elementType?: Type
  properties?: Field[]
  options?: unknown[]
  params?: Field[]
}

interface Field {
  name: string
  optional: boolean
  typeAnnotation: Type
}

interface Spec {
  moduleName?: string
  aliasMap?: Record<string, Type>
  spec?: { methods: Field[] }
  components?: Record<string, { paperComponentName?: string; props: Field[] }>
  excludedPlatforms?: string[]
}

type Parser = new () => { parseString(text: string, file: string): { modules: Record<string, Spec> } }
const newParser = (Kind: Parser) => new Kind()

/** Returns what is wrong with the fields' values, or undefined if all fit. */
type Check = (values: Record<string, unknown>) => string | undefined

const kinds: Record<string, string> = {
  StringTypeAnnotation: 'string',
  NumberTypeAnnotation: 'number',
  DoubleTypeAnnotation: 'number',
  FloatTypeAnnotation: 'number',
  Int32TypeAnnotation: 'number',
  BooleanTypeAnnotation: 'boolean',
  FunctionTypeAnnotation: 'function',
  GenericObjectTypeAnnotation: 'object',
  ObjectTypeAnnotation: 'object',
}

const isMissing = (value: unknown) => value === undefined || value === null

function checkOf(fields: Field[], aliases: Record<string, Type> = {}): Check {
  const inFields = (of: Field[], values: Record<string, unknown>, path = ''): string | undefined =>
    of
      .map(({ name, optional, typeAnnotation }) =>
        optional && isMissing(values[name]) ? undefined : misfit(values[name], typeAnnotation, `${path}${name}`),
      )
      .find(Boolean)

  function misfit(value: unknown, type: Type, path: string): string | undefined {
    const { name = '', typeAnnotation, elementType, properties, options } = type
    if (type.type === 'NullableTypeAnnotation' && typeAnnotation)
      return isMissing(value) ? undefined : misfit(value, typeAnnotation, path)
    if (type.type === 'TypeAliasTypeAnnotation') return aliases[name] && misfit(value, aliases[name], path)
    const tell = (what: string) => `${path} is ${JSON.stringify(value)?.slice(0, 80) ?? typeof value}, ${what}`
    if (options) return options.includes(value) ? undefined : tell(`none of ${options.join(', ')}`)
    if (type.type === 'ArrayTypeAnnotation') {
      if (!Array.isArray(value)) return tell('no list')
      return elementType && value.map((one, index) => misfit(one, elementType, `${path}[${index}]`)).find(Boolean)
    }
    const kind = kinds[type.type]
    if (kind && (isMissing(value) || typeof value !== kind)) return tell(`no ${kind}`)
    return properties && inFields(properties, value as Record<string, unknown>, `${path}.`)
  }

  return values => inFields(fields, values)
}

/** The folders in which React Native and the libraries keep their codegen specs. */
function specFolders(libraries: string) {
  const { dependencies } = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8'))
  const folders = Object.keys(dependencies).flatMap(library => {
    const { codegenConfig } = JSON.parse(readFileSync(join(libraries, library, 'package.json'), 'utf8'))
    return codegenConfig?.jsSrcsDir ? join(libraries, library, codegenConfig.jsSrcsDir) : []
  })
  return [
    ...['specs_DEPRECATED', 'components'].map(own => join(libraries, 'react-native/src/private', own)),
    ...folders,
  ]
}

function readSpecs(): Spec[] {
  const libraries = join(root, 'node_modules')
  const codegen = createRequire(join(libraries, '@react-native/codegen/package.json'))
  const parsers: Record<string, ReturnType<typeof newParser>> = {
    js: newParser(codegen('./lib/parsers/flow/parser').FlowParser),
    ts: newParser(codegen('./lib/parsers/typescript/parser').TypeScriptParser),
  }
  return specFolders(libraries).flatMap(folder =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).flatMap(path => {
      const language = /(?:^|[\\/])(?:Native\w+|\w+NativeComponent)\.(js|ts)x?$/.exec(path)?.[1]
      const text = language ? readFileSync(join(folder, path), 'utf8') : ''
      return language && /TurboModuleRegistry|codegenNativeComponent/.test(text)
        ? Object.values(parsers[language].parseString(text, path).modules)
        : []
    }),
  )
}

let specs: Spec[] | undefined

export type NativeTypes = ReturnType<typeof nativeTypes>

/** A call or view without a spec, such as one of the old architecture, isn't checked. */
export function nativeTypes(platform: Platform) {
  specs ??= readSpecs()
  const calls = new Map<string, { params: Field[]; check: Check }>()
  const views = new Map<string, Check>()
  for (const { moduleName, aliasMap, spec, components = {}, excludedPlatforms = [] } of specs) {
    if (excludedPlatforms.some(name => name.toLowerCase() === platform)) continue
    for (const { name, typeAnnotation } of spec?.methods ?? []) {
      const { params = [] } = typeAnnotation.typeAnnotation ?? typeAnnotation
      calls.set(`${moduleName}.${name}`, { params, check: checkOf(params, aliasMap) })
    }
    for (const [name, { paperComponentName, props }] of Object.entries(components))
      views.set(paperComponentName ?? name, checkOf(props.map(prop => ({ ...prop, optional: true }))))
  }
  return {
    /** What is wrong with a call: `callFault('Clipboard', 'setString', [1])`. */
    callFault(module: string, name: string, given: unknown[]) {
      const call = calls.get(`${module}.${name}`)
      if (!call) return undefined
      const { params, check } = call
      return given.length === params.length
        ? check(Object.fromEntries(params.map((param, index) => [param.name, given[index]])))
        : `${given.length} arguments instead of ${params.length}`
    },
    propFault: (view: string, props: object) => views.get(view)?.(props as Record<string, unknown>),
  }
}
