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

module.exports = { overrides: [{ exclude: /node_modules/, plugins: [fields] }] }
