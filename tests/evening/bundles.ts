/** The app for both kinds of device. */
import {execFile} from 'node:child_process'
import {readdirSync} from 'node:fs'
import {promisify} from 'node:util'
import {buildEveningPage} from '../../scripts/common.mjs'
import type {Bundles} from './evening.ts'

export const ANDROID = '.cache/android'
const PAGE = '.cache/evening-page/app.js'
const ANDROID_EXPORT = `scripts/phones.mjs export --platform android --no-bytecode --no-minify --output-dir ${ANDROID}`

export const buildAndroid = () => promisify(execFile)(process.execPath, ANDROID_EXPORT.split(' '))
export async function buildPage() {
  const {code, output} = await buildEveningPage()
  if (code !== 0) throw new Error(output)
}

/** `phones` is where Android's bundle lies: that of `buildAndroid`, or of `npm run bundle:phones`. */
export function bundlesIn(phones: string): Bundles {
  const scripts = `${phones}/_expo/static/js/android`
  return {phone: `${scripts}/${readdirSync(scripts)[0]}`, browser: PAGE}
}

export const ORDINARY = 'tests/evening/ordinary.txt'
/** What the steps of that file lead to now. They have a process of their own, for its clock. */
export async function playOrdinary() {
  const args = ['--max-semi-space-size=64', '--import', 'tsx', 'tests/evening/ordinary.ts', ORDINARY, PAGE]
  const env = {...process.env, TSX_TSCONFIG_PATH: 'tsconfig.server.json'}
  try {
    return (await promisify(execFile)(process.execPath, args, {env})).stdout
  } catch (error) {
    throw new Error((error as {stderr: string}).stderr)
  }
}
