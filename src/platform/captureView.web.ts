/** A picture of a view that is shown: the browser draws a copy of it that carries its styles, pictures and fonts in itself. */
import {timeout} from '~/base/loads'

const SVG = 'http://www.w3.org/2000/svg'

/**
 * Keeps promises rather than results, so that elements copied at the same time share one fetch of
 * an address. Later captures reuse them too.
 */
const known = new Map<string, Promise<string>>()
/** The content itself as an address; nothing for what cannot be fetched, so that the rest is drawn. */
function inline(address: string): Promise<string> {
  if (address.startsWith('data:')) return Promise.resolve(address)
  if (!known.has(address))
    known.set(
      address,
      fetch(address)
        .then(async response => {
          // `fetch` also resolves for a 404, whose error page would otherwise be kept as the
          // content.
          if (!response.ok) throw new Error(`${response.status}`)
          const reader = new FileReader()
          const content = await response.blob()
          return new Promise<string>((resolve, reject) => {
            reader.addEventListener('load', () => resolve(reader.result as string))
            reader.addEventListener('error', () => reject(reader.error))
            reader.readAsDataURL(content)
          })
        })
        .catch(() => {
          // A failure is forgotten, so the next capture tries again; whoever waits for this
          // promise gets the empty text.
          known.delete(address)
          return ''
        }),
    )
  return known.get(address)!
}

/**
 * Relative addresses are resolved against `base`, but replaced in the text as they were written
 * there. Those that begin with # point into a document and stay.
 */
async function inlineAll(css: string, base: string) {
  const addresses = [...new Set([...css.matchAll(/url\("?([^")]+)"?\)/g)].map(([, address]) => address!))].filter(
    address => !address.startsWith('#'),
  )
  const contents = await Promise.all(addresses.map(address => inline(new URL(address, base).href)))
  return addresses.reduce((text, address, at) => text.replaceAll(address, contents[at]!), css)
}

async function fonts() {
  const faces = [...document.styleSheets].flatMap(sheet => {
    try {
      return [...sheet.cssRules]
        .filter(rule => rule instanceof CSSFontFaceRule)
        .map(rule => [rule, sheet.href ?? document.baseURI] as const)
    } catch {
      // The browser throws when the rules of a sheet from another origin are read without
      // permission. Only that sheet's fonts are left out.
      return []
    }
  })
  // Only faces that the page has loaded are carried along. A rule may omit its weight or range
  // while the loaded face reports the default, hence the fallbacks; quotes around family names may
  // differ as well.
  const used = faces.filter(([rule]) =>
    [...document.fonts].some(
      face =>
        face.status === 'loaded' &&
        face.family.replaceAll('"', '') === rule.style.getPropertyValue('font-family').replaceAll('"', '') &&
        face.weight === (rule.style.getPropertyValue('font-weight') || 'normal') &&
        (!face.unicodeRange || face.unicodeRange === (rule.style.getPropertyValue('unicode-range') || 'U+0-10FFFF')),
    ),
  )
  return (await Promise.all(used.map(([rule, base]) => inlineAll(rule.cssText, base)))).join('')
}

/**
 * The page's style sheets don't reach the copy, so each element gets its computed style as an
 * attribute. Children are copied at the same time, yet `Promise.all` keeps their order.
 */
async function copyOf(node: Element): Promise<Element> {
  const copy = node.cloneNode(false) as HTMLElement | SVGElement
  const style = getComputedStyle(node)
  copy.removeAttribute('class')
  copy.setAttribute(
    'style',
    await inlineAll([...style].map(name => `${name}:${style.getPropertyValue(name)}`).join(';'), document.baseURI),
  )
  if (node instanceof HTMLImageElement) copy.setAttribute('src', await inline(node.currentSrc || node.src))
  const href = node instanceof SVGImageElement && node.href.baseVal
  if (href) copy.setAttribute('href', await inline(new URL(href, document.baseURI).href))
  const children = await Promise.all(
    [...node.childNodes].map(child => (child instanceof Element ? copyOf(child) : child.cloneNode())),
  )
  copy.append(...children)
  return copy
}

const PAUSE_IN_MS = 150
const MOST_TRIES = 20

/** Safari leaves out what it has not decoded yet, and does not tell when it has: a drawing is complete when the next one is the same. */
async function drawUntilComplete(context: CanvasRenderingContext2D, picture: HTMLImageElement) {
  const {canvas} = context
  const empty = canvas.toDataURL('image/png')
  let last = empty
  for (let tries = 0; tries < MOST_TRIES; tries++) {
    // Without this, half-transparent parts would grow denser with each try and no two drawings
    // would match.
    context.clearRect(0, 0, canvas.width, canvas.height)
    context.drawImage(picture, 0, 0)
    const drawn = canvas.toDataURL('image/png')
    // An empty canvas twice in a row doesn't count as complete. After 20 tries, about 3 seconds of
    // pauses, the last drawing is returned as it is.
    if (drawn === last && drawn !== empty) break
    last = drawn
    await timeout(PAUSE_IN_MS)
  }
  return last
}

export async function captureView(view: unknown): Promise<string> {
  const node = view as HTMLElement
  const {width, height} = node.getBoundingClientRect()
  const [copy, faces] = await Promise.all([copyOf(node), fonts()])
  const style = document.createElement('style')
  // Its place in the page, copied with the computed style, could move it out of the frame, which
  // begins at 0, 0.
  Object.assign((copy as HTMLElement).style, {position: 'relative', inset: '0', margin: '0', transform: 'none'})
  style.textContent = faces
  const drawing = document.createElementNS(SVG, 'svg')
  const frame = document.createElementNS(SVG, 'foreignObject')
  for (const element of [drawing, frame]) {
    element.setAttribute('width', `${width}`)
    element.setAttribute('height', `${height}`)
  }
  frame.append(style, copy)
  drawing.append(frame)

  const picture = new Image()
  // An SVG shown as an image loads nothing from outside, so everything must be inlined by now.
  // Unencoded, a # in the styles would cut the address short.
  picture.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(new XMLSerializer().serializeToString(drawing))}`
  await picture.decode()
  const canvas = document.createElement('canvas')
  // At least two pixels for each CSS pixel: a view of 300 by 200 gives 600 by 400 at a ratio of 1,
  // and 900 by 600 at 3.
  const sharp = Math.max(2, devicePixelRatio)
  Object.assign(canvas, {width: width * sharp, height: height * sharp})
  const context = canvas.getContext('2d')!
  context.scale(sharp, sharp)
  return drawUntilComplete(context, picture)
}
