/** Firefox, through the protocol that it brings itself (WebDriver BiDi). */
import {spawn} from 'node:child_process'
import {mkdtempSync, rmSync, writeFileSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {WebSocket} from 'ws'
import type {DrivenPage, Opening} from './driven.ts'

const COMMAND = process.env.BRINDLEMOOR_FIREFOX ?? 'firefox-esr'

/**
 * These become the profile's `user.js`, which Firefox reads when it starts, so a change needs a
 * new process. Without touch, the last spread adds nothing.
 */
const preferences = ({hasTouch, locale}: Opening) => ({
  'remote.active-protocols': 1,
  'app.update.enabled': false,
  'browser.shell.checkDefaultBrowser': false,
  'browser.startup.page': 0,
  'datareporting.policy.dataSubmissionEnabled': false,
  'toolkit.telemetry.reportingpolicy.firstRun': false,
  'intl.accept_languages': locale,
  'media.autoplay.default': 0,
  'media.volume_scale': '0.0',
  'ui.prefersReducedMotion': 1,
  'ui.useOverlayScrollbars': hasTouch ? 1 : 0,
  ...(hasTouch && {
    'dom.w3c_touch_events.enabled': 1,
    'ui.primaryPointerCapabilities': 1,
    'ui.allPointerCapabilities': 1,
  }),
})

/** A process for each page: the preferences hold for all of its pages. */
export async function openFirefox(opening: Opening): Promise<DrivenPage> {
  // Starts Firefox on a profile of its own, reads from its stderr where it listens, and drives its
  // first tab over a single socket. The profile lives until `close`.
  const profile = mkdtempSync(join(tmpdir(), 'gallery-firefox-'))
  // JSON literals are valid here too: a line reads `user_pref("browser.startup.page", 0);`.
  const lines = Object.entries(preferences(opening)).map(
    ([name, value]) => `user_pref(${JSON.stringify(name)}, ${JSON.stringify(value)});`,
  )
  writeFileSync(join(profile, 'user.js'), lines.join('\n'))
  // Port 0 lets the system choose, so several browsers can run side by side. The address is then
  // known only from what Firefox prints.
  const args = ['--headless', '--no-remote', '--profile', profile, '--remote-debugging-port', '0']
  const firefox = spawn(COMMAND, args, {stdio: ['ignore', 'ignore', 'pipe']})
  // One function for both `once` and `off`: `close` could not take the listener away without the
  // same reference.
  const stop = () => firefox.kill()
  // Also when the gallery fails.
  process.once('exit', stop)
  // Settles once: after the address is found, the exit that `close` brings about rejects nothing.
  // If Firefox ends earlier, all it has printed goes into the error.
  const address = await new Promise<string>((resolve, reject) => {
    let output = ''
    firefox.stderr.on('data', data => {
      output += data
      const [, found] = /WebDriver BiDi listening on (ws:\S+)/.exec(output) ?? []
      if (found) resolve(found)
    })
    firefox.on('error', reject)
    firefox.on('exit', () => reject(new Error(`Firefox does not start: ${output}`)))
  })

  const socket = new WebSocket(`${address}/session`)
  await new Promise((resolve, reject) => socket.on('open', resolve).on('error', reject))
  // Commands may overlap, so each answer finds its caller by id.
  const waiting = new Map<number, (answer: any) => void>()
  let lastId = 0
  const send = (method: string, params: object) =>
    new Promise<any>((resolve, reject) => {
      // Counts from 1, because the listener below takes a missing or zero id for an event.
      const id = ++lastId
      waiting.set(id, answer =>
        answer.type === 'error' ? reject(new Error(`${method}: ${answer.message}`)) : resolve(answer.result),
      )
      socket.send(JSON.stringify({id, method, params}))
    })
  socket.on('message', data => {
    const message = JSON.parse(String(data))
    if (message.id) waiting.get(message.id)?.(message)
    else if (message.method === 'log.entryAdded' && message.params.type === 'javascript')
      opening.onError(message.params.text)
    waiting.delete(message.id)
  })

  // The session must exist before any other command, and the subscription comes before the first
  // `goto`, so that errors while a page loads are heard too.
  await send('session.new', {capabilities: {}})
  await send('session.subscribe', {events: ['log.entryAdded']})
  const {contexts} = await send('browsingContext.getTree', {})
  const {context} = contexts[0]
  await send('browsingContext.setViewport', {context, viewport: {width: opening.width, height: opening.height}})
  return {
    goto: url => send('browsingContext.navigate', {context, url, wait: 'complete'}),
    async run(script) {
      // Turned into text inside the page, so that `{a: 1}` comes back as the string `{"a":1}` and
      // not in the protocol's own notation for values.
      const expression = `(async () => JSON.stringify(await (${script})))()`
      const answer = await send('script.evaluate', {expression, target: {context}, awaitPromise: true})
      // A script that throws still counts as an answered command, so `send` does not reject for
      // it.
      if (answer.type === 'exception') throw new Error(answer.exceptionDetails.text)
      return answer.result.value as string | undefined
    },
    takePicture: async () => Buffer.from((await send('browsingContext.captureScreenshot', {context})).data, 'base64'),
    async close() {
      // Listens before the kill, so the exit cannot be missed. The profile is removed only after
      // it, as a running Firefox still writes there.
      const hasEnded = new Promise(resolve => firefox.once('exit', resolve))
      socket.terminate()
      process.off('exit', stop)
      stop()
      await hasEnded
      rmSync(profile, {recursive: true, force: true})
    },
  }
}
