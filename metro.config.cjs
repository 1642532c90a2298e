const {getDefaultConfig, mergeConfig} = require('@react-native/metro-config')
const path = require('node:path')

const here = name => path.join(__dirname, name)
const below = name => new RegExp(`^${here(name).replace(/[\\/.]/g, '\\$&')}[\\\\/]`)

module.exports = mergeConfig(getDefaultConfig(__dirname), {
  // The gallery finds its tables with it.
  transformer: {unstable_allowRequireContext: true},
  resolver: {
    extraNodeModules: {'~': here('src'), '~assets': here('assets')},
    blockList: [below('dist'), below('server'), below('tests'), /\.web\.tsx?$/],
  },
})
