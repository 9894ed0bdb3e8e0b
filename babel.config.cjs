// For phones only, on top of what the toolkit does by itself. A field that is declared without a value is undefined in a
// browser, while the toolkit's own rules leave it out (and stumble over `declare`): here both do the same.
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

// Metro hands on the value that an export has when its file has run. One that changes later (`export let isKnown = false`)
// is read anew each time here, as it is in a browser.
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

module.exports = { plugins: [changingExports], overrides: [{ exclude: /node_modules/, plugins: [fields] }] }
