/** Opens rows in the real app, one after the other. Whoever calls gives each row a fresh world; the app starts over without a reload. */
import type {Reducer, Store as ReduxStore} from 'redux'
import {store} from '~/app/App'
import {changeCookiePermissions, CookiePermissions} from '~/app/start/consent'
import {authApi} from '~/auth/api'
import {playerHub} from '~/auth/operations/playerHub'
import {storeTermsAccepted} from '~/auth/operations/terms'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {timeout} from '~/base/loads'
import {NavigationService} from '~/base/navigation'
import {SCREEN_GDPR, SCREEN_SPLASH} from '~/base/screenIds'
import {AsyncStorageHelper} from '~/base/storage'
import {createAction, rootReducer, type Action, type RootState} from '~/base/store'
import {describeError, installProbes, probes, realNow, steer} from '~/gallery/probes'
import type {Account, Driver, Finding, FindingKind, Row, Stage} from '~/gallery/row'
import {clearGameState} from '~/game/operations/leave'
import {Settings} from '~/settings/records/settings'
import {storeSettings} from '~/settings/storage'

export interface OpenOptions {
  readonly dark: boolean
  readonly language: string
  /** From this step on the core server fails: `lastRequestingStep` of an earlier opening. */
  readonly failFromStep?: number | undefined
  /** How long to wait for anything. Slow machines are slow, not wrong. */
  readonly patienceMs?: number | undefined
}
interface Opened {
  readonly findings: Finding[]
  /** False when the app did not even come to its first screen. */
  readonly hasStarted: boolean
  readonly allowed: FindingKind[]
  /** The last step during which the app asked the core server. */
  readonly lastRequestingStep: number | undefined
}

const PATIENCE_MS = 20_000
/** After a failure, the rest of the steps may be impossible. */
const PATIENCE_AFTER_FAILURE_MS = 2500
/** A request that takes longer has been delayed on purpose. */
const LONGEST_REQUEST_MS = 5000
const RESET = createAction('GALLERY_RESET')

export function installRunner() {
  installProbes()
  const reducer = (state: RootState, action: Action) => (action === RESET ? {} : rootReducer(state, action))
  ;(store as unknown as ReduxStore).replaceReducer(reducer as unknown as Reducer)
}

/** Leaves nothing of the last row. Call it while that row's world still answers. */
export async function closeRow(driver: Driver) {
  // What follows from its last requests must happen in this row, not in the next.
  for (const cut of probes.pending) cut()
  await timeout(10)
  driver.unmount()
  NavigationService.setTopLevelNavigator(undefined)
  await store.dispatch(clearGameState())
  await AuthTokenManager.signOut()
  await timeout(0)
  await AsyncStorageHelper.multiRemove(await AsyncStorageHelper.getAllKeys())
  store.dispatch(RESET)
  Object.assign(probes, {isFailing: false, clockShift: 0})
}

/** Gives the player's name. */
async function signIn(account: Account): Promise<string | undefined> {
  if (account === 'nobody') return undefined
  if (account !== 'newcomer') {
    await AuthTokenManager.setTokens(await authApi.signInAsReadyPlayer({veteran: account === 'veteran'}))
    return account === 'veteran' ? 'Aldous' : 'Maren'
  }
  const credentials = {email: 'fern@brindlemoor.example', password: 'lantern42'}
  await AuthTokenManager.setTokens(await authApi.signUpWithEmailAndPassword(credentials))
  const token = (await AuthTokenManager.getIdToken())!
  await store.dispatch(playerHub().registerUser({token, username: 'Fern', gender: 'FEMALE', locale: 'en'}))
  return 'Fern'
}

async function prepareDevice({dark, language}: OpenOptions, isFirstVisit: boolean) {
  const quiet = {soundEffects: false, backgroundMusic: false}
  await storeSettings(Settings.createDefault().copy({...quiet, darkMode: dark, appLanguage: language}))
  if (isFirstVisit) return
  await storeTermsAccepted()
  const essentials = new CookiePermissions({essentials: true})
  await store.dispatch(changeCookiePermissions(essentials))
}

export async function settle(driver: Driver) {
  const deadline = realNow() + LONGEST_REQUEST_MS
  do {
    while (probes.pending.size && realNow() < deadline) await timeout(15)
    await driver.settle()
  } while (probes.pending.size && realNow() < deadline)
}

function createStage(driver: Driver, patienceMs: number): Stage {
  return {
    dispatch: store.dispatch,
    getState: store.getState,
    driver,
    steer,
    username: undefined,
    seats: [],
    shiftClock(ms) {
      probes.clockShift += ms
    },
    async until(what, holds) {
      const deadline = realNow() + (probes.isFailing ? PATIENCE_AFTER_FAILURE_MS : patienceMs)
      while (!(await holds())) {
        if (realNow() > deadline) throw new Error(`waited in vain for ${what}`)
        await timeout(40)
      }
    },
  }
}

export async function openRow({id, steps}: Row, options: OpenOptions, driver: Driver): Promise<Opened> {
  const stage = createStage(driver, options.patienceMs ?? PATIENCE_MS)
  const firstAction = steps.findIndex(({when}) => !when)
  const setup = firstAction < 0 ? steps : steps.slice(0, firstAction)
  const account = steps.findLast(step => step.account)?.account ?? 'maren'
  const isFirstVisit = steps.some(step => step.isFirstVisit)
  const isTransient = steps.some(step => step.isTransient)
  const arrival = () => stage.until(`${id} to show`, () => isTransient || driver.isShown(id))
  const findings: Finding[] = []
  let hasStarted = false
  let lastRequestingStep: number | undefined
  probes.logged.length = 0
  try {
    for (const step of setup) if (step.when === 'early') await step.run?.(stage)
    await prepareDevice(options, isFirstVisit)
    stage.username = await signIn(account)
    for (const step of setup) if (step.when === 'setup') await step.run?.(stage)

    driver.mount()
    const screen = () => NavigationService.getCurrentScreenId()
    const onTheWay = [undefined, SCREEN_SPLASH, ...(isFirstVisit ? [] : [SCREEN_GDPR])]
    const isOnFirstScreen = () => !onTheWay.includes(screen()) && driver.isShown(screen()!)
    if (id !== SCREEN_SPLASH) await stage.until('the start', isOnFirstScreen)
    hasStarted = true
    await settle(driver)

    for (let index = setup.length; index < steps.length; index++) {
      const step = steps[index]!
      const requestsBefore = probes.coreRequests
      probes.isFailing ||= index === options.failFromStep
      await step.run?.(stage)
      // Commands go over the socket, which no probe sees: once the world has answered this, it has answered them.
      if (stage.seats.length) await steer('/moment').catch(() => {})
      if (index === steps.length - 1) await arrival()
      await settle(driver)
      if (probes.coreRequests > requestsBefore && !step.isReliable) lastRequestingStep = index
    }
    await arrival()
  } catch (error) {
    const where = `on ${NavigationService.getCurrentScreenId()}`
    if (!probes.isFailing) findings.push({kind: 'open', message: `${describeError(error)} (${where})`})
  }
  const allowed = steps.flatMap(step => step.allows ?? [])
  if (probes.isFailing) allowed.push('request')
  return {findings, hasStarted, allowed, lastRequestingStep}
}
