/** Werewolves who, by day, choose a player who sleeps through the next night: the nightmare and the voodoo werewolf. */
import {update} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import type {Choice} from '~/game/roles/kit/choice'
import {switchOfDay} from '~/game/roles/kit/switches'
import {otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {playerIsWerewolf} from '~/game/state/queries/bonds'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {selfIsRecruit} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {KEY_INSTIGATOR_TEAM_IDS} from '~/game/state/teams'
import {Roles} from '~/roles/records/roles'
import {reworkedRoles} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

/** Anybody outside the pack; for the instigator's recruit, anybody outside the instigator's team. */
export const livingOpponent: PlayerTest = playerId => state => {
  if (!otherLivingPlayer(playerId)(state)) return false
  // Has a switch of its own, unlike `followsInstigator` of the junior werewolf.
  const followsInstigator =
    selfIsRecruit(state) && reworkedRoles('season44RoleQOLRoles')(state).includes(Roles.INSTIGATOR)
  return followsInstigator ? !KEY_INSTIGATOR_TEAM_IDS(state).includes(playerId) : !playerIsWerewolf(playerId)(state)
}

interface SleepOptions {
  /** How many players can be put to sleep in a game. */
  readonly count: number
  readonly choice: Choice
  /** With a place for the player's name in `msg`. */
  readonly question: () => Pick<Question, 'title' | 'msg' | 'image' | 'hintId'> & {readonly msg: string}
}

export function sleepAbility(role: 'nightmare-werewolf' | 'voodoo-werewolf', options: SleepOptions) {
  const {count, question, ...rest} = options
  const prefix = role.toUpperCase().replace('-', '_')
  const KEY_ASLEEP_COUNT = game.key(`${role}-asleep-count`, count)
  const removeAsleep = game.on(`${prefix}_REMOVE_ASLEEP`, state =>
    update(state, KEY_ASLEEP_COUNT, left => Math.max(0, left - 1)),
  )
  const putToSleep = armedAbility({
    ...rest,
    armed: switchOfDay(`${role}-asleep-selected-day`, `${prefix}_ASLEEP_SELECTED_DAY`),
    when: canPerformDayAction,
    uses: KEY_ASLEEP_COUNT,
    targets: livingOpponent,
    question({playerName, isDeselect}) {
      const {msg, ...texts} = question()
      return {
        ...texts,
        msg: strings.formatString(isDeselect ? strings.role_asleep_take_back_msg : msg, playerName),
        ...(!isDeselect && {positiveBtnText: strings.common_use}),
      }
    },
    send: ({playerId}) => send(`${role}-put-to-sleep`, {playerId}),
    sound: SOUNDS.NIGHTMARE_WEREWOLF_SELECT,
  })
  return {KEY_ASLEEP_COUNT, removeAsleep, putToSleep}
}
