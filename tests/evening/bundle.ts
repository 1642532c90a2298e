/** Android's bundle, as players get it. */
import {execFile} from 'node:child_process'
import {readdirSync} from 'node:fs'
import {promisify} from 'node:util'

const OWN = '.cache/android'

/** Where `npm run bundle:phones` or `buildBundle` has put it. */
export function bundleIn(folder: string) {
  const scripts = `${folder}/_expo/static/js/android`
  return `${scripts}/${readdirSync(scripts)[0]}`
}

export async function buildBundle(isWanted = true) {
  const options = `--platform android --no-bytecode --no-minify --output-dir ${OWN}`
  if (isWanted) await promisify(execFile)(process.execPath, ['scripts/phones.mjs', 'export', ...options.split(' ')])
  return bundleIn(OWN)
}
