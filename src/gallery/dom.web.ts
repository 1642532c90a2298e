/** Finding things on the page as a player would. */
const isVisible = (element: Element) =>
  element.checkVisibility({visibilityProperty: true}) && element.getClientRects().length > 0
export const visible = (selector: string, root: Element = document.body) =>
  [...root.querySelectorAll<HTMLElement>(selector)].filter(isVisible)

export const CONTROLS =
  'button, a[href], input, textarea, select, [role=button], [role=tab], [role=link], [role=switch], [role=checkbox], [role=radio]'

/** The topmost dialog, or the whole page. */
export const frontLayer = () => visible('[aria-modal=true]').at(-1) ?? document.body

export function textNodes(root: Element): Text[] {
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_TEXT)
  const nodes: Text[] = []
  while (walker.nextNode()) {
    const node = walker.currentNode as Text
    if (node.data.trim() && isVisible(node.parentElement!)) nodes.push(node)
  }
  return nodes
}

/** Whole matches before partial ones; of each, what is rendered last comes first. */
export function findByLabel(label: string): HTMLElement[] {
  const source = label.replace(/[.*+?^$()|[\]\\]/g, '\\$&').replace(/\{\d+\}/g, '.*')
  const texts = textNodes(document.body).map(node => node.parentElement!)
  const named = [
    ...texts.map(element => ({element, name: element.textContent})),
    ...visible('[placeholder]').map(element => ({element, name: element.getAttribute('placeholder')!})),
    ...visible('[aria-label]').map(element => ({element, name: element.getAttribute('aria-label')!})),
  ].reverse()
  // Long names have soft hyphens: see `breakableName`.
  const matching = (pattern: RegExp) =>
    named.filter(({name}) => pattern.test(name.replaceAll('\u00ad', '').trim())).map(({element}) => element)
  const whole = [
    ...visible(`[data-testid="${CSS.escape(label)}"]`).reverse(),
    ...matching(new RegExp(`^${source}$`, 's')),
  ]
  return [...whole, ...matching(new RegExp(source, 's'))]
}

/** What a finger on the element's middle touches, unless something else covers it. */
export function hit(element: Element): HTMLElement | undefined {
  const {left, top, width, height} = element.getBoundingClientRect()
  const touched = document.elementFromPoint(left + width / 2, top + height / 2)
  return (element.closest(CONTROLS) ?? element).contains(touched) ? (touched as HTMLElement) : undefined
}
