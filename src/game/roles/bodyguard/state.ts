/** Stands before another player each night, and survives the first attack. */
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {set} from '~/base/store'
import {otherPlayerAtNight, playerOfDay, tapToChoose} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

const KEY_PROTECTS_LEFT = game.key('bodyguard-protects-left', 1)
const target = playerOfDay('bodyguard-selected-targetId', 'bodyguard-selected-target-day', 'BODYGUARD_TARGET_SELECTED')
const {targetSelected, playerIsSelected, targetId, KEY_PLAYER_ID, KEY_CHOSEN_DAY} = target
const setState = game.sets('BODYGUARD_SET_STATE', {
  protectionsRemaining: KEY_PROTECTS_LEFT,
  targetPlayerId: KEY_PLAYER_ID,
  day: KEY_CHOSEN_DAY,
})
const removeProtection = game.on('BODYGUARD_REMOVE_PROTECTION', state => set(state, KEY_PROTECTS_LEFT, 0))

export const bodyguardActionCreators = {
  setState,
  removeProtection,
  targetSelected,
  protect: tapToChoose({
    isSelected: playerIsSelected,
    select: targetSelected,
    tell: playerId => send('bodyguard-protect', {playerId}),
    sound: SOUNDS.ROLE_BODYGUARD_PROTECT,
  }),
}
export const selectors = {
  protectsLeft: KEY_PROTECTS_LEFT,
  playerIsSelected,
  playerIsSelectable: otherPlayerAtNight,
  targetId,
}
export const events = {
  'bodyguard-state': setState,
  'bodyguard-protection-used': () => [
    () => {
      void SoundEffectsManager.playEffect(SOUNDS.BODYGUARD_ATTACKED)
    },
    removeProtection(),
  ],
} satisfies RoleState['events']
