/** What the scripts share. Plain JavaScript without packages: it runs before anything is installed. */
import {spawn, spawnSync} from 'node:child_process'
import {createHash} from 'node:crypto'
import {existsSync, mkdirSync, readFileSync, readdirSync, statSync, writeFileSync} from 'node:fs'
import {dirname, join} from 'node:path'
import {fileURLToPath} from 'node:url'

export const root = dirname(dirname(fileURLToPath(import.meta.url)))
const NEEDED = [20, 19]

export function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  if (major > NEEDED[0] || (major === NEEDED[0] && minor >= NEEDED[1])) return
  console.error(`Brindlemoor needs Node.js ${NEEDED.join('.')} or newer; this is ${process.versions.node}.`)
  process.exit(1)
}

const readJson = path => (existsSync(join(root, path)) ? JSON.parse(readFileSync(join(root, path), 'utf8')) : undefined)

/**
 * npm keeps a list of what it has installed: it must hold all that the lock file asks for on this machine. Copies of the
 * project that share their packages by hard links share the list as well, so the folders are looked for too.
 */
function isInstalled() {
  const there = readJson('node_modules/.package-lock.json')?.packages
  return (
    !!there &&
    Object.entries(readJson('package-lock.json').packages).every(
      ([path, {version, optional}]) =>
        !path || optional || (there[path]?.version === version && existsSync(join(root, path))),
    )
  )
}

export function installPackages() {
  if (isInstalled()) return
  console.log('Installing what the app needs…')
  // Scripts of packages are not needed, and a machine may forbid them.
  const args = [
    existsSync(join(root, 'node_modules')) ? 'install' : 'ci',
    '--ignore-scripts',
    '--no-audit',
    '--no-fund',
  ]
  const {status} = spawnSync('npm', args, {
    cwd: root,
    stdio: ['ignore', 'ignore', 'inherit'],
    shell: process.platform === 'win32',
  })
  if (status !== 0) {
    console.error('The packages could not be installed. Is there a connection to the npm registry?')
    process.exit(1)
  }
}

export const bin = name => join(root, 'node_modules', '.bin', process.platform === 'win32' ? `${name}.cmd` : name)

/** Runs a command and gives its exit code and, if asked for, what it printed. */
export const run = (command, args, {quiet = false, env = {}} = {}) =>
  new Promise(resolve => {
    const child = spawn(command, args, {
      cwd: root,
      stdio: quiet ? ['ignore', 'pipe', 'pipe'] : 'inherit',
      env: {...process.env, ...env},
      shell: process.platform === 'win32',
    })
    let output = ''
    child.stdout?.on('data', data => {
      output += data
    })
    child.stderr?.on('data', data => {
      output += data
    })
    child.on('error', error => resolve({code: 1, output: String(error)}))
    child.on('close', code => resolve({code: code ?? 1, output}))
  })

function* files(path) {
  if (!existsSync(path)) return
  if (!statSync(path).isDirectory()) {
    yield path
    return
  }
  for (const name of readdirSync(path)) if (name !== 'out' && name !== 'node_modules') yield* files(join(path, name))
}
/** Changes when a file below one of the paths does. */
export function fingerprint(...paths) {
  const hash = createHash('sha1')
  for (const path of paths)
    for (const file of files(join(root, path))) {
      const {size, mtimeMs} = statSync(file)
      hash.update(`${file} ${size} ${mtimeMs}\n`)
    }
  return hash.digest('hex')
}

export async function makeAssets(...args) {
  const {code, output} = await run(bin('tsx'), ['assets/build.ts', ...args], {quiet: true})
  if (code !== 0) {
    console.error(output)
    process.exit(1)
  }
}

const SOURCES = [
  'src',
  'assets',
  'index.html',
  'alreadyOpenPage.html',
  'vite.config.ts',
  'scripts/vite',
  'package.json',
  'package-lock.json',
]

/** Runs `vite build`, unless nothing has changed since the last time. `npm run build` may have put a build with other settings in its place. */
async function buildIfChanged({name, outDir, config = 'vite.config.ts', env}) {
  const stamp = join(root, `.cache/built-${name}`)
  const settings = Object.entries(process.env).filter(([key]) => key.startsWith('BRINDLEMOOR_'))
  const inputs = fingerprint(...SOURCES, config) + JSON.stringify(settings)
  const state = () => inputs + fingerprint(outDir)
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === state()) return {code: 0, output: ''}
  const result = await run(bin('vite'), ['build', '--config', config, '--logLevel', 'warn'], {quiet: true, env})
  if (result.code === 0) {
    mkdirSync(dirname(stamp), {recursive: true})
    writeFileSync(stamp, state())
  }
  return result
}

export async function buildApp() {
  await makeAssets()
  return buildIfChanged({name: 'app', outDir: 'dist'})
}

/** Called from inside a test run, whose settings must not reach the build. */
const buildForTests = (name, outDir, config) =>
  buildIfChanged({name, outDir, config, env: {VITEST: '', NODE_ENV: 'production'}})
export const buildGallery = () => buildForTests('gallery', '.cache/gallery-app', 'tests/gallery/vite.config.ts')
export const buildEveningPage = () =>
  buildForTests('evening-page', '.cache/evening-page', 'tests/evening/vite.config.ts')
