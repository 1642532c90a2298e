/** How wide the app's font is, and how a text breaks into lines. Kerning is left out. */
import {readFileSync} from 'node:fs'
import type {NativeView} from './screen.ts'

const FONT_FOLDER = 'node_modules/@expo-google-fonts/nunito'
export const FONT_FILES = {
  600: `${FONT_FOLDER}/600SemiBold/Nunito_600SemiBold.ttf`,
  800: `${FONT_FOLDER}/800ExtraBold/Nunito_800ExtraBold.ttf`,
}
type Weight = keyof typeof FONT_FILES
const LINE_HEIGHT = 1.364
/** Of characters that the font lacks: emojis and other signs, and the letters of other scripts. */
const SIGN_WIDTH = 1.2
const LETTER_WIDTH = 0.55

/** Reads the tables `hhea`, `hmtx` and `cmap` of a TrueType file: the width of a character at size 1. */
function readWidths(path: string) {
  const file = readFileSync(path)
  const tables: Record<string, number> = {}
  for (let at = 12; at < 12 + 16 * file.readUInt16BE(4); at += 16)
    tables[file.toString('latin1', at, at + 4)] = file.readUInt32BE(at + 8)
  const unitsPerEm = file.readUInt16BE(tables.head! + 18)
  const widthCount = file.readUInt16BE(tables.hhea! + 34)
  const widths = new Map<number, number>()
  const addGlyph = (character: number, glyph: number) =>
    widths.set(character, file.readUInt16BE(tables.hmtx! + 4 * Math.min(glyph, widthCount - 1)) / unitsPerEm)

  const cmap = tables.cmap!
  for (let index = 0; index < file.readUInt16BE(cmap + 2); index++) {
    const map = cmap + file.readUInt32BE(cmap + 8 + 8 * index)
    if (file.readUInt16BE(map) !== 4) continue
    const size = file.readUInt16BE(map + 6)
    for (let end = map + 14; end < map + 14 + size; end += 2) {
      const start = end + size + 2
      const delta = start + size
      const range = delta + size
      const offset = file.readUInt16BE(range)
      const first = file.readUInt16BE(start)
      for (let character = first; character <= file.readUInt16BE(end) && character < 0xffff; character++) {
        const glyph = offset ? file.readUInt16BE(range + offset + 2 * (character - first)) : character
        if (glyph) addGlyph(character, (glyph + file.readUInt16BE(delta)) & 0xffff)
      }
    }
  }
  return widths
}
const widths = {600: readWidths(FONT_FILES[600]), 800: readWidths(FONT_FILES[800])}

/** The words of a text, or of all the texts in a view. */
export const textOf = ({props, children}: NativeView): string => props.text ?? children.map(textOf).join('')

interface TextStyle {
  readonly fontSize: number
  readonly weight: Weight
  readonly lineHeight?: number
  readonly letterSpacing: number
  readonly color?: number
}
interface Piece extends TextStyle {
  readonly text: string
  readonly width: number
}
interface Paragraph {
  readonly lines: readonly (readonly Piece[])[]
  readonly lineHeight: number
  readonly width: number
  /** Lines that `numberOfLines` hides, or a word that is wider than a line. */
  readonly isCut: boolean
}

function missingWidth(character: string) {
  if (/\p{L}/u.test(character)) return LETTER_WIDTH
  return /\p{M}|\p{Cf}|\ufe0f/u.test(character) ? 0 : SIGN_WIDTH
}
function widthOf(text: string, {fontSize, weight, letterSpacing}: TextStyle) {
  let width = 0
  for (const character of text.replaceAll('\u00ad', '')) {
    const widthAtSizeOne = widths[weight].get(character.codePointAt(0)!) ?? missingWidth(character)
    width += widthAtSizeOne * fontSize + letterSpacing
  }
  return width
}

/** After spaces and hyphens, and within an address. The soft hyphens of our texts are only seen where a line ends. */
const BREAKS = /(?=\n)|(?<=[\n \u00ad-])|(?<=[/.@])(?=\w)/

const DEFAULT_STYLE: TextStyle = {fontSize: 14, weight: 600, letterSpacing: 0}
function pieces(view: NativeView, fontScale: number, inherited = DEFAULT_STYLE): (TextStyle & {text: string})[] {
  const {props, type, children} = view
  if (type === 'RCTRawText') return [{...inherited, text: props.text ?? ''}]
  const scale = props.allowFontScaling === false ? 1 : Math.min(fontScale, props.maxFontSizeMultiplier || Infinity)
  const style = {
    fontSize: props.fontSize ? props.fontSize * scale : inherited.fontSize,
    weight: props.fontWeight
      ? Number(props.fontWeight) >= 700 || props.fontWeight === 'bold'
        ? 800
        : 600
      : inherited.weight,
    lineHeight: props.lineHeight ? props.lineHeight * scale : inherited.lineHeight,
    letterSpacing: props.letterSpacing ?? inherited.letterSpacing,
    color: props.color ?? inherited.color,
  } as const
  if (type.includes('TextInput')) return [{...style, text: props.text || props.placeholder || ' '}]
  return children.flatMap(child => pieces(child, fontScale, style))
}

/** Breaks a text at spaces so that each line fits into `maxWidth`. */
export function breakLines(view: NativeView, maxWidth: number, fontScale: number): Paragraph {
  const all = pieces(view, fontScale)
  const lines: Piece[][] = [[]]
  let lineWidth = 0
  let widest = 0
  for (const {text, ...style} of all)
    for (const word of text.split(BREAKS)) {
      const visibleWidth = widthOf(word.trimEnd(), style)
      if (word === '\n' || (lineWidth && lineWidth + visibleWidth > maxWidth + 0.5)) {
        lines.push([])
        lineWidth = 0
      }
      if (word === '\n') continue
      const width = widthOf(word, style)
      lines.at(-1)!.push({...style, text: word, width})
      widest = Math.max(widest, lineWidth + visibleWidth)
      lineWidth += width
    }
  const {numberOfLines} = view.props
  const shown = lines.slice(0, numberOfLines || Infinity)
  const tallest = Math.max(0, ...all.map(({fontSize, lineHeight = fontSize * LINE_HEIGHT}) => lineHeight))
  return {
    lines: shown,
    lineHeight: tallest || DEFAULT_STYLE.fontSize * LINE_HEIGHT,
    width: Math.min(widest, maxWidth),
    isCut: lines.length > shown.length || widest > maxWidth + 1,
  }
}
