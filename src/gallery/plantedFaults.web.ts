/** One fault of each kind, put into a sound row: the test shows with them that no check is blind. */
import {Logger} from '~/base/logger'
import {SCREEN_SETTINGS} from '~/base/screenIds'
import {probes} from '~/gallery/probes'
import type {FindingKind} from '~/gallery/row'
import type {NamedRow} from '~/gallery/rows'
import {push, row, step} from '~/gallery/steps'

/**
 * Looked up anew at each call. It is null until the screen is there, which `until` below relies on
 * to keep waiting.
 */
const screen = () => document.querySelector(`[data-testid=${SCREEN_SETTINGS}]`)!
const add = (html: string) => () =>
  screen().insertAdjacentHTML('beforeend', `<div style="position: relative; background: white">${html}</div>`)
/**
 * An ordinary opening plants nothing: `isFailing` is true only when `failFromStep` is this step or
 * an earlier one.
 */
const whenLoadFails = (run: () => void) => async () => {
  await fetch('/core/maintenanceMode/serverState')
  if (probes.isFailing) run()
}
const replaceWith = (html: string) => () => {
  // The children are hidden, not removed, since React still holds these nodes and may fail on
  // updating or unmounting them. Hiding comes before `add`, or the new element would vanish too.
  for (const child of screen().children) (child as HTMLElement).style.display = 'none'
  add(html)()
}
const SPINNER = '<div role="progressbar" aria-label="Loading">.</div>'

/**
 * Each entry holds the expected kind, the row's state and the function that plants the fault.
 * `void` keeps the rejected promise from the step; `openRow` would otherwise await it, catch it
 * and report `open` instead.
 */
const faults: readonly (readonly [FindingKind, string, () => unknown])[] = [
  ['open', 'not shown', () => screen().removeAttribute('data-testid')],
  ['error', 'logged', () => Logger.logError(new Error('planted'))],
  ['error', 'uncaught', () => void Promise.reject(new Error('planted'))],
  ['request', 'missing route', () => fetch('/core/planted')],
  ...['common_cancel', 'Hello undefined', 'NaN gems', '[object Object]', 'Level {0}'].map(
    text => ['text', text, add(text)] as const,
  ),
  ['picture', 'image', add('<img alt="" width="20" height="20" src="data:image/png;base64,AAAA">')],
  ['picture', 'background', add('<div style="height: 20px; background: url(/planted.png)"></div>')],
  ['width', 'wide', add('<div style="width: 2000px">Wide</div>')],
  ['axe', 'nameless button', add('<button style="width: 30px; height: 30px"></button>')],
  ['spinner', 'endless after a failure', whenLoadFails(add(SPINNER))],
  ['failure', 'silent', whenLoadFails(replaceWith('<button aria-label="Back">&lt;</button>'))],
  ['failure', 'not loaded again', whenLoadFails(add('<button>Try again</button>'))],
  ['failure', 'dead end', whenLoadFails(replaceWith('That went wrong'))],
]

/**
 * The wait comes before the plant because most plants need the screen's element. Planting is the
 * last step, so `openRow` still checks that the screen is shown and settles afterwards. Names keep
 * the state as it is: `planted.text.NaN gems`.
 */
export const plantedRows: readonly NamedRow[] = faults.map(([kind, state, plant]) => ({
  ...row(
    SCREEN_SETTINGS,
    state,
    push(SCREEN_SETTINGS),
    step(({until}) => until('the screen', screen)),
    step(plant),
  ),
  feature: kind,
  name: `planted.${kind}.${state}`,
}))
