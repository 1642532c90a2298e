/** Sends two dogs, which share one count of uses. Both can be armed at once. Only the server says where a dog stands. */
import {get, sameItems, set, update, type Key, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay, type Switch} from '~/game/roles/kit/switches'
import {listedIn, livingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

/**
 * A store key that holds the ids of the seats where one dog stands.
 */
type GuardedIds = Key<readonly string[]>

const KEY_REMAINING_ABILITY_USES = game.key('watchdog-remaining-ability-uses', 0)
const KEY_WW_DOG_TARGET_PLAYERS_IDS = game.key('watchdog-ww-dog-target-player-ids', NO_IDS, sameItems)
const KEY_SOLO_KILLERS_DOG_TARGET_PLAYERS_IDS = game.key(
  'watchdog-solo-killers-dog-target-player-ids',
  NO_IDS,
  sameItems,
)

/**
 * The names on the left are the payload fields of 'watchdog-state', so renaming one breaks the
 * link to that event.
 */
const setState = game.sets('WATCHDOG_SET_STATE', {
  remainingAbilityUses: KEY_REMAINING_ABILITY_USES,
  wwDogTargetPlayerIds: KEY_WW_DOG_TARGET_PLAYERS_IDS,
  soloKillersDogTargetPlayerIds: KEY_SOLO_KILLERS_DOG_TARGET_PLAYERS_IDS,
})
/**
 * A stored count below zero reads as 0, which lets the night text compare with exactly 0.
 */
export const remainingAbilityUses: Query<number> = state => Math.max(0, KEY_REMAINING_ABILITY_USES(state))

interface DogOptions {
  /**
   * Each dog brings its own switch, while the count of uses is shared.
   */
  readonly armed: Switch
  /**
   * Read here to tell where the dog stands; the event reducers below write it.
   */
  readonly guardedIds: GuardedIds
  readonly question: () => Question
  readonly command: 'watchdog-guard-from-werewolves' | 'watchdog-guard-from-solo-killers'
}

/**
 * Builds one dog from the four things that differ. The night gate, the shared count, the living
 * target and the sound are set here, so a change to them alters both dogs.
 */
function dogAbility({armed, guardedIds, question, command}: DogOptions) {
  const playerIsSelected = listedIn(guardedIds)
  const ability = armedAbility({
    armed,
    when: canPerformNightAction,
    uses: remainingAbilityUses,
    targets: livingPlayer,
    // A seat this dog already guards gets no question. With p1 in its list, a tap on p1 gives
    // undefined, while a tap on p2 gives the question.
    question: ({playerId}, state) => (playerIsSelected(playerId)(state) ? undefined : question()),
    // Neither the count nor the list is changed after sending. Both wait for an event.
    send: ({playerId}) => send(command, {playerId}),
    sound: SOUNDS.ROLE_BODYGUARD_PROTECT,
  })
  // The server's list decides what counts as selected, so this test comes after the spread and
  // wins over a member of the same name.
  return {...ability, playerIsSelected}
}

export const wwDog = dogAbility({
  armed: switchOfDay('watchdog-ww-dog-button-selected-day', 'WATCHDOG_SET_WW_DOG_BUTTON_SELECTED_DAY'),
  guardedIds: KEY_WW_DOG_TARGET_PLAYERS_IDS,
  question: () => ({
    title: strings.role_watchdog_protect_from_ww_hint_title,
    msg: strings.role_watchdog_protect_from_ww_hint_description,
    positiveBtnText: strings.common_protect,
    image: 'watchdog_grid_overlay_ww_dog',
    hintId: roleHintIds.WATCHDOG_WW_DOG_HINT,
  }),
  command: 'watchdog-guard-from-werewolves',
})

export const soloKillersDog = dogAbility({
  armed: switchOfDay(
    'watchdog-solo-killers-dog-button-selected-day',
    'WATCHDOG_SET_SOLO_KILLERS_DOG_BUTTON_SELECTED_DAY',
  ),
  guardedIds: KEY_SOLO_KILLERS_DOG_TARGET_PLAYERS_IDS,
  question: () => ({
    title: strings.role_watchdog_protect_from_solo_killers_hint_title,
    msg: strings.role_watchdog_protect_from_solo_killers_hint_description,
    positiveBtnText: strings.common_protect,
    image: 'watchdog_grid_overlay_solo_killers_dog',
    hintId: roleHintIds.WATCHDOG_SOLO_KILLERS_DOG_HINT,
  }),
  command: 'watchdog-guard-from-solo-killers',
})

/**
 * True when both dogs need room on the same seat, either because both can be sent there or because
 * both stand there. A seat where one stands and only the other can be sent gives false.
 */
export const showsBothDogs: PlayerTest = playerId => state =>
  [wwDog, soloKillersDog].every(dog => dog.playerIsSelectable(playerId)(state)) ||
  [wwDog, soloKillersDog].every(dog => dog.playerIsSelected(playerId)(state))

/** The dog leaves the player it has saved, and with the last use the other dog comes home too. */
const dogProtected = (action: string, guardedIds: GuardedIds, otherDogsIds: GuardedIds) =>
  game.on<{protectedPlayerId?: string}>(action, (state, {protectedPlayerId}) => {
    // Held at zero, so a further event cannot push the count below it: 2 becomes 1, and 0 stays 0.
    const usesLeft = Math.max(0, get(state, KEY_REMAINING_ABILITY_USES) - 1)
    const spent = set(state, KEY_REMAINING_ABILITY_USES, usesLeft)
    // An event without a player id matches nobody and leaves the list as it was, though the use is
    // still spent.
    const next = update(spent, guardedIds, ids => ids.filter(id => id !== protectedPlayerId))
    // With uses left the other dog's list is untouched. From two uses, saving p2 leaves p1 and p3
    // guarded; saving p1 next reaches zero and clears p3 as well.
    return usesLeft > 0 ? next : set(next, otherDogsIds, NO_IDS)
  })

/**
 * The order of the two lists matters: first the dog that made the save, then the one called home
 * on the last use.
 */
const setDogProtectedFromWw = dogProtected(
  'WATCHDOG_SET_DOG_PROTECTED_FROM_WW',
  KEY_WW_DOG_TARGET_PLAYERS_IDS,
  KEY_SOLO_KILLERS_DOG_TARGET_PLAYERS_IDS,
)
const setDogProtectedFromSoloKiller = dogProtected(
  'WATCHDOG_SET_DOG_PROTECTED_FROM_SOLO_KILLERS',
  KEY_SOLO_KILLERS_DOG_TARGET_PLAYERS_IDS,
  KEY_WW_DOG_TARGET_PLAYERS_IDS,
)

export const events = {
  'watchdog-state': setState,
  'watchdog-protected-from-werewolves': setDogProtectedFromWw,
  'watchdog-protected-from-solo-killers': setDogProtectedFromSoloKiller,
} satisfies RoleState['events']
