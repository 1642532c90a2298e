/** The app with the gallery's entry in place of its own. Players never get this build. */
import {existsSync} from 'node:fs'
import type {IncomingMessage, ServerResponse} from 'node:http'
import {join} from 'node:path'
import * as scripts from '../../scripts/common.mjs'
import {serveFiles} from '../../server/files.ts'

const APP = '.cache/gallery-app'
const ASSETS = 'assets/out/app'

export async function buildGallery() {
  const {code, output} = await scripts.buildGallery()
  if (code !== 0) throw new Error(output.replace(/^\s+at .*\n/gm, ''))
}

export function serveGallery(request: IncomingMessage, response: ServerResponse) {
  const {pathname} = new URL(request.url!, 'http://gallery')
  // Compressing would only cost time here.
  delete request.headers['accept-encoding']
  return serveFiles(existsSync(join(APP, pathname)) ? APP : ASSETS, {isImmutable: true})(request, response)
}
