/** What the abilities of role cards put on the seats. */
import {StyleSheet, View} from 'react-native'
import {type ModalId, showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Action, Query} from '~/base/store'
import {listText} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {causePictureOf, phasePictures} from '~/game/abilities/autopsyPictures'
import {
  MODAL_AUTOPSY_RESULTS_HINT,
  MODAL_LAST_WILL_PUBLISHED,
  MODAL_NOTE,
  MODAL_VOTE_WHEN_DEAD,
  MODAL_WHISPER,
} from '~/game/abilities/dialogIds'
import {setCardPerkUsed} from '~/game/abilities/operations'
import {
  autopsyResultForPlayer,
  autopsyResultsAreShown,
  canActivateVoteWhenDeadForPlayer,
  canActivateWhisperForPlayer,
  KEY_PUBLISHED_LAST_WILLS,
  KEY_VOTE_WHEN_DEAD_SELECTED,
  KEY_WHISPER_SELECTED,
  playerNoteEnabled,
  playerNoteForPlayer,
  voteWhenDeadSelectedSet,
  whisperSelectedSet,
} from '~/game/abilities/state'
import {PulsingTarget} from '~/game/roles/kit/PulsingTarget'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import type {SeatLayer} from '~/game/screen/layers'
import type {SeatLayerProps} from '~/game/board/seatLayers'
import {whoSitsThere} from '~/game/board/seats'
import {TouchableIcon} from '~/game/board/icons/TouchableIcon'
import {useSeatScale} from '~/game/board/useSeatScale'
import {isSelf, playerById} from '~/game/state/queries/people'
import {gameIsRunning} from '~/game/state/queries/status'
import {findRoleById} from '~/roles/records/all'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

type Layer = SeatLayer<SeatLayerProps>
/**
 * Unlike LastWillIcon, which reads the bare `username`, this takes the text of
 * `getUsernameWithGridIndex`. While no player with this id is in the state it gives a string and
 * not undefined, so that callers can put it into a label without a check.
 */
const useSeatName = (playerId: string) =>
  useQuery(state => playerById(playerId)(state)?.getUsernameWithGridIndex() ?? '')

interface Targeting {
  readonly isSelected: Query<boolean>
  readonly canTarget: (playerId: string) => Query<boolean>
  readonly select: (payload: {selected: boolean}) => Action
  readonly modalId: ModalId<{playerId: string}>
  readonly picture: PictureName
  readonly label: TextKey
}
/** A tap on a target ends the selection and opens the dialog, which sends the command. */
function targets({isSelected, canTarget, select, modalId, picture, label}: Targeting): Layer {
  // The component is created inside `targets`, which therefore has to be called at module level,
  // as it is below. Called during a render, it would make a new component type each time, and
  // React would unmount and rebuild the pieces on the seats.
  function Target({playerId}: SeatLayerProps) {
    const dispatch = useDispatch()
    // `selected` is one flag for the whole game, not one for each seat. Clearing it ends `while`
    // for this layer, so the targets on the other seats go as well. The dialog knows the chosen
    // player from the `playerId` it is given and does not need the flag any more.
    function choose() {
      dispatch(showModal(modalId, {playerId}))
      dispatch(select({selected: false}))
    }
    return <PulsingTarget playerId={playerId} image={picture} label={strings[label]} onPress={choose} />
  }
  // Two questions decide about a target: `while` asks whether the player is choosing at all, and
  // `on` asks for the single seat whether its player can be chosen.
  return {Piece: Target, while: isSelected, on: whoSitsThere(canTarget)}
}
/**
 * The flag alone does not keep these targets up. `canActivateWhisperForPlayer` asks again for the
 * running day, the remaining uses and the ability to speak, so the targets go when the day ends
 * even if the flag is still true.
 */
const whisperTargets = targets({
  isSelected: KEY_WHISPER_SELECTED,
  canTarget: canActivateWhisperForPlayer,
  select: whisperSelectedSet,
  modalId: MODAL_WHISPER,
  picture: 'ability_icon_whisper',
  label: 'game_ability_whisper_title',
})
/**
 * Here the own player has to be dead and the target alive. The targets also go as soon as the time
 * to act in the phase is over.
 */
const voteWhenDeadTargets = targets({
  isSelected: KEY_VOTE_WHEN_DEAD_SELECTED,
  canTarget: canActivateVoteWhenDeadForPlayer,
  select: voteWhenDeadSelectedSet,
  modalId: MODAL_VOTE_WHEN_DEAD,
  picture: 'ability_icon_vote_when_dead',
  label: 'game_ability_vote_when_dead_target',
})

function AutopsyResults({playerId}: SeatLayerProps) {
  const themed = useStyles()
  const dispatch = useDispatch()
  const scale = useSeatScale()
  const name = useSeatName(playerId)
  const result = useQuery(autopsyResultForPlayer(playerId))
  // The hooks stand above this return because React needs the same hooks in the same order on each
  // render, whether or not there is a result.
  if (!result) return null
  const {roleCauseOfDeath: role, phaseOfDeath, dayOfDeath} = result
  const cause = causePictureOf(result)
  const phase = phaseOfDeath && phasePictures[phaseOfDeath]
  // Any part of a result can be missing. The spoken list and the pictures below test the same
  // values, so a screen reader gets the same findings as the eye.
  const findings = [
    role?.name,
    cause && strings[cause.meaning],
    phase && strings[phase.meaning],
    dayOfDeath && strings.formatString(strings.daily_reward_day, dayOfDeath),
  ]
  // The day is tested with `!!` because a plain 0 would be rendered as text directly inside the
  // View, and React Native throws on text outside a Text. Sizes follow the seat: at a scale of 0.5
  // the phase picture is 10 wide and the day has 8.5 point type on a line of 10.
  return (
    <Motion name="fadeIn" duration={500} style={[styles.autopsy, themed.autopsy]}>
      <Touchable
        noSound
        style={styles.fill}
        accessibilityLabel={strings.formatString(strings.autopsy_results_of_player, name, listText(findings))}
        onPress={() => dispatch(showModal(MODAL_AUTOPSY_RESULTS_HINT))}
      >
        <Motion name="swell" duration={1000} style={[styles.fill, styles.findings]}>
          {role && <GameRoleIconImage role={role} style={styles.cause} />}
          {cause && <Picture name={cause.picture} style={styles.cause} />}
          <View style={styles.when}>
            {phase && <Picture name={phase.picture} size={20 * scale} />}
            {!!dayOfDeath && (
              <ThemedText variant="heading" style={[styles.day, {fontSize: 17 * scale, lineHeight: 20 * scale}]}>
                {dayOfDeath}
              </ThemedText>
            )}
          </View>
        </Motion>
      </Touchable>
    </Motion>
  )
}

/**
 * The two kinds of targets cannot show together, since whispering needs the own player alive and
 * the vote when dead needs the opposite.
 */
export const abilitySeatLayers: readonly Layer[] = [
  whisperTargets,
  voteWhenDeadTargets,
  {
    Piece: AutopsyResults,
    while: autopsyResultsAreShown,
    on: whoSitsThere(autopsyResultForPlayer),
  },
]

/**
 * One query for two uses: it decides whether a seat gets the icon, and it supplies the text that
 * the icon hands to the dialog. Both therefore follow the same entry of the table.
 */
const lastWillOf =
  (playerId: string): Query<string> =>
  state =>
    KEY_PUBLISHED_LAST_WILLS(state)[playerId] ?? ''
function LastWillIcon({playerId}: SeatLayerProps) {
  const dispatch = useDispatch()
  const lastWillMsg = useQuery(lastWillOf(playerId))
  const playerUsername = useQuery(state => playerById(playerId)(state)?.username ?? '')
  const modalId = MODAL_LAST_WILL_PUBLISHED
  return (
    <TouchableIcon
      name="grid_icon_last_will"
      label={strings.formatString(strings.game_ability_last_will_of_player, playerUsername)}
      onPress={() => dispatch(showModal(modalId, {lastWillMsg, playerUsername}))}
    />
  )
}
/**
 * There is no `while` here, so the icon depends neither on the phase nor on whether the own player
 * is alive.
 */
export const lastWillIcon: Layer = {Piece: LastWillIcon, on: whoSitsThere(lastWillOf)}

function NoteIcon({playerId}: SeatLayerProps) {
  const themed = useStyles()
  const dispatch = useDispatch()
  const playerUsername = useSeatName(playerId)
  // This query can hide a note that was taken before a storm. The seat then looks as if it had no
  // note, although the table still holds it.
  const note = useQuery(playerNoteForPlayer(playerId))
  const role = findRoleById(note?.roleId)
  // The perk counts as used on opening, without waiting for a note to be saved.
  function open() {
    dispatch(setCardPerkUsed())
    dispatch(showModal(MODAL_NOTE, {playerId, playerUsername}))
  }
  // Text alone does not fill the icon, which gives three looks: no note shows the faded marker, a
  // note with text only shows the marker at full strength, and a note with an image or a role
  // shows that instead.
  const isEmpty = !note?.imageUri && !note?.roleId
  return (
    <TouchableIcon label={strings.formatString(strings.game_ability_player_note_title, playerUsername)} onPress={open}>
      <View style={[styles.note, themed.note, isEmpty && !note?.note && styles.emptyNote]}>
        {isEmpty && <Picture name="icon_marker" style={styles.marker} />}
        {note?.imageSource && <Picture source={note.imageSource} style={styles.mark} />}
        {role && <GameRoleIconImage small role={role} style={styles.mark} />}
      </View>
    </TouchableIcon>
  )
}
export const noteIcon: Layer = {
  Piece: NoteIcon,
  // Dead players keep their icon, as `on` leaves out just the own seat.
  while: state => playerNoteEnabled(state) && gameIsRunning(state),
  on: whoSitsThere(playerId => state => !isSelf(playerId)(state)),
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  autopsy: {position: 'absolute', top: 0, right: 0, bottom: ABOVE_NAME, left: 0, borderRadius: 12, borderWidth: 2},
  findings: {alignItems: 'center', justifyContent: 'center', gap: 2},
  cause: {width: '56%', height: '52%'},
  when: {flexDirection: 'row', alignItems: 'center', gap: 4},
  day: {color: colors.textLight},
  note: {flex: 1, borderRadius: 999, borderWidth: 1, alignItems: 'center', justifyContent: 'center'},
  emptyNote: {opacity: 0.6},
  marker: {width: '62%', height: '62%'},
  mark: {width: '86%', height: '86%'},
})
/**
 * Colours that change with the theme are kept apart from the fixed measures above; the pieces
 * combine both in their style lists.
 */
const useStyles = themedStyles(({look}) => ({
  autopsy: {backgroundColor: 'rgba(20, 22, 58, 0.88)', borderColor: look.accent},
  note: {backgroundColor: look.card, borderColor: look.muted},
}))
