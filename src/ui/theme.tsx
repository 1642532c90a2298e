/** The night and the day theme: what they make of the palette, and how a view reads it. */
import {createContext, useContext, useLayoutEffect, useState, type ReactNode} from 'react'
import {StyleSheet, type ImageStyle, type TextStyle, type ViewStyle} from 'react-native'
import {paintPage} from '~/ui/layout/page'
import {colors} from '~/ui/palette'

/** What the kit's own pieces are made of: a face, and the solid edge it stands on. */
const NIGHT = {
  text: '#f4f0ff',
  muted: '#adaedd',
  accent: '#f4b25b',
  accentEdge: '#b56d1f',
  page: '#171a41',
  card: '#272b5f',
  cardEdge: '#0e1030',
  raised: '#343976',
  raisedEdge: '#12153c',
  hover: '#3d4388',
  well: '#1a1d47',
  wellEdge: '#3b4080',
  line: '#383d78',
  success: '#7ccb84',
  danger: '#ff8f85',
  focus: '#ffd79a',
  link: '#8fbcf2',
}
const DAY: typeof NIGHT = {
  text: '#3a2a1c',
  muted: '#6b573d',
  accent: '#a04d0f',
  accentEdge: '#753709',
  page: '#f5ebd5',
  card: '#fffaf0',
  cardEdge: '#dcc69a',
  raised: '#f7e8c8',
  raisedEdge: '#d6b982',
  hover: '#fbf0d8',
  well: '#f1e5ca',
  wellEdge: '#d9c49a',
  line: '#e6d6b4',
  success: '#336b3b',
  danger: '#ad2f27',
  focus: '#c2661e',
  link: '#2b6fa3',
}

interface Theme {
  readonly isDark: boolean
  readonly look: typeof NIGHT
}
export interface ThemeValue extends Theme {
  setIsDark(isDark: boolean): void
}

const light: Theme = {isDark: false, look: DAY}
const dark: Theme = {isDark: true, look: NIGHT}

export const ThemeContext = createContext<ThemeValue>({...light, setIsDark: () => {}})
export const useTheme = () => useContext(ThemeContext)

/**
 * Stands at the root and holds the flag; a switch draws again only the views that read the theme.
 * With `isDark` it fixes the theme of a part of a screen, such as the night in a game.
 */
export function ThemeProvider({children, isDark: fixed}: {children: ReactNode; isDark?: boolean}) {
  const above = useContext(ThemeContext)
  const [chosen, setChosen] = useState(false)
  // Before the browser paints, so that no frame shows the page's own colour.
  useLayoutEffect(() => {
    if (fixed === undefined) paintPage(chosen, (chosen ? dark : light).look.page)
  }, [chosen, fixed])
  const value = {...((fixed ?? chosen) ? dark : light), setIsDark: fixed === undefined ? setChosen : above.setIsDark}
  return <ThemeContext value={value}>{children}</ThemeContext>
}

type Styles = {readonly [name: string]: ViewStyle | TextStyle | ImageStyle}
/** A style sheet for each theme, made once, when it is first drawn: `const useStyles = themedStyles(({look}) => ({...}))`. */
export function themedStyles<S extends Styles>(
  make: (theme: Theme) => S & {readonly [name: string]: ViewStyle & TextStyle & ImageStyle},
): () => S {
  const sheets = new Map<boolean, S>()
  return function useThemedStyles() {
    const {isDark} = useContext(ThemeContext)
    if (!sheets.has(isDark)) sheets.set(isDark, StyleSheet.create(make(isDark ? dark : light)) as S)
    return sheets.get(isDark)!
  }
}

export interface Tint {
  accent?: boolean
  disabled?: boolean
}
/** The colour of whatever stands in front: texts, glyphs, spinners. */
export const tintOf = ({look}: Theme, {accent, disabled}: Tint) =>
  accent ? look.accent : disabled ? colors.gray : look.text
