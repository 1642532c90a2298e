/** WebKit, Safari's engine, through Debian's `webkit2gtk-driver`. It needs a screen of its own, which `xvfb` makes, and a window manager that lets windows be narrow. */
import {spawn, type ChildProcess} from 'node:child_process'
import {once} from 'node:events'
import {mkdirSync, mkdtempSync, rmSync, writeFileSync} from 'node:fs'
import {createServer, type AddressInfo} from 'node:net'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {setTimeout as sleep} from 'node:timers/promises'
import type {DrivenPage, Opening} from './driven.ts'

const BROWSER = '/usr/lib/x86_64-linux-gnu/webkit2gtk-4.1/MiniBrowser'

/** The driver does not report them. An observed size that is told a frame later is none. */
const COLLECT_ERRORS = `
  globalThis.uncaught = []
  addEventListener('error', ({message}) => message.startsWith('ResizeObserver loop') || uncaught.push(message))
  addEventListener('unhandledrejection', event => uncaught.push(String(event.reason)))`

/**
 * Port 0 makes the system pick a number. The listener closes again so that the driver can bind it.
 */
async function freePort() {
  const server = createServer().listen(0)
  await once(server, 'listening')
  const {port} = server.address() as AddressInfo
  server.close()
  return port
}

/**
 * Asks up to 101 times with a tenth of a second between, so it waits ten seconds plus the time of
 * the asking. Then the last error goes to the caller.
 */
async function untilReady<T>(ask: () => Promise<T>): Promise<T> {
  for (let tries = 100; ; tries--) {
    try {
      return await ask()
    } catch (error) {
      if (!tries) throw error
      await sleep(100)
    }
  }
}

/**
 * Builds up in the order of need: a virtual screen, a window manager on it, the driver, then a
 * session in which the driver opens the browser. The page's methods are HTTP requests to that
 * driver, and `close` takes it all down again.
 */
export async function openWebKit({width, height, locale, onError}: Opening): Promise<DrivenPage> {
  const home = mkdtempSync(join(tmpdir(), 'gallery-webkit-'))
  const processes: ChildProcess[] = []
  // With `-displayfd 3`, Xvfb picks a free display itself and writes its number to descriptor 3,
  // the fourth entry of `stdio`. Waiting for that also tells that it is up.
  const screen = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', `${width}x${height}x24`, '-nolisten', 'tcp'], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
  })
  processes.push(screen)
  const [display] = await once(screen.stdio[3]!, 'data')
  mkdirSync(join(home, 'gtk-3.0'))
  writeFileSync(join(home, 'gtk-3.0/settings.ini'), '[Settings]\ngtk-enable-animations=0\n')
  // The display number arrives with a line break: `99` and its newline become `:99`. A locale
  // `en-GB` becomes `en_GB.UTF-8`.
  const env = {
    ...process.env,
    DISPLAY: `:${String(display).trim()}`,
    XDG_CONFIG_HOME: home,
    XDG_DATA_HOME: home,
    XDG_CACHE_HOME: home,
    LANG: `${locale.replace('-', '_')}.UTF-8`,
    LIBGL_ALWAYS_SOFTWARE: '1',
    NO_AT_BRIDGE: '1',
    // Its sandbox does not start inside a container.
    WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
  }
  processes.push(spawn('openbox', [], {env, stdio: 'ignore'}))
  const port = await freePort()
  // `detached` makes the driver the leader of a process group, which `stop` relies on.
  const driver = spawn('WebKitWebDriver', [`--port=${port}`], {env, stdio: 'ignore', detached: true})

  function stop() {
    // A negative id signals the whole group, and with it the browser that the driver has started.
    process.kill(-driver.pid!)
    for (const each of processes) each.kill()
  }
  // Also when the gallery fails.
  process.once('exit', stop)

  // WebDriver wraps results and errors alike in `value`, which is null for commands that give
  // nothing.
  async function ask(method: string, path: string, body?: object) {
    const response = await fetch(`http://127.0.0.1:${port}${path}`, {method, body: body && JSON.stringify(body)})
    const {value} = (await response.json()) as {value: any}
    if (value?.error) throw new Error(`${path}: ${value.message}`)
    return value
  }
  const options = {binary: BROWSER, args: ['--automation', '--full-screen']}
  // While the driver is not listening yet, `fetch` rejects, and that is what gets repeated.
  await untilReady(() => ask('GET', '/status'))
  const {sessionId} = await ask('POST', '/session', {
    capabilities: {alwaysMatch: {browserName: 'MiniBrowser', 'webkitgtk:browserOptions': options}},
  })
  const session = `/session/${sessionId}`
  await ask('POST', `${session}/timeouts`, {script: 120_000, pageLoad: 60_000})
  const page: DrivenPage = {
    async goto(url) {
      await ask('POST', `${session}/url`, {url})
      const inPage = (script: string) => ask('POST', `${session}/execute/sync`, {script, args: []})
      // Each navigation brings fresh globals, so the collector goes in anew every time. `run`
      // reads its `uncaught` list, so a `goto` must come first.
      await inPage(COLLECT_ERRORS)
      while ((await inPage('return document.readyState')) !== 'complete') await sleep(50)
    },
    async run(expression) {
      // With no arguments sent along, `arguments[0]` is the callback that ends an asynchronous
      // script. Starting inside `then` turns a synchronous throw into a rejection, and `splice(0)`
      // empties the list, so each error is told once.
      const script = `const done = arguments[0]
        Promise.resolve().then(async () => JSON.stringify(await (${expression})))
          .then(text => ({text}), error => ({error: String(error)}))
          .then(result => done({...result, uncaught: uncaught.splice(0)}))`
      const {text, error, uncaught} = await ask('POST', `${session}/execute/async`, {script, args: []})
      // Told before the throw, or a failing script would hide them.
      uncaught.forEach(onError)
      if (error) throw new Error(error)
      return text
    },
    async takePicture() {
      // The callback of the first frame runs before that frame is painted, the second one after
      // it.
      await page.run('new Promise(painted => requestAnimationFrame(() => requestAnimationFrame(painted)))')
      // What is painted reaches the screen a little later.
      await sleep(500)
      return Buffer.from(await ask('GET', `${session}/screenshot`), 'base64')
    },
    async close() {
      // The session may be gone already, and the processes and the folder must go all the same.
      await ask('DELETE', session).catch(() => {})
      process.off('exit', stop)
      stop()
      rmSync(home, {recursive: true, force: true})
    },
  }
  return page
}
