/** Draws what a phone shows as a web page, in which every view has a fixed place. */
import {readdirSync, readFileSync} from 'node:fs'
import {join} from 'node:path'
import type {PlacedView} from './layout.ts'
import type {Phone} from './phone.ts'
import type {PhoneDisplay} from './screen.ts'
import {breakLines, FONT_FILES} from './text.ts'

const PICTURES = 'assets/out/phones/pictures'
/** At the window's end. */
const NAVIGATION = {
  android: '<b>◁</b><b>○</b><b>□</b>',
  ios: '<i style="width:36%;height:5px;border-radius:3px;background:#888"></i>',
}
type Css = Record<string, string | number | false | undefined>

const dataUri = (bytes: Buffer, type: string) => `data:${type};base64,${bytes.toString('base64')}`
const fontFace = ([weight, path]: [string, string]) =>
  `@font-face { font-family: Nunito; font-weight: ${weight}; src: url(${dataUri(readFileSync(path), 'font/ttf')}) }`
export const pageStyle = () => `
  ${Object.entries(FONT_FILES).map(fontFace).join('')}
  body { margin: 0; overflow: hidden; font: 600 14px Nunito, sans-serif }
  div { position: absolute; box-sizing: border-box; isolation: isolate }
  svg { position: absolute; width: 100%; height: 100% }
  .line { white-space: pre; width: 100% }
  .unseen { outline: 1px dashed #8888; outline-offset: -1px }
  .bar { left: 0; right: 0; overflow: hidden; display: flex; align-items: center; justify-content: space-around; font-size: 14px }`

const kebab = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`)
/**
 * Drops undefined and false, so callers can pass optional properties as they are. A 0 is kept.
 */
const toCss = (values: Css) =>
  Object.entries(values)
    .filter(([, value]) => value !== undefined && value !== false)
    .map(([name, value]) => `${kebab(name)}:${value}`)
    .join(';')
/**
 * Serves both text and style attributes, where a bare double quote would end the attribute early.
 */
const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)
const length = (value: unknown) => (typeof value === 'number' ? `${value}px` : String(value))
/**
 * The number holds alpha, red, green and blue from the highest byte down: 0x80ff0000 gives
 * rgba(255,0,0,0.502). The unsigned shift keeps alpha right for negative numbers. What is not a
 * number gives undefined, which toCss leaves out.
 */
const color = (value: unknown) => {
  if (typeof value !== 'number') return undefined
  return `rgba(${(value >> 16) & 255},${(value >> 8) & 255},${value & 255},${((value >>> 24) / 255).toFixed(3)})`
}

function gradient({type, direction, shape, size, position, colorStops}: any) {
  const stops = colorStops.map(
    (stop: any) => `${color(stop.color) ?? ''} ${stop.position ? length(stop.position) : ''}`,
  )
  if (type === 'linear-gradient')
    return `linear-gradient(${direction.type === 'angle' ? `${direction.value}deg` : direction.value},${stops})`
  // Sides and distances are written in pairs, so top 10 and left 50% become "top 10px left 50%".
  // With no position the gradient sits in the centre.
  const place = Object.entries(position ?? {}).map(([side, value]) => `${side} ${length(value)}`)
  const extent = typeof size === 'string' ? size : `${length(size.x)} ${length(size.y)}`
  return `radial-gradient(${shape} ${extent} at ${place.join(' ') || 'center'},${stops})`
}
const shadow = ({offsetX, offsetY, blurRadius = 0, spreadDistance = 0, color: paint, inset}: any) =>
  `${inset ? 'inset ' : ''}${[offsetX, offsetY, blurRadius, spreadDistance].map(length).join(' ')} ${color(paint) ?? ''}`
/**
 * A step has one entry, its name and value. Bare numbers are radians for rotate and skew, plain
 * factors for scale and pixels for the rest, while strings bring their own unit. A matrix is an
 * array, which the template joins with commas.
 */
const transform = (step: object) => {
  const [[name, value]] = Object.entries(step) as [[string, unknown]]
  if (name === 'matrix') return `matrix3d(${value})`
  const unit = /^(rotate|skew)/.test(name) ? 'rad' : name.startsWith('scale') ? '' : 'px'
  return `${name}(${typeof value === 'number' ? `${value}${unit}` : value})`
}

/** React Native's names are those of CSS, but for `Start` and `End`. */
function look(props: PlacedView['props'], isRightToLeft: boolean): Css {
  // The style below is solid by default, and a browser would then draw a border of its own width
  // unless this is 0. Being the first key, borderWidth also stays ahead of the widths of single
  // sides, which therefore win.
  const css: Css = {borderWidth: 0}
  const [start, end] = isRightToLeft ? ['Right', 'Left'] : ['Left', 'Right']
  for (const [name, value] of Object.entries(props)) {
    if (value === null || value === undefined) continue
    // From right to left, borderTopStartRadius becomes borderTopRightRadius; from left to right,
    // borderTopLeftRadius.
    const physical = name.replace('Start', start!).replace('End', end!)
    if (/^border.*(Width|Radius)$/.test(name)) css[physical] = length(value)
    else if (/^(background|border.*)Color$/.test(name)) css[physical] = color(value)
    else if (/^(opacity|zIndex|mixBlendMode)$/.test(name)) css[name] = value
  }
  const {boxShadow, filter, transformOrigin} = props
  css.borderStyle = props.borderStyle ?? 'solid'
  // A scrolling view is drawn as a clipping one, so the page shows no scroll bars of its own.
  if (props.overflow === 'hidden' || props.overflow === 'scroll') css.overflow = 'hidden'
  if (boxShadow?.length) css.boxShadow = boxShadow.map(shadow)
  if (props.experimental_backgroundImage?.length) css.backgroundImage = props.experimental_backgroundImage.map(gradient)
  if (Array.isArray(props.transform)) css.transform = props.transform.map(transform).join(' ')
  if (transformOrigin) css.transformOrigin = transformOrigin.map(length).join(' ')
  if (Array.isArray(filter))
    css.filter = filter.flatMap(each => Object.entries(each).map(([name, value]) => `${name}(${value})`)).join(' ')
  return css
}

/**
 * Modes that are not listed, such as cover and contain, are CSS sizes already and pass through
 * unchanged.
 */
const FITS: Record<string, string> = {stretch: '100% 100%', center: 'auto', repeat: 'auto', none: 'auto'}
function picture({resizeMode = 'cover', tintColor}: PlacedView['props'], uri: string | undefined): Css {
  // A picture that could not be loaded shows as a red outline instead of an empty place.
  if (!uri) return {outline: '2px solid red'}
  const layer = `url(${uri}) center / ${FITS[resizeMode] ?? resizeMode} ${resizeMode === 'repeat' ? '' : 'no-repeat'}`
  const tint = color(tintColor)
  // For a tint the picture serves as a mask, and the colour fills its shape.
  return tint ? {mask: layer, backgroundColor: tint} : {background: layer}
}

const MIRRORED: Record<string, string> = {left: 'right', right: 'left'}
function text({view, props, frame}: PlacedView, {fontScale, isRightToLeft}: PhoneDisplay) {
  // Takes the first padding that is a finite number, so the names must go from the most specific
  // to the general one. The empty name stands for plain padding.
  const side = (...names: string[]) => names.map(name => props[`padding${name}`]).find(Number.isFinite) ?? 0
  const [start, end] = isRightToLeft ? ['End', 'Start'] : ['Start', 'End']
  const left = side('Left', start!, 'Horizontal', '')
  const width = frame.width - left - side('Right', end!, 'Horizontal', '')
  const {lines, lineHeight, isCut} = breakLines(view, width, fontScale)
  // From right to left, left and right change places and the default is right. Other values, such
  // as center, stay as they are.
  const textAlign = isRightToLeft ? (MIRRORED[props.textAlign] ?? props.textAlign ?? 'right') : props.textAlign
  const isPlaceholder = !props.text && props.placeholder
  const isCentred = view.type.includes('TextInput') && !props.multiline
  // The line of a one-line field is centred: 20 high in a frame of 44, it starts at 12. Other text
  // starts below its top padding.
  const first = isCentred ? (frame.height - lineHeight) / 2 : side('Top', 'Vertical', '')
  return lines.map((line, index) => {
    const spans = line.map(piece => {
      const paint = color(isPlaceholder ? props.placeholderTextColor : piece.color)
      const css = {fontSize: `${piece.fontSize}px`, fontWeight: piece.weight, letterSpacing: `${piece.letterSpacing}px`}
      return `<span style="${toCss({...css, color: paint})}">${escape(piece.text)}</span>`
    })
    const top = first + index * lineHeight
    const css = {left: `${left}px`, top: `${top}px`, width: `${width}px`, lineHeight: `${lineHeight}px`}
    // The ellipsis marks text that breakLines had to cut, and goes on the last line that remains.
    const ending = isCut && index === lines.length - 1 ? '…' : ''
    return `<div class="line" style="${toCss({...css, textAlign, direction: props.writingDirection})}">${spans.join('')}${ending}</div>`
  })
}

function vectors({type, props, children}: PlacedView['view']): string {
  // A null brush paints nothing. A missing one gives undefined, so the property is left out and
  // the shape inherits it from the group around it.
  const paint = (brush: any) => (brush === null ? 'none' : color(brush?.payload ?? brush))
  const css = toCss({fill: paint(props.fill), stroke: paint(props.stroke), strokeWidth: props.strokeWidth})
  if (type === 'RNSVGPath') return `<path d="${props.d}" style="${css}"/>`
  return `<g style="${css}">${children.map(vectors).join('')}</g>`
}

/**
 * Lays out the screen, gathers the addresses of its pictures, loads them and only then draws.
 * Drawing runs without waiting and reads the pictures from the map, so the map must be filled
 * first.
 */
export async function draw(phone: Phone): Promise<string> {
  const {insets} = phone.display
  const pictures = new Map<string, string | undefined>()
  const uriOf = ({props}: PlacedView): string | undefined => [props.src ?? props.source ?? []].flat()[0]?.uri

  function drawView(placed: PlacedView, parent?: PlacedView): string {
    const {view, props, frame, children} = placed
    if (props.display === 'none') return ''
    // The page places a child from the inner edge of its parent's border, but a frame counts from
    // the outer edge. With a border of 2, a frame at 12 is therefore written as 10.
    const border = parent?.props.borderWidth ?? 0
    const css: Css = {
      left: `${frame.x - border}px`,
      top: `${frame.y - border}px`,
      width: `${frame.width}px`,
      height: `${frame.height}px`,
      ...look(props, phone.display.isRightToLeft),
      ...(view.type.includes('TextInput') && {overflow: 'hidden'}),
      // Its lines are cut already, and letters that the font lacks may be wider than was reckoned.
      ...(view.type === 'RCTText' && {overflow: 'visible'}),
      ...(view.type === 'RCTImageView' && picture(props, pictures.get(uriOf(placed)!))),
    }
    const content = children.map(child => drawView(child, placed))
    if (view.type === 'RCTText' || view.type.includes('TextInput')) content.push(...text(placed, phone.display))
    if (view.type.startsWith('RNSVGSvgView')) {
      const {minX = 0, minY = 0, vbWidth = frame.width, vbHeight = frame.height} = props
      content.push(`<svg viewBox="${[minX, minY, vbWidth, vbHeight]}">${view.children.map(vectors).join('')}</svg>`)
    }
    // The content of these views is not drawn; a dashed outline shows where they lie.
    const isUnseen = /Lottie|WebView/.test(view.type)
    return `<div${isUnseen ? ' class="unseen"' : ''} style="${escape(toCss(css))}">${content.join('')}</div>`
  }

  const views = phone.screen.layout()
  const collect = (placed: PlacedView): string[] => [
    ...(placed.view.type === 'RCTImageView' ? [uriOf(placed) ?? ''] : []),
    ...placed.children.flatMap(collect),
  ]
  // The set keeps a picture that is shown several times from being loaded several times at once.
  await Promise.all([...new Set(views.flatMap(collect))].map(async uri => pictures.set(uri, await embed(uri, phone))))
  const paint = phone.record.statusBarStyle === 'light-content' ? 'white' : 'black'
  // The bars follow the views and so lie over them. Among themselves, the navigation bar comes
  // after the keyboard and stays visible on it.
  return `${views.map(view => drawView(view)).join('')}
    <div class="bar" style="top:0;height:${insets.top}px;color:${paint}"><b>9:41</b><b>▮</b></div>
    <div class="bar" style="bottom:0;height:${phone.keyboardHeight}px;background:#555"></div>
    <div class="bar" style="bottom:0;height:${insets.bottom}px;${phone.os === 'ios' ? '' : 'background:#8884'}">${NAVIGATION[phone.os]}</div>`
}

/** Android's names for the shipped pictures, which are made from their paths. */
const androidName = (path: string) =>
  path
    .toLowerCase()
    .replace(/\.png$/, '')
    .replace(/[^a-z0-9_]/g, '')
/** Read when the first picture is drawn: the browser's gallery imports this file without the phones' pictures. */
let shipped: ReadonlyMap<string, string> | undefined
/**
 * Keys go through the same androidName as the addresses looked up in embed, so both sides must
 * keep using it. A file Wolf-Moon.png is found as wolfmoon.
 */
const readShipped = () => new Map(readdirSync(PICTURES).map(file => [androidName(file), join(PICTURES, file)]))
const embedded = new Map<string, string | undefined>()
async function embed(uri: string, phone: Phone) {
  const name = androidName(uri.replace(/^.*(pictures[_/])/, ''))
  // Asks has, not get, because a failed picture is stored as undefined and would otherwise be
  // fetched again at each drawing.
  if (!embedded.has(uri)) {
    shipped ??= readShipped()
    const file = shipped.get(name)
    // Shipped pictures come from the disk; anything else is resolved by the phone and downloaded.
    embedded.set(uri, file ? dataUri(readFileSync(file), 'image/png') : await download(phone.resolve(uri)))
  }
  return embedded.get(uri)
}
async function download(address: string) {
  if (address.startsWith('data:')) return address
  const response = await fetch(address).catch(() => undefined)
  const type = response?.headers.get('content-type')
  // A failed request, an error status or a missing content type all end as undefined, which
  // picture turns into the red outline.
  return response?.ok && type ? dataUri(Buffer.from(await response.arrayBuffer()), type) : undefined
}
