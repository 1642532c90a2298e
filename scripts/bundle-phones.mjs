/** Builds the Android and iOS bundles, so that nothing browser-only slips into shared code. */
import {mkdirSync} from 'node:fs'
import Metro from 'metro'
import {makeAssets, root} from './common.mjs'

await makeAssets('--phones')
mkdirSync(`${root}/.cache/phones`, {recursive: true})
const config = await Metro.loadConfig({cwd: root, config: `${root}/metro.config.cjs`})
for (const platform of ['android', 'ios']) {
  const {code} = await Metro.runBuild(
    {...config, reporter: {update() {}}},
    {entry: 'index.js', platform, dev: false, minify: false, out: `${root}/.cache/phones/${platform}.js`},
  )
  console.log(`${platform}: ${Math.round(code.length / 1024)} KB`)
}
process.exit(0)
