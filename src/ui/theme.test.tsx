/*
 * Checks the palette, the switching of the theme and how texts and cards take their look. Colours
 * are compared after parsing, since the computed style and the palette write them differently. The
 * switching test catches the context's value in a variable while drawing, then calls its setter
 * from outside.
 */
import {act, render, screen} from '@testing-library/react'
import {expect, it} from 'vitest'
import {Card} from '~/ui/layout/Card'
import {colors, parseRgba} from '~/ui/palette'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider, useTheme, type ThemeValue} from '~/ui/theme'

/**
 * Repeats the day theme's accent, which is not exported; the two must change together.
 */
const DAY_ACCENT = '#a04d0f'

it('has colours that can be read and take an alpha behind them', () => {
  // An alpha is added by appending two digits, which works only on six-digit colours, so the
  // single exception is listed by name.
  const all = Object.entries(colors)
  expect(all.filter(([, color]) => !/^#[0-9a-f]{6}$/.test(color)).map(([name]) => name)).toEqual([
    'semiTransparentBackground',
  ])
  // The appended 80 is hexadecimal: 128 of 255, about a half.
  expect(parseRgba(`${colors.accent}80`)).toEqual({r: 244, g: 178, b: 91, a: 128 / 255})
  expect(parseRgba('rgba(1, 2, 3, 0.5)')).toEqual({r: 1, g: 2, b: 3, a: 0.5})
  expect(parseRgba('#fff')).toEqual(parseRgba('white'))
})

it('switches the roles of the colours, and draws again only what reads the theme', () => {
  let theme!: ThemeValue
  let plainDraws = 0
  const Reader = () => {
    theme = useTheme()
    return null
  }
  // Does not read the theme itself. The provider gets the same children when its state changes, so
  // React skips this one and draws only the reader inside it.
  const Plain = () => {
    plainDraws++
    return <Reader />
  }
  render(
    <ThemeProvider>
      <Plain />
    </ThemeProvider>,
  )
  expect(theme).toMatchObject({isDark: false, look: {text: colors.textDark, accent: DAY_ACCENT}})
  // act lets the update finish, and the reader assign the new value, before the next check.
  act(() => theme.setIsDark(true))
  expect(theme).toMatchObject({isDark: true, look: {text: colors.textLight, accent: colors.accent}})
  expect(plainDraws).toBe(1)
})

// The third row holds the order of precedence: accent beats disabled. The fourth lets the style's
// own colour beat both.
it.each([
  ['has the theme’s colour', false, {}, colors.textDark],
  ['by night too', true, {}, colors.textLight],
  ['is accented rather than greyed', false, {accent: true, disabled: true}, DAY_ACCENT],
  ['has the colour of its style', true, {accent: true, style: {color: '#010203'}}, '#010203'],
])('a text %s', (_, isDark, props, color) => {
  render(
    <ThemeProvider isDark={isDark}>
      <ThemedText {...props}>x</ThemedText>
    </ThemeProvider>,
  )
  expect(parseRgba(getComputedStyle(screen.getByText('x')).color)).toEqual(parseRgba(color))
})

// Room for tall marks is moved from margin to padding: 4 becomes -2 and 6, so the sum stays 4 and
// the text does not shift. With a background the larger padding would show, so nothing is moved.
it.each([
  ['with a limit of lines has room above', {numberOfLines: 1, style: {fontSize: 20, marginTop: 4}}, '-2px', '6px'],
  ['on a ground keeps its size', {numberOfLines: 1, style: {backgroundColor: '#fff', paddingTop: 4}}, '0px', '4px'],
  ['without a limit keeps its size', {}, '0px', '0px'],
])('a Lao text %s', (_, props, marginTop, paddingTop) => {
  render(<ThemedText {...props}>ຫຼິ້ນ</ThemedText>)
  const style = getComputedStyle(screen.getByText('ຫຼິ້ນ'))
  expect([style.marginTop, style.paddingTop]).toEqual([marginTop, paddingTop])
})

it('a card that can be tapped is a button', () => {
  render(
    <>
      <Card>
        <ThemedText>still</ThemedText>
      </Card>
      <Card onPress={() => {}}>
        <ThemedText>open</ThemedText>
      </Card>
    </>,
  )
  // The card without onPress must not be announced as a button, so only one is found.
  expect(screen.getAllByRole('button').map(button => button.textContent)).toEqual(['open'])
})
