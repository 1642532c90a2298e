/** What the voice service says, for the views. */
import {set, update} from '~/base/store'
import {sameValues, type Table} from '~/game/state/lists'
import {game} from '~/game/state/slice'

/**
 * A player without an entry reads as undefined, so test for truth and don't compare with false.
 */
type Flags = Table<boolean>
export const KEY_VOICE_VIVOX_STATE = game.key<number>('voice-vivox-state')
export const KEY_VOICE_SELF_MUTED = game.key('voice-self-muted', false)
export const KEY_VOICE_SPEAKING_PLAYER_IDS = game.key<Flags>('voice-speaking-player-ids', {}, sameValues)
/** Muted on this device only. */
export const KEY_VOICE_MUTED_PLAYER_IDS = game.key<Flags>('voice-muted-player-ids', {}, sameValues)
export const KEY_VOICE_VOLUME_PLAYER_IDS = game.key<Table<number>>('voice-volume-player-ids', {}, sameValues)

/**
 * The fields are not treated alike when left out: vivoxState and selfMuted go to set as undefined,
 * while speakingPlayerIds keeps the old table. With {p1: true} stored, a report without speakers
 * leaves p1 speaking, but an empty table is not nullish and replaces it, so nobody is.
 */
export const voiceStateSet = game.on<{
  vivoxState?: number
  selfMuted?: boolean
  speakingPlayerIds?: Flags | undefined
}>('GAME_SET_VOICE_STATE', (state, {vivoxState, selfMuted, speakingPlayerIds}) =>
  update(
    set(set(state, KEY_VOICE_VIVOX_STATE, vivoxState), KEY_VOICE_SELF_MUTED, selfMuted),
    KEY_VOICE_SPEAKING_PLAYER_IDS,
    old => speakingPlayerIds ?? old,
  ),
)
export const voiceMutedPlayerIdsSet = game.sets('GAME_SET_VOICE_MUTED_PLAYER_IDS', {
  mutedPlayerIds: KEY_VOICE_MUTED_PLAYER_IDS,
})
export const voiceVolumePlayerIdsSet = game.sets('GAME_SET_VOICE_VOLUME_PLAYER_IDS', {
  volumePlayerIds: KEY_VOICE_VOLUME_PLAYER_IDS,
})
