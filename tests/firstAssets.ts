import {existsSync} from 'node:fs'
import {join} from 'node:path'
import {makeAssets, root} from '../scripts/common.mjs'

/** Somebody's first command in a fresh clone may be a single test. */
export async function setup() {
  if (!existsSync(join(root, 'assets/out/pictures.ts'))) await makeAssets()
}
