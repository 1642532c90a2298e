/** The entry of the gallery's build: the app, and what `tests/gallery/` calls in its page. */
import {timeout} from '~/base/loads'
import {NavigationService} from '~/base/navigation'
import {SCREEN_TUTORIAL_INTRO} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {frontLayer} from '~/gallery/dom.web'
import {inspectFailure, inspectPage, shownTexts, spinners} from '~/gallery/checks.web'
import {driver, finishRendering, setPainted} from '~/gallery/driver.web'
import {probeHtmlView} from '~/gallery/htmlViewProbe.web'
import type {Finding} from '~/gallery/row'
import {plantedRows} from '~/gallery/plantedFaults.web'
import {probes} from '~/gallery/probes'
import {rows, registeredIds, type NamedRow} from '~/gallery/rows'
import {closeRow, installRunner, openRow, settle, type OpenOptions} from '~/gallery/runner'
import {openTunnel} from '~/gallery/tunnel.web'

/** Long enough for a request that is tried three times, and for a lost answer that is asked about. */
const LONGEST_SPIN_MS = 20_000
/** A button's spinner comes a moment after the tap. */
const SPINNER_SHOWS_MS = 200

const browserRows = rows.filter(({steps}) => !steps.some(step => step.isPhoneOnly))
const summary = ({name, feature, id, state}: NamedRow) => ({name, feature, id, state})

async function spinnersEnd(patienceMs = LONGEST_SPIN_MS) {
  const deadline = performance.now() + patienceMs
  while (spinners().length && performance.now() < deadline) await timeout(100)
}

const gallery = {
  async connect(tunnelAddress: string) {
    probes.transport = await openTunnel(tunnelAddress)
  },
  list: () => ({rows: browserRows.map(summary), planted: plantedRows.map(summary), ids: registeredIds()}),
  close: () => closeRow(driver),
  probeHtmlView,
  async open(name: string, options: OpenOptions) {
    setPainted(false)
    const opened = await openRow(
      [...rows, ...plantedRows].find(row => row.name === name)!,
      options,
      driver,
    )
    // The last press has failed at once, and its button is not busy yet.
    if (options.failFromStep !== undefined) await timeout(SPINNER_SHOWS_MS)
    if (!opened.allowed.includes('spinner')) await spinnersEnd(options.patienceMs)
    await finishRendering()
    setPainted(true)
    return {...opened, texts: shownTexts()}
  },
  /** After failed requests: whoever comes back to the screen on a good line finds nothing that could not be loaded. */
  async comeBack(): Promise<Finding[]> {
    const offersRetry = () => shownTexts().includes(strings.common_try_again)
    const isScreen = frontLayer() === document.body
    if (!offersRetry() || !isScreen || NavigationService.isPlaying() || NavigationService.isAtStart()) return []
    probes.isFailing = false
    await NavigationService.push(SCREEN_TUTORIAL_INTRO)
    await settle(driver)
    NavigationService.back()
    await settle(driver)
    await spinnersEnd()
    return offersRetry() ? [{kind: 'failure', message: 'what has failed is not loaded again on return'}] : []
  },
  /** With `usualTexts` the requests have failed. */
  inspect: async (usualTexts?: readonly string[]) => [
    ...(usualTexts ? inspectFailure(usualTexts) : []),
    ...probes.logged.slice(0, 6),
    ...(await inspectPage()),
  ],
}
export type Gallery = typeof gallery

installRunner()
Object.assign(globalThis, {gallery})
