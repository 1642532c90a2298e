/** The steps of a row. Those of a running game are in `gameSteps.ts`. */
import {DAY, HOUR, MINUTE} from '~/base/durations'
import {timeout} from '~/base/loads'
import {NavigationService} from '~/base/navigation'
import type {Params, ScreenId} from '~/base/screenIds'
import type {Action, Operation} from '~/base/store'
import {strings, textOf, type TextKey} from '~/base/texts/strings'
import type {Account, FindingKind, Stage, Step} from '~/gallery/row'
import type {FeatureFlags} from '~/settings/featureFlags/records'

export {row} from '~/gallery/row'

/** Anything for which there is no step. */
export const step = (run: (stage: Stage) => unknown): Step => ({run})

// Who looks, and at what world.

/** Maren (level 12) unless the row says otherwise. The newcomer is called Fern; `nobody` begins at the sign-in screen. */
export const as = (account: Account): Step => ({when: 'early', account})
/** On a device that has accepted neither cookies nor terms. */
export const firstVisit: Step = {when: 'early', isFirstVisit: true}
/** Phones never show this, so their tour leaves the row out. */
export const browserOnly: Step = {when: 'early', isBrowserOnly: true}
/** Only the phones' tour has the row. */
export const phoneOnly: Step = {when: 'early', isPhoneOnly: true}
/** Any request of the control interface: `world('/maintenance', {enabled: true})`. */
export const world = (path: string, body?: object): Step => ({when: 'setup', run: ({steer}) => steer(path, body)})
export const flags = (values: Partial<FeatureFlags>) => world('/flags', values)

interface PlayerValues extends Partial<
  Record<'level' | 'wins' | 'gold' | 'gems' | 'roses' | 'loyaltyTokens' | 'xpToday', number>
> {
  readonly premiumGames?: boolean
}
export const player = (values: PlayerValues): Step => ({
  when: 'setup',
  run: ({steer, username}) => steer('/player', {username, ...values}),
})

/** Moves the time of the world and of the app: on by so much, or `to` a date. */
export const clock = ({days = 0, hours = 0, minutes = 0, to = ''}): Step => ({
  when: 'early',
  async run({steer, shiftClock}) {
    const ms = (to ? Date.parse(to) - Date.now() : 0) + days * DAY + hours * HOUR + minutes * MINUTE
    await steer('/clock', {ms})
    shiftClock(ms)
  },
})

interface Answer {
  readonly method?: string
  readonly status?: number
  readonly body?: unknown
  readonly delayMs?: number
  readonly times?: number
}
/** Every request for that path is answered so: `answer('/core/blockedPlayers', {body: []})`. */
export const answer = (path: string, prepared: Answer): Step => ({
  ...world('/next', {path, times: 1000, ...prepared}),
  ...((prepared.status === 0 || (prepared.status ?? 200) >= 400) && {allows: 'request'}),
})

// What the player does.

type ParamsOf<P> = undefined extends P ? [params?: P] : [params: P]
export const push = <P extends Params | undefined>(id: ScreenId<P>, ...params: ParamsOf<P>) =>
  step(() => NavigationService.push(id, ...params))
export const reset = <P extends Params | undefined>(id: ScreenId<P>, ...params: ParamsOf<P>) =>
  step(() => NavigationService.reset(id, ...params))

/** Dispatches an action or an operation. It is not awaited, since it may wait for the dialog that it opens. */
export const run = (work: Action | Operation<unknown>) => step(({dispatch}) => void dispatch(work as Action))

/** The key of a text (so that the row works in every language), a text itself, an accessible name or a test id. */
type Label = TextKey | (string & {}) | (() => string)
const resolve = (label: Label) => (typeof label === 'function' ? label() : (textOf(label) ?? label))

/** A text with values, which may be labels themselves: `filled('clan_manage_member', 'Edda')`. */
export function filled(text: Label, ...values: readonly (Label | number)[]): Label {
  const resolveValue = (value: Label | number) => (typeof value === 'number' ? value : resolve(value))
  return () => strings.formatString(resolve(text), ...values.map(resolveValue))
}
/** "Holy water: 1" in the language of the moment. */
export const withValue = (name: Label, value: Label | number) => filled('common_label_and_value', name, value)

/** Presses one after the other, each as soon as it can be reached. */
export const press = (...labels: readonly Label[]) =>
  labels.map(label =>
    step(({until, driver}) => until(`"${resolve(label)}" to press`, () => driver.press(resolve(label)))),
  )
/** One of home's small buttons, which may stand behind "More". */
export const pressAtHome = (label: Label) => [
  step(({until, driver}) =>
    until(`"${resolve(label)}" at home`, () => {
      if (driver.isShown(resolve(label))) return true
      driver.press(resolve('common_more'))
      return false
    }),
  ),
  ...press(label),
]
export const type = (label: Label, text: string) =>
  step(({until, driver}) => until(`the field "${resolve(label)}"`, () => driver.type(resolve(label), text)))
/** Waits for something that comes by itself; the row fails without it. */
export const see = (label: Label) =>
  step(({until, driver}) => until(`"${resolve(label)}"`, () => driver.isShown(resolve(label))))
/** For a moment inside an animation. Otherwise prefer `see`. */
export const wait = (ms: number) => step(() => timeout(ms))

/** The row's screen leaves by itself, so the row ends with a `see` of what it has left behind. */
export const transient: Step = {when: 'early', isTransient: true}
/** A kind of finding that is right for this row, and why: `allow('spinner', 'it shows the wait itself')`. */
export const allow = (kind: FindingKind, _reason: string): Step => ({when: 'early', allows: kind})
