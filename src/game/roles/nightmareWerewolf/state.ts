/** Twice a game, chooses by day a player who sleeps through the next night. */
import {update} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {playerIsWerewolf} from '~/game/state/queries/bonds'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {selfIsRecruit} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {KEY_INSTIGATOR_TEAM_IDS} from '~/game/state/teams'
import {roleHintIds} from '~/intros/ids'
import {Roles} from '~/roles/records/roles'
import {reworkedRoles} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

const KEY_ASLEEP_COUNT = game.key('nightmare-werewolf-asleep-count', 2)
const target = playerOfDay(
  'nightmare-werewolf-target-player-id',
  'nightmare-werewolf-target-day',
  'NIGHTMARE_WEREWOLF_TARGET_SELECTED',
)

const setState = game.sets('NIGHTMARE_WEREWOLF_SET_STATE', {
  playerId: target.KEY_PLAYER_ID,
  day: target.KEY_CHOSEN_DAY,
  asleepRemaining: KEY_ASLEEP_COUNT,
})
const removeAsleep = game.on('NIGHTMARE_WEREWOLF_REMOVE_ASLEEP', state =>
  update(state, KEY_ASLEEP_COUNT, count => Math.max(0, count - 1)),
)

/** Anybody outside the pack; for the instigator's recruit, anybody outside the instigator's team. */
export const livingOpponent: PlayerTest = playerId => state => {
  if (!otherLivingPlayer(playerId)(state)) return false
  const followsInstigator =
    selfIsRecruit(state) && reworkedRoles('season44RoleQOLRoles')(state).includes(Roles.INSTIGATOR)
  return followsInstigator ? !KEY_INSTIGATOR_TEAM_IDS(state).includes(playerId) : !playerIsWerewolf(playerId)(state)
}

export const putToSleep = armedAbility({
  armed: switchOfDay('nightmare-werewolf-asleep-selected-day', 'NIGHTMARE_WEREWOLF_ASLEEP_SELECTED_DAY'),
  when: canPerformDayAction,
  uses: KEY_ASLEEP_COUNT,
  targets: livingOpponent,
  choice: target,
  question: ({playerName, isDeselect}) => ({
    title: strings.role_nightmare_werewolf_asleep,
    msg: strings.formatString(
      isDeselect ? strings.role_asleep_take_back_msg : strings.role_nightmare_werewolf_asleep_msg,
      playerName,
    ),
    positiveBtnText: isDeselect ? strings.common_ok : strings.common_use,
    image: 'nightmare_werewolf_ghost_dark_filled',
    hintId: roleHintIds.NIGHTMARE_WEREWOLF_ASLEEP_HINT,
  }),
  send: ({playerId}) => send('nightmare-werewolf-put-to-sleep', {playerId}),
  sound: SOUNDS.NIGHTMARE_WEREWOLF_SELECT,
  deselectSound: SOUNDS.TAP,
})

export const events = {
  'nightmare-werewolf-state': setState,
  'nightmare-werewolf-asleep-used': () => removeAsleep(),
} satisfies RoleState['events']
