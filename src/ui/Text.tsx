import {isValidElement} from 'react'
import {I18nManager, StyleSheet, Text, type StyleProp, type TextProps, type TextStyle} from 'react-native'
import {FONT} from '~/ui/fonts'
import {tintOf, useTheme, type Tint} from '~/ui/theme'

const type = StyleSheet.create({
  /** A word or two over a whole screen. */
  display: {fontFamily: FONT, fontWeight: '800', fontSize: 30, lineHeight: 36},
  title: {fontFamily: FONT, fontWeight: '800', fontSize: 21, lineHeight: 27},
  heading: {fontFamily: FONT, fontWeight: '800', fontSize: 16.5, lineHeight: 22},
  body: {fontFamily: FONT, fontWeight: '600', fontSize: 15},
  small: {fontFamily: FONT, fontWeight: '600', fontSize: 13},
  /** The name of a group above its rows. */
  caption: {fontFamily: FONT, fontWeight: '800', fontSize: 13, lineHeight: 18},
  /** Inside another text, whose type it keeps. */
  span: {},
})

/** How far texts follow the size that the player has chosen in the phone's settings. */
const LARGEST_TEXT = 1.2

const flow = StyleSheet.create({
  /** In a mirrored layout `left` is the start. */
  start: {textAlign: 'left'},
  rightToLeft: {textAlign: 'left', writingDirection: 'rtl'},
})
/** Hebrew and Arabic. */
const MIRRORED_LETTERS = /[\u0590-\u06ff]/
/** Hindi, Thai and Lao, with marks above and below the letters, even upon each other. */
const MARKED_LETTERS = /[\u0900-\u097f\u0e00-\u0eff]/

/** Also looks into the pieces of a line, which hold their words as `children` or `text`. */
function hasLetters(letters: RegExp, node: unknown): boolean {
  if (Array.isArray(node)) return node.some(each => hasLetters(letters, each))
  if (isValidElement<{children?: unknown; text?: unknown}>(node))
    return hasLetters(letters, [node.props.children, node.props.text])
  return typeof node === 'string' && letters.test(node)
}

const upright = {fontStyle: 'normal', letterSpacing: 0} as const
/** Wins over a text's own style: these scripts have no italics, and Arabic letters join, so they must not be spaced out. */
export const mirroredLetters = (words: unknown) =>
  I18nManager.isRTL && hasLetters(MIRRORED_LETTERS, words) ? upright : undefined

/** Share of the type's size. */
const MARKS_ABOVE = 0.3
/** In points. */
const MARKS_BELOW = 3
const pointsOf = (size: unknown) => (typeof size === 'number' ? size : 0)
/** A text with a limit of lines is cut off at its edges: this moves them beyond the marks, and takes no room. */
function roomForMarks(style: StyleProp<TextStyle>, lines: number): TextStyle | undefined {
  const flat = StyleSheet.flatten(style)
  // A ground would grow with it, and has a padding of its own.
  if (flat.backgroundColor && flat.backgroundColor !== 'transparent') return undefined
  const above = Math.ceil(pointsOf(flat.fontSize) * MARKS_ABOVE)
  // Below several lines the marks of the next, which is cut off, would show.
  const below = lines === 1 ? MARKS_BELOW : 0
  return {
    marginTop: pointsOf(flat.marginTop ?? flat.marginVertical ?? flat.margin) - above,
    paddingTop: pointsOf(flat.paddingTop ?? flat.paddingVertical ?? flat.padding) + above,
    marginBottom: pointsOf(flat.marginBottom ?? flat.marginVertical ?? flat.margin) - below,
    paddingBottom: pointsOf(flat.paddingBottom ?? flat.paddingVertical ?? flat.padding) + below,
  }
}

export interface ThemedTextProps extends TextProps, Tint {
  variant?: keyof typeof type
  /** What matters less. */
  secondary?: boolean
  /** Of words that are not in the app's language, so that a screen reader says them rightly. */
  lang?: string | undefined
}

/** Every text of the app. A colour in its style wins over the theme's. */
export function ThemedText({variant = 'body', secondary, style, accent, disabled, ...rest}: ThemedTextProps) {
  const theme = useTheme()
  const color = secondary && !accent && !disabled ? theme.look.muted : tintOf(theme, {accent, disabled})
  const heading = variant === 'display' || variant === 'title'
  const mirrored = mirroredLetters(rest.children)
  // Left alone, a text takes its direction and its side from its first letter, which may be that of a Latin name.
  const direction = I18nManager.isRTL && variant !== 'span' && (mirrored ? flow.rightToLeft : flow.start)
  const textStyle = [type[variant], {color}, direction, style, mirrored]
  const isTight = !!rest.numberOfLines && hasLetters(MARKED_LETTERS, rest.children)
  return (
    <Text
      role={heading ? 'heading' : undefined}
      maxFontSizeMultiplier={LARGEST_TEXT}
      {...rest}
      style={isTight ? [textStyle, roomForMarks(textStyle, rest.numberOfLines!)] : textStyle}
    />
  )
}

/** For texts that other components draw, such as fields. */
export const textStyles: Readonly<Record<keyof typeof type, TextStyle>> = type
