/** The browser of this machine, for tests and measures. */
import {existsSync} from 'node:fs'
import {delimiter, join} from 'node:path'
import {chromium} from 'playwright-core'

function findBrowser() {
  const names = ['chromium', 'google-chrome', 'google-chrome-stable', 'chromium-browser']
  // The variable goes before any search. In the search, the order of folders outweighs that of
  // names: `google-chrome` in the first folder wins over `chromium` in the second.
  const path =
    process.env.BRINDLEMOOR_BROWSER ??
    process.env
      .PATH!.split(delimiter)
      .flatMap(folder => names.map(name => join(folder, name)))
      .find(existsSync)
  // An empty variable also ends here, because `??` only falls back to the search when it is unset.
  if (!path) throw new Error('No Chromium was found: install it, or name it in BRINDLEMOOR_BROWSER')
  return path
}
export const startBrowser = (more: readonly string[] = []) =>
  chromium.launch({
    executablePath: findBrowser(),
    args: [
      ...more,
      '--disable-quic',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--no-first-run',
      '--mute-audio',
      '--autoplay-policy=no-user-gesture-required',
    ],
  })
