/*
 * Renders a row of round buttons for small windows: messages, friends and settings. The first two
 * open the same friends drawer, and the gear pushes the settings screen. One style, worked out
 * from the window width and the theme, is shared by all three. The messages icon renders nothing
 * without unread messages, so the row can shrink to two.
 */
import {StyleSheet, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch} from '~/base/react'
import {SCREEN_SETTINGS} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {NavbarFriendsIcon, NavbarMessagesIcon} from '~/dashboard/navbar/icons'
import {openFriendsDrawer} from '~/friends/operations/drawer'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {useTheme} from '~/ui/theme'

/** Home's bar on phones: the people, and the settings. */
export function SmallNavbarButtons() {
  const dispatch = useDispatch()
  const openFriends = () => dispatch(openFriendsDrawer())
  const button = useButtonStyle()
  return (
    <View style={styles.row}>
      <NavbarMessagesIcon onPress={openFriends} containerStyle={button} />
      <NavbarFriendsIcon onPress={openFriends} containerStyle={button} />
      <ThemedIcon
        name="gear"
        size={24}
        accessibilityLabel={strings.glyph_cog}
        onPress={() => void NavigationService.push(SCREEN_SETTINGS)}
        containerStyle={button}
      />
    </View>
  )
}

/**
 * Later styles win: `narrow` shrinks 44 to 38 and `day` replaces the dark background. The radius
 * of 22 is still more than half of 38, so the button stays round. Both hooks stand before their
 * `&&`, so they run on every render.
 */
const useButtonStyle = () => [styles.button, useIsNarrowWindow() && styles.narrow, !useTheme().isDark && styles.day]
const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: 6},
  button: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(16, 18, 48, 0.62)',
  },
  narrow: {width: 38, height: 38},
  day: {backgroundColor: 'rgba(255, 250, 240, 0.9)'},
})
