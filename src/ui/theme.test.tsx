import {act, render, screen} from '@testing-library/react'
import {expect, it} from 'vitest'
import {Card, ThemedCard} from '~/ui/layout/Card'
import {colors, parseRgba} from '~/ui/palette'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider, useTheme, type ThemeValue} from '~/ui/theme'

it('has colours that can be read and take an alpha behind them', () => {
  const all = Object.entries(colors)
  expect(all.filter(([, color]) => !/^#[0-9a-f]{6}$/.test(color)).map(([name]) => name)).toEqual([
    'semiTransparentBackground',
  ])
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
  const Plain = () => {
    plainDraws++
    return <Reader />
  }
  render(
    <ThemeProvider>
      <Plain />
    </ThemeProvider>,
  )
  expect(theme).toMatchObject({isDark: false, look: {text: colors.textDark, accent: colors.accentLightMode}})
  act(() => theme.setIsDark(true))
  expect(theme).toMatchObject({isDark: true, look: {text: colors.textLight, accent: colors.accentDarkMode}})
  expect(plainDraws).toBe(1)
})

it.each([
  [
    'a text by day',
    false,
    <ThemedText key="x" testID="x">
      x
    </ThemedText>,
    'color',
    colors.textDark,
  ],
  [
    'accent wins over disabled',
    false,
    <ThemedText key="x" testID="x" accent disabled>
      x
    </ThemedText>,
    'color',
    colors.accentLightMode,
  ],
  [
    'a text has its light colour by night',
    true,
    <ThemedText key="x" testID="x" colorLight="#010203" colorDark="#040506">
      x
    </ThemedText>,
    'color',
    '#010203',
  ],
  [
    'the colour of a style wins',
    true,
    <ThemedText key="x" testID="x" accent style={{color: '#010203'}}>
      x
    </ThemedText>,
    'color',
    '#010203',
  ],
  [
    'a card has its light colour by day',
    false,
    <ThemedCard key="x" testID="x" colorLight="#010203" colorDark="#040506" style={{backgroundColor: '#070809'}} />,
    'background-color',
    '#010203',
  ],
  [
    'a headline ignores the pair',
    false,
    <ThemedCard key="x" testID="x" headline colorLight="#010203" />,
    'background-color',
    colors.divider,
  ],
  [
    'a border takes the colour',
    true,
    <ThemedCard key="x" testID="x" accent border />,
    'border-top-color',
    colors.accentDarkMode,
  ],
])('%s', (_, isDark, piece, property, color) => {
  render(<ThemeProvider isDark={isDark}>{piece}</ThemeProvider>)
  expect(parseRgba(getComputedStyle(screen.getByTestId('x')).getPropertyValue(property))).toEqual(parseRgba(color))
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
  expect(screen.getAllByRole('button').map(button => button.textContent)).toEqual(['open'])
})
