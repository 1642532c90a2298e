/** The app with the gallery's entry in place of its own. Players never get this build. */
import {existsSync} from 'node:fs'
import type {IncomingMessage, ServerResponse} from 'node:http'
import {join} from 'node:path'
import {execFile} from 'node:child_process'
import {promisify} from 'node:util'
import {serveFiles} from '../../server/files.ts'

const APP = '.cache/gallery-app'
const ASSETS = 'assets/out/app'

/** In a process of its own: the test runner's settings must not reach it. */
export async function buildGallery() {
  const args = ['node_modules/vite/bin/vite.js', 'build', '-c', 'tests/gallery/vite.config.ts', '--logLevel', 'error']
  const env = {...process.env, VITEST: '', NODE_ENV: 'production'}
  await promisify(execFile)(process.execPath, args, {env}).catch(({stderr}) => {
    throw new Error(String(stderr).replace(/^\s+at .*\n/gm, ''))
  })
}

export function serveGallery(request: IncomingMessage, response: ServerResponse) {
  const {pathname} = new URL(request.url!, 'http://gallery')
  // Compressing would only cost time here.
  delete request.headers['accept-encoding']
  return serveFiles(existsSync(join(APP, pathname)) ? APP : ASSETS)(request, response)
}
