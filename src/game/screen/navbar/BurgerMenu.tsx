/*
 * Draws the list of entries that hangs under the game's bar, with a touch surface the size of the
 * window behind it. The entries come from `menu` and are filtered by the state through
 * `isOffered`, so the list follows the store while it is open. Being open is not kept here: the
 * parent mounts the menu and takes it away again in `onClose`. A touch beside the list, the way
 * back and the choice of an entry all end in that callback.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {selectList} from '~/game/state/lists'
import {GAME_NAVBAR} from '~/game/screen/layouts/sizes'
import {isOffered, menu} from '~/game/screen/navbar/entries'
import {Card} from '~/ui/layout/Card'
import {Foreground} from '~/ui/dialog/Foreground'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'
import {device} from '~/platform/current'

/**
 * The whole state is the input, because the conditions of the entries read different parts of it.
 * Filtering keeps the order of `menu`, and an entry without `when` stays in.
 */
const offered = selectList([state => state], state => menu.filter(entry => isOffered(entry)(state)))

/** Hangs under the bar. A touch beside it closes it. */
export function BurgerMenu({isMirrored, onClose}: {readonly isMirrored: boolean; readonly onClose: () => void}) {
  const dispatch = useDispatch()
  const {look} = useTheme()
  const themed = useStyles()
  // The menu is mounted inside the bar, which is far lower than the window. A size in percent
  // would be measured against that parent, so the touch surface gets its size in numbers.
  const {width, height} = device.windowSize()
  return (
    <>
      <Touchable
        noSound
        style={[styles.beside, {width, height}, isMirrored ? styles.left : styles.right]}
        onPress={onClose}
        accessibilityLabel={strings.glyph_times}
        tabIndex={-1}
      />
      <Foreground
        onBack={onClose}
        role="dialog"
        aria-label={strings.glyph_bars}
        testID="game-menu-entries"
        style={[styles.place, isMirrored ? styles.left : styles.right]}
      >
        <Motion name="fadeInDown" duration={140}>
          <Card flush role="menu" aria-label={strings.glyph_bars}>
            {useQuery(offered).map(({text, icon, image, run}, i) => (
              <Touchable
                key={text}
                style={[styles.row, i > 0 && themed.line]}
                role="menuitem"
                onPress={() => {
                  // Closing comes first, so the menu is told to go even if the entry's operation
                  // throws.
                  onClose()
                  dispatch(run())
                }}
              >
                <View style={styles.sign}>
                  {icon ? <Icon name={icon} size={18} color={look.muted} /> : <Picture name={image} size={20} />}
                </View>
                <ThemedText numberOfLines={1}>{strings[text]}</ThemedText>
              </Touchable>
            ))}
          </Card>
        </Motion>
      </Foreground>
    </>
  )
}
/**
 * Surface and list share `left` or `right`, so both hang from the same edge. `sign` is 22 wide,
 * more than the icons (18) and the pictures (20), so the texts of all rows begin at the same
 * place.
 */
const styles = StyleSheet.create({
  beside: {position: 'absolute', top: 0},
  place: {position: 'absolute', top: GAME_NAVBAR, width: 210},
  left: {left: 0},
  right: {right: 0},
  row: {minHeight: 46, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16},
  sign: {width: 22, alignItems: 'center'},
})
/**
 * Drawn above a row and left out for the first one: five entries have four lines.
 */
const useStyles = themedStyles(({look}) => ({line: {borderTopWidth: 1, borderColor: look.line}}))
