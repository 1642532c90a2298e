/*
 * Large tiles that act as check boxes or radio buttons, each with an icon in a round sign, and the
 * grid that holds them. The owner keeps the choice: a tile reports a tap and is drawn as chosen
 * once `checked` comes back true.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {Touchable} from '~/ui/buttons/Touchable'
import {Icon} from '~/ui/pictures/Icon'
import {chosenFrame} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * Two tiles share a row: a third at 46% would not fit. `minWidth` breaks this on narrow grids: two
 * tiles and the gap need 146 + 146 + 8 = 300 points, and below that each takes a row. `flexGrow`
 * stretches a tile left alone to the full width.
 */
const useStyles = themedStyles(({look}) => ({
  tiles: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingVertical: 3},
  tile: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: '46%',
    minWidth: 146,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    paddingHorizontal: 6,
    paddingVertical: 4,
    borderRadius: 14,
    ...chosenFrame,
    backgroundColor: look.well,
  },
  chosen: {borderColor: look.accent},
  waiting: {opacity: 0.5},
  sign: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.card,
  },
  chosenSign: {backgroundColor: look.accent},
  title: {flex: 1, fontWeight: '700'},
}))

interface ChoiceTileProps {
  title: string
  icon: GlyphName
  checked?: boolean
  /** One of several. */
  radio?: boolean
  disabled?: boolean
  onPress: () => void
}

/** A check box with a sign of its own, for a `ChoiceTiles` grid. */
export function ChoiceTile({title, icon, checked = false, radio, disabled, onPress}: ChoiceTileProps) {
  const styles = useStyles()
  const {look} = useTheme()
  // `radio` changes only the role; both kinds look the same here. Being chosen shows in the border
  // and in the sign, whose icon swaps colours with its ground.
  return (
    <Touchable
      role={radio ? 'radio' : 'checkbox'}
      aria-checked={checked}
      accessibilityLabel={title}
      disabled={disabled}
      onPress={onPress}
      style={[styles.tile, checked && styles.chosen, disabled && styles.waiting]}
    >
      <View style={[styles.sign, checked && styles.chosenSign]}>
        <Icon name={icon} size={16} color={checked ? look.card : look.muted} />
      </View>
      <ThemedText variant="small" style={styles.title}>
        {title}
      </ThemedText>
    </Touchable>
  )
}

export function ChoiceTiles({children}: {children: ReactNode}) {
  return <View style={useStyles().tiles}>{children}</View>
}
