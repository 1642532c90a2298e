const {getDefaultConfig, mergeConfig} = require('@react-native/metro-config')
const path = require('node:path')

module.exports = mergeConfig(getDefaultConfig(__dirname), {
  resolver: {
    extraNodeModules: {'~': path.join(__dirname, 'src'), '~assets': path.join(__dirname, 'assets')},
    blockList: [/\/dist\/.*/, /\/server\/.*/, /\.web\.tsx?$/],
  },
})
