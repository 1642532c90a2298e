const {getDefaultConfig} = require('expo/metro-config')
const path = require('node:path')
const {addLicences} = require('./scripts/bundledLicences.cjs')

const below = name => new RegExp(`^${path.join(__dirname, name).replace(/[\\/.]/g, '\\$&')}[\\\\/]`)
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('BRINDLEMOOR_'))

const config = getDefaultConfig(__dirname)
config.resolver.blockList = [...['.cache', 'android', 'ios', 'dist'].map(below), /\.web\.tsx?$/]
// Babel writes the settings into the code, so other settings must not find these results in the cache.
config.cacheVersion = JSON.stringify(settings.sort())
// A module runs when it is first used: most of the app is not needed for the first screen.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: true, inlineRequires: true},
})
const serialize = config.serializer.customSerializer
config.serializer.customSerializer = (entry, modulesBefore, graph, options) => {
  addLicences(graph)
  return serialize(entry, modulesBefore, graph, options)
}
module.exports = config
