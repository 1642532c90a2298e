/** Once by day puts a player to sleep for the next night; twice at night mutes one for the next day. */
import {update, type Key} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, livingPlayer, matchingAll, type PlayerTest} from '~/game/roles/kit/targets'
import {livingOpponent} from '~/game/roles/nightmareWerewolf/state'
import {send} from '~/game/send'
import {KEY_DAY} from '~/game/state/phase'
import {canPerformDayAction, canPerformNightAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

const KEY_ASLEEP_COUNT = game.key('voodoo-werewolf-asleep-count', 1)
const KEY_MUTE_COUNT = game.key('voodoo-werewolf-mute-count', 2)
const KEY_PREVIOUSLY_MUTED_PLAYER_ID = game.key<string>('voodoo-werewolf-previously-muted-player-id')
const KEY_PREVIOUSLY_MUTED_DAY = game.key<number>('voodoo-werewolf-previously-muted-day')
const asleepTarget = playerOfDay(
  'voodoo-werewolf-asleep-target-player-id',
  'voodoo-werewolf-asleep-target-day',
  'VOODOO_WEREWOLF_ASLEEP_TARGET_SELECTED',
)
const muteTarget = playerOfDay(
  'voodoo-werewolf-mute-target-player-id',
  'voodoo-werewolf-mute-target-day',
  'VOODOO_WEREWOLF_MUTE_TARGET_SELECTED',
  {among: playerId => allOf(isNight, livingPlayer(playerId))},
)

const setState = game.sets('VOODOO_WEREWOLF_SET_STATE', {
  asleepRemaining: KEY_ASLEEP_COUNT,
  muteRemaining: KEY_MUTE_COUNT,
  previousMutedPlayerId: KEY_PREVIOUSLY_MUTED_PLAYER_ID,
  previousMutedDay: KEY_PREVIOUSLY_MUTED_DAY,
})
const spending = (action: string, key: Key<number>) =>
  game.on(action, state => update(state, key, count => Math.max(0, count - 1)))
const removeAsleep = spending('VOODOO_WEREWOLF_REMOVE_ASLEEP', KEY_ASLEEP_COUNT)
const removeMute = spending('VOODOO_WEREWOLF_REMOVE_MUTE', KEY_MUTE_COUNT)

const wasMutedLastNight: PlayerTest = playerId => state =>
  KEY_PREVIOUSLY_MUTED_PLAYER_ID(state) === playerId && KEY_PREVIOUSLY_MUTED_DAY(state) === KEY_DAY(state) - 1

export const putToSleep = armedAbility({
  armed: switchOfDay('voodoo-werewolf-asleep-selected-day', 'VOODOO_WEREWOLF_ASLEEP_SELECTED_DAY'),
  when: canPerformDayAction,
  uses: KEY_ASLEEP_COUNT,
  targets: livingOpponent,
  choice: asleepTarget,
  question: ({playerName, isDeselect}) => ({
    title: strings.role_voodoo_werewolf_asleep,
    msg: strings.formatString(
      isDeselect ? strings.role_asleep_take_back_msg : strings.role_voodoo_werewolf_asleep_msg,
      playerName,
    ),
    positiveBtnText: isDeselect ? strings.common_ok : strings.common_use,
    image: 'icon_voodoo_werewolf_sleep',
    hintId: roleHintIds.VOODOO_WEREWOLF_ASLEEP_HINT,
  }),
  send: ({playerId}) => send('voodoo-werewolf-put-to-sleep', {playerId}),
  sound: SOUNDS.NIGHTMARE_WEREWOLF_SELECT,
})

export const mute = armedAbility({
  armed: switchOfDay('voodoo-werewolf-mute-selected-day', 'VOODOO_WEREWOLF_MUTE_SELECTED_DAY'),
  when: canPerformNightAction,
  uses: KEY_MUTE_COUNT,
  targets: matchingAll(livingOpponent, except(wasMutedLastNight)),
  choice: muteTarget,
  send: ({playerId}) => send('voodoo-werewolf-mute', {playerId}),
  sound: SOUNDS.ROLE_GRUMPY_GRANDMA_NO,
  deselectSound: SOUNDS.ROLE_GRUMPY_GRANDMA_NO,
})

export const events = {
  'voodoo-werewolf-state': ({asleepPlayerId, mutedPlayerId, day, ...counts}) => [
    setState({...counts, previousMutedDay: day === undefined ? undefined : day - 1}),
    asleepTarget.setState({targetPlayerId: asleepPlayerId, day}),
    muteTarget.setState({targetPlayerId: mutedPlayerId, day}),
  ],
  'voodoo-werewolf-asleep-used': () => removeAsleep(),
  'voodoo-werewolf-mute-used': () => removeMute(),
} satisfies RoleState['events']
