/*
 * Shows the shared profile dialog with what the current game knows of ranking, anonymity and
 * censoring, and puts voice controls at its head. Icon and slider work on the same two stored
 * values, a mute mark and a volume for each player id. Muting has its own slider position, so
 * dragging there and tapping the icon come to the same.
 */
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {MODAL_GAME_PROFILE} from '~/game/dialogIds'
import {censorPlayerStats} from '~/game/state/queries/bonds'
import {hasVoice, playersAreAnonymous, isRanked} from '~/game/state/queries/status'
import {KEY_VOICE_VOLUME_PLAYER_IDS, KEY_VOICE_MUTED_PLAYER_IDS} from '~/game/state/voice'
import {voiceMutePlayer, voiceSetPlayerVolume, voiceUnmutePlayer} from '~/game/voice/operations'
import {ProfileModal} from '~/profile/dialogs/ProfileModal'
import {useDialogData} from '~/ui/dialog/context'
import {ThemedSlider} from '~/ui/inputs/Slider'
import {ThemedIcon} from '~/ui/pictures/Icon'

/** The slider's lowest position, one step below the quietest volume. */
const MUTED = config.vivoxVolumeMin - 1

/**
 * All queries run before the early return, because React needs the same hooks in the same order at
 * each render.
 */
function GameStatsModalVoiceControls({playerId}: {playerId: string}) {
  const dispatch = useDispatch()
  const isShown = useQuery(hasVoice)
  const isSelf = useQuery(ownPlayerId) === playerId
  const isMuted = !!useQuery(KEY_VOICE_MUTED_PLAYER_IDS)[playerId]
  // The default steps in only when no volume is stored; a stored 0 is kept, which `||` would lose.
  const volume = useQuery(KEY_VOICE_VOLUME_PLAYER_IDS)[playerId] ?? config.vivoxVolumeDefault
  if (!isShown || isSelf) return null

  const toggleMuted = () => dispatch(isMuted ? voiceUnmutePlayer(playerId) : voiceMutePlayer(playerId))
  const release = (value: number) => {
    const mutes = value <= MUTED
    // `toggleMuted` flips the current state, so it may run only when the slider asks for the other
    // one. A muted player released at the lowest position stays muted.
    if (mutes !== isMuted) toggleMuted()
    // The muted position lies outside the real range and must not be stored as a volume. Any other
    // position is stored, after unmuting if need be.
    if (!mutes) dispatch(voiceSetPlayerVolume(playerId, value))
  }
  const loudness = volume < config.vivoxVolumeDefault ? 'volume-down' : 'volume'
  return (
    <View style={styles.row}>
      <ThemedIcon
        name={isMuted ? 'volume-mute' : loudness}
        size={28}
        accessibilityLabel={isMuted ? strings.profile_voice_unmute : strings.profile_voice_mute}
        onPress={toggleMuted}
      />
      <ThemedSlider
        accessibilityLabel={strings.profile_voice_volume}
        minimumValue={MUTED}
        maximumValue={config.vivoxVolumeMax}
        step={1}
        value={isMuted ? MUTED : volume}
        onSlidingComplete={release}
        style={styles.slider}
      />
    </View>
  )
}

/**
 * Whose profile it is comes with the dialog's data, set by whoever opened it.
 */
export function GameProfileModal() {
  const {playerId, fakeUsername} = useDialogData(MODAL_GAME_PROFILE)
  const isRankedGame = useQuery(isRanked)
  const isAnonymous = useQuery(playersAreAnonymous)
  const isCensored = useQuery(censorPlayerStats(playerId))
  return (
    <ProfileModal
      isRanked={isRankedGame}
      isAnonymous={isAnonymous}
      isCensored={isCensored}
      fakeUsername={fakeUsername}
      headerComponent={<GameStatsModalVoiceControls playerId={playerId} />}
    />
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  slider: {flex: 1},
})
