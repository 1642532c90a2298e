import {mkdtempSync, rmSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {build} from 'vite'
import {startBrowser} from '../tests/chromium.ts'
import {serveFiles} from '../server/files.ts'
import {open} from '../server/server.ts'
import {World, type WorldOptions} from '../server/world.ts'

/** The app as players get it, in a folder of its own, with a world and a browser. */
export async function builtApp(options: WorldOptions = {}, flags: readonly string[] = []) {
  const folder = mkdtempSync(join(tmpdir(), 'brindlemoor-'))
  const {address, close} = await open(new World({seed: 7, ...options}), 0, {rest: serveFiles(folder)})
  const shown = await startBrowser(flags)
  const end = async () => {
    await shown.close()
    await close()
    rmSync(folder, {recursive: true, force: true})
  }
  // A development server of an earlier measure would leave its mark on the build.
  process.env.NODE_ENV = 'production'
  try {
    await build({logLevel: 'error', build: {outDir: folder, emptyOutDir: true}})
  } catch (error) {
    await end()
    throw error
  }
  return {address, shown, end}
}
