/** Fills in the settings of the build, `process.env.BRINDLEMOOR_…`, as Vite does for the browser. */
const inlineSettings = ({types}) => ({
  visitor: {
    MemberExpression(path) {
      const {name} = path.node.property
      if (name?.startsWith('BRINDLEMOOR_') && path.get('object').matchesPattern('process.env'))
        path.replaceWith(types.stringLiteral(process.env[name] ?? ''))
    },
  },
})

module.exports = {
  presets: ['babel-preset-expo'],
  plugins: [inlineSettings],
  overrides: [{test: file => !!file && !file.includes('node_modules'), plugins: ['babel-plugin-react-compiler']}],
}
