/** What is wrong with the page as it stands. */
import axe from 'axe-core'
import {CONTROLS, frontLayer, hit, textNodes, visible} from '~/gallery/dom.web'
import type {Finding, FindingKind} from '~/gallery/row'
import {hasTextFault} from '~/gallery/textFaults'

const findings = (kind: FindingKind, messages: readonly string[]): Finding[] =>
  [...new Set(messages)].slice(0, 6).map(message => ({kind, message}))
function describe(element: Element) {
  const name = (element.getAttribute('aria-label') ?? element.textContent).trim().slice(0, 50)
  return `<${element.localName}> "${name}" in ${element.closest<HTMLElement>('[data-testid]')?.dataset.testid}`
}

export const shownTexts = () => textNodes(frontLayer()).map(node => node.data.trim())
/** A bar with a value is progress; one without is a spinner. */
export const spinners = () => visible('[role=progressbar]:not([aria-valuenow])', frontLayer())

function textFaults() {
  const attributes = ['aria-label', 'placeholder', 'alt'].flatMap(name =>
    visible(`[${name}]`).map(element => element.getAttribute(name)!),
  )
  return [...textNodes(document.body).map(node => node.data), ...attributes].filter(hasTextFault)
}

const brokenPictures = () =>
  ([...document.images] as HTMLImageElement[])
    .filter(picture => picture.complete && !picture.naturalWidth && picture.checkVisibility())
    .map(picture => picture.src.slice(0, 200))

/** Screens clip what is too wide, so the page never scrolls: look for texts and controls that the window's edge cuts off. */
function isCutOff(element: Element) {
  const {left, right, width} = element.getBoundingClientRect()
  if (!width || (left >= -1 && right <= innerWidth + 1) || element.closest('[aria-hidden=true], [inert]')) return false
  const isOutside = right <= 1 || left >= innerWidth - 1
  for (let parent = element.parentElement; parent; parent = parent.parentElement) {
    const {overflowX, transform} = getComputedStyle(parent)
    const box = parent.getBoundingClientRect()
    const scrolls = overflowX === 'auto' || overflowX === 'scroll'
    const clipsInside = overflowX !== 'visible' && box.left > 1 && box.right < innerWidth - 1
    const isSlidAway = isOutside && transform !== 'none'
    if (scrolls || clipsInside || isSlidAway) return false
  }
  return true
}
const tooWide = () =>
  [...textNodes(document.body).map(node => node.parentElement!), ...visible(CONTROLS)].filter(isCutOff).map(describe)

const SERIOUS = ['serious', 'critical']
// This rule only objects to `!important`, but would measure every element that has a style.
axe.configure({noHtml: true, rules: [{id: 'avoid-inline-spacing', selector: '[style*=important]'}]})
/** Findings of these are never serious, and they look at the whole page. */
const MILD_RULES = ['region', 'landmark-one-main', 'page-has-heading-one', 'landmark-unique', 'heading-order']
const RULES = {
  ...Object.fromEntries(MILD_RULES.map(id => [id, {enabled: false}])),
  'label-content-name-mismatch': {enabled: true},
}

/** A soft hyphen within the shown text counts as a letter that the accessible name lacks. */
const isOnlyHyphenated = (rule: string, element?: Element | null) =>
  rule === 'label-content-name-mismatch' && !!element?.textContent.includes('\u00ad')

async function accessibilityFaults() {
  const {violations} = await axe.run(frontLayer() === document.body ? document : frontLayer(), {
    resultTypes: ['violations'],
    elementRef: true,
    selectors: false,
    iframes: false,
    preload: false,
    rules: RULES,
  })
  return violations
    .filter(({impact}) => SERIOUS.includes(impact!))
    .map(({id, nodes}) => ({id, nodes: nodes.filter(({element}) => !isOnlyHyphenated(id, element))}))
    .flatMap(({id, nodes}) =>
      nodes.slice(0, 3).map(({element, any, all, none}) => {
        const reason = [...any, ...all, ...none][0]?.message.slice(0, 170)
        return `${id} (${nodes.length}): ${element ? describe(element) : ''}: ${reason}`
      }),
    )
}

export const inspectPage = async (): Promise<Finding[]> => [
  ...findings('text', textFaults()),
  ...findings('picture', brokenPictures()),
  ...findings('width', tooWide()),
  ...findings(
    'spinner',
    spinners().map(spinner => `still spinning: ${describe(spinner)}`),
  ),
  ...findings('axe', await accessibilityFaults()),
]

/** After failed requests. `usualTexts` is what the row shows when all goes well. */
export function inspectFailure(usualTexts: readonly string[]): Finding[] {
  const texts = shownTexts()
  const messages: string[] = []
  const saysSomethingNew = texts.some(text => /\p{L}/u.test(text) && !usualTexts.includes(text))
  if (!saysSomethingNew && texts.length < usualTexts.length * (2 / 3))
    messages.push('its content is missing, and nothing says why')
  const canTapOutside = frontLayer() !== document.body && visible('[data-testid=dialog-background]').length > 0
  if (!visible(CONTROLS, frontLayer()).some(hit) && !(canTapOutside && texts.length)) messages.push('no way on or out')
  return findings('failure', messages)
}
