/** Sends two dogs, which share one count of uses. Both can be armed at once, and each stays where it was sent. */
import type {Query, RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {lastingPlayer} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {livingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

const KEY_REMAINING_ABILITY_USES = game.key('watchdog-remaining-ability-uses', 0)
const wwDogTarget = lastingPlayer('watchdog-ww-dog-target-player-id', 'WATCHDOG_WW_DOG_SENT')
const soloKillersDogTarget = lastingPlayer(
  'watchdog-solo-killers-dog-target-player-id',
  'WATCHDOG_SOLO_KILLERS_DOG_SENT',
)

const setUses = game.sets('WATCHDOG_SET_STATE', {remainingAbilityUses: KEY_REMAINING_ABILITY_USES})
export const remainingAbilityUses: Query<number> = state => Math.max(0, KEY_REMAINING_ABILITY_USES(state))

const sending = {
  when: canPerformNightAction,
  uses: remainingAbilityUses,
  targets: livingPlayer,
  sound: SOUNDS.ROLE_BODYGUARD_PROTECT,
}

export const wwDog = armedAbility({
  ...sending,
  armed: switchOfDay('watchdog-ww-dog-button-selected-day', 'WATCHDOG_SET_WW_DOG_BUTTON_SELECTED_DAY'),
  choice: wwDogTarget,
  question: ({isDeselect}) =>
    isDeselect
      ? undefined
      : {
          title: strings.role_watchdog_protect_from_ww_hint_title,
          msg: strings.role_watchdog_protect_from_ww_hint_description,
          positiveBtnText: strings.common_protect,
          image: 'watchdog_grid_overlay_ww_dog',
          hintId: roleHintIds.WATCHDOG_WW_DOG_HINT,
        },
  send: ({playerId}) => send('watchdog-guard-from-werewolves', {playerId}),
})

export const soloKillersDog = armedAbility({
  ...sending,
  armed: switchOfDay(
    'watchdog-solo-killers-dog-button-selected-day',
    'WATCHDOG_SET_SOLO_KILLERS_DOG_BUTTON_SELECTED_DAY',
  ),
  choice: soloKillersDogTarget,
  question: ({isDeselect}) =>
    isDeselect
      ? undefined
      : {
          title: strings.role_watchdog_protect_from_solo_killers_hint_title,
          msg: strings.role_watchdog_protect_from_solo_killers_hint_description,
          positiveBtnText: strings.common_protect,
          image: 'watchdog_grid_overlay_solo_killers_dog',
          hintId: roleHintIds.WATCHDOG_SOLO_KILLERS_DOG_HINT,
        },
  send: ({playerId}) => send('watchdog-guard-from-solo-killers', {playerId}),
})

export const showsBothDogs: PlayerTest = playerId => state =>
  [wwDog, soloKillersDog].every(dog => dog.playerIsSelectable(playerId)(state)) ||
  [wwDog, soloKillersDog].every(dog => dog.playerIsSelected(playerId)(state))

/** The dog comes home, and with the last use the other one too. */
function dogProtected(dog: typeof wwDogTarget, state: RootState) {
  const usesLeft = Math.max(0, remainingAbilityUses(state) - 1)
  const returning = usesLeft > 0 ? [dog] : [wwDogTarget, soloKillersDogTarget]
  return [
    setUses({remainingAbilityUses: usesLeft}),
    ...returning.map(target => target.setState({targetPlayerId: undefined})),
  ]
}

export const events = {
  'watchdog-state': snapshot => [
    setUses(snapshot),
    wwDogTarget.setState({targetPlayerId: snapshot.wwDogTargetPlayerIds?.[0]}),
    soloKillersDogTarget.setState({targetPlayerId: snapshot.soloKillersDogTargetPlayerIds?.[0]}),
  ],
  'watchdog-protected-from-werewolves': (_, state) => dogProtected(wwDogTarget, state),
  'watchdog-protected-from-solo-killers': (_, state) => dogProtected(soloKillersDogTarget, state),
} satisfies RoleState['events']
