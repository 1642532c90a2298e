/*
 * Shows the dialog in which a card holder picks the role to reveal. The bluff and the player's own
 * role come from the game state, while the pick is local and lost when the dialog closes. Each
 * option reports a press back to the modal, and the confirm button dispatches playCard with the
 * role picked at that moment.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {cardButton, KEY_FORTUNE_TELLER_PLAYER_RANDOM_ROLE, playCard} from '~/game/roles/fortuneTeller/state'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {ownRole} from '~/game/state/queries/ownPlayer'
import type {Role} from '~/roles/records/role'
import {Touchable} from '~/ui/buttons/Touchable'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/** A card that came with a role of its own offers that as a bluff, and starts on it. */
export function FortuneTellerPickRoleModal() {
  const dispatch = useDispatch()
  const trueRole = useQuery(ownRole)
  const bluff = useQuery(KEY_FORTUNE_TELLER_PLAYER_RANDOM_ROLE)
  // Read as a live query, so the confirm button goes away if the card stops being playable while
  // the dialog is open.
  const canPlay = useQuery(cardButton.isEnabled)
  const [showsTruth, setShowsTruth] = useState(false)
  // The pick is derived, not stored. With a bluff and no press yet it is the bluff; without a
  // bluff it is the true role, although showsTruth is still false.
  const picked = showsTruth ? trueRole : (bluff ?? trueRole)
  // Ends up as an object with the confirm button or as a falsy value. Spreading a falsy value adds
  // no props, so without a role or a playable card the dialog offers just the cancel button.
  const play = picked &&
    canPlay && {positiveBtnText: strings.common_reveal, handlePositive: () => dispatch(playCard(picked))}

  return (
    <Dialog title={strings.fortune_teller_play_card} negativeBtnText={strings.common_cancel} {...play}>
      <ThemedText style={styles.centered}>
        {bluff ? strings.fortune_teller_pick_role : strings.fortune_teller_pick_own}
      </ThemedText>
      <View style={styles.options}>
        {bluff && (
          <RoleOption
            role={bluff}
            note={strings.fortune_teller_pick_false}
            isPicked={!showsTruth}
            onPress={() => setShowsTruth(false)}
          />
        )}
        {trueRole && (
          <RoleOption
            role={trueRole}
            note={strings.fortune_teller_pick_true}
            isPicked={showsTruth || !bluff}
            onPress={() => setShowsTruth(true)}
          />
        )}
      </View>
    </Dialog>
  )
}

/**
 * The option keeps no state: isPicked comes from the modal, which keeps the two options from being
 * marked at once.
 */
interface RoleOptionProps {
  readonly role: Role
  readonly note: string
  readonly isPicked: boolean
  readonly onPress: () => void
}

function RoleOption({role, note, isPicked, onPress}: RoleOptionProps) {
  const {look} = useTheme()
  return (
    <Touchable
      role="radio"
      aria-checked={isPicked}
      accessibilityLabel={listText([role.name, note])}
      onPress={onPress}
      style={[styles.option, isPicked && {borderColor: look.accent}]}
    >
      <GameRoleIconImage role={role} style={styles.icon} />
      <ThemedText variant="heading" style={styles.centered}>
        {role.name}
      </ThemedText>
      <ThemedText variant="caption">{note}</ThemedText>
    </Touchable>
  )
}

/**
 * Each option has its 3 wide border from the start, in transparent. Picking one changes the colour
 * alone, so the layout does not shift.
 */
const styles = StyleSheet.create({
  centered: {textAlign: 'center'},
  options: {flexDirection: 'row', justifyContent: 'center', gap: 12, marginTop: 12},
  option: {
    flex: 1,
    maxWidth: 150,
    alignItems: 'center',
    gap: 4,
    padding: 10,
    borderWidth: 3,
    borderRadius: 16,
    borderColor: 'transparent',
  },
  icon: {width: 72, height: 72},
})
