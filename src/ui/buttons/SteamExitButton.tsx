/*
 * Draws a door button on Steam and nothing elsewhere. A tap does not quit at once: it dispatches
 * an alert, and the exit message is sent only when the alert's positive button is pressed.
 */
import {showAlert} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {PlatformUtils, SteamUtils} from '~/platform/checks'
import {Icon} from '~/ui/pictures/Icon'
import {largeNavbarStyles} from '~/ui/layout/largeNavbar'
import {Touchable} from '~/ui/buttons/Touchable'

/** The desktop edition has no window frame with a cross: the last button of the wide bar leaves the game. */
export function SteamExitButton() {
  const dispatch = useDispatch()
  // Comes after the hook, so that the order of hooks holds whatever the platform check gives.
  if (!PlatformUtils.isSteam()) return null
  const ask = () => {
    dispatch(
      showAlert({
        title: strings.exit_game_exit,
        msg: strings.formatString(strings.exit_game_description, 'Brindlemoor'),
        positiveBtnText: strings.exit_game_exit,
        handlePositive: () => SteamUtils.sendIpc('EXIT_GAME'),
        negativeBtnText: strings.common_cancel,
      }),
    )
  }
  return (
    <Touchable onPress={ask} accessibilityLabel={strings.exit_game_exit} style={largeNavbarStyles.button}>
      <Icon name="door-open" size={26} color="white" containerStyle={largeNavbarStyles.buttonIcon} />
    </Touchable>
  )
}
