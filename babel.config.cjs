const { createRequire } = require('node:module')

// For phones only. React Native's Babel preset leaves out a class field without a value, and fails at `declare`. Here such a
// field is undefined, as it is in a browser.
const fields = () => ({
  visitor: {
    Class(path) {
      for (const field of path.get('body.body')) {
        if (!field.isClassProperty()) continue
        if (field.node.declare || field.node.abstract) field.remove()
        else field.node.value ??= path.scope.buildUndefinedNode()
      }
    },
  },
})

// Metro exports the value that a variable has once its module has run. One that changes later (`export let isKnown = false`)
// gets a getter here, so that importers see its current value, as in a browser.
const changingExports = ({ types: t, template }) => {
  const handOn = template.statements(`
    Object.defineProperty(exports, '__esModule', { value: true })
    Object.defineProperty(exports, NAME, { enumerable: true, get: () => LOCAL })`)
  const exported = name => t.exportSpecifier(t.identifier(name), t.identifier(name))
  return {
    visitor: {
      Program(program) {
        const isChanging = name =>
          program.scope.getBinding(name)?.constantViolations.some(change => change.getFunctionParent())
        for (const path of program.get('body')) {
          if (!path.isExportNamedDeclaration({ source: null })) continue
          const { node } = path
          const names = node.declaration ? Object.keys(t.getBindingIdentifiers(node.declaration, false, true)) : []
          if (names.some(isChanging)) {
            path.insertBefore(node.declaration)
            node.declaration = null
            node.specifiers = names.map(exported)
          }
          const changing = node.specifiers.filter(({ local }) => isChanging(local.name))
          node.specifiers = node.specifiers.filter(one => !changing.includes(one))
          for (const { local, exported } of changing)
            program.pushContainer(
              'body',
              handOn({ NAME: t.stringLiteral(exported.name), LOCAL: t.identifier(local.name) }),
            )
        }
      },
    },
  }
}

// The crash-report client imports a few attribute names from a file that also holds 260 kB of their descriptions. The
// names are written in, so the file stays out of the bundle. An import of anything but strings stays as it is.
const attributeNames = ({ types: t }) => ({
  visitor: {
    ImportDeclaration(path, { filename }) {
      const { source, specifiers } = path.node
      if (source.value !== '@sentry/conventions/attributes') return
      const attributes = createRequire(filename)(source.value)
      const values = specifiers.map(({ imported }) => attributes[imported?.name])
      if (!values.length || values.some(value => typeof value !== 'string')) return
      const names = specifiers.map(({ local }, i) => t.variableDeclarator(local, t.stringLiteral(values[i])))
      const program = path.parentPath
      path.remove()
      program.scope.registerDeclaration(program.unshiftContainer('body', t.variableDeclaration('const', names))[0])
    },
  },
})

// Markdown's patterns are put together from parts. The preset rewrites each part by itself, and the whole then takes all that
// follows a piece of code for code, too: bold text behind it would keep its stars. Hermes reads them as they stand.
const patterns = () => ({ visitor: { RegExpLiteral: path => path.skip() } })

module.exports = {
  plugins: [changingExports, attributeNames],
  overrides: [
    { exclude: /node_modules/, plugins: [fields] },
    { test: /[\\/]marked[\\/]/, plugins: [patterns] },
  ],
}
