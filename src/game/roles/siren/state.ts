/**
 * Entrances up to three players, and drowns them on later nights. By the mode rules a night is for one or the other, and a
 * button switches. By the older window rules she drowns after a first pick, on the two nights that follow a song.
 */
import {not, sameItems, UNCHANGED, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {seatAbility, type BarAbility, type SeatAbility} from '~/game/roles/kit/ability'
import {ask} from '~/game/roles/kit/ask'
import {severalPlayers} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, killablePlayer, listedIn, livingPlayer, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {
  selfIsLoverAndPlayerIsLover,
  selfIsRecruitAndPlayerIsRecruit,
  selfIsSectMemberAndPlayerIsSectLeader,
} from '~/game/state/queries/bonds'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isDay, isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {Roles} from '~/roles/records/roles'
import {reworkedRoles} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

const MAX_PICKS = 3
const MAX_DROWNINGS = 2

/**
 * Holds those already under the song, while picks holds the current selection. The two lists are
 * set apart by the server's snapshot.
 */
const KEY_ENCHANTED_PLAYERS = game.key('siren-enchanted-players', NO_IDS, sameItems)
const KEY_SELECTION_DAY = game.key<number>('siren-selection-day')
/**
 * The count means something only together with KEY_KILLED_DAY. Read it through drowningCount,
 * which ignores a count from another day.
 */
const KEY_KILLED_PLAYERS_COUNT = game.key('siren-killed-players-count', 0)
const KEY_KILLED_DAY = game.key<number>('siren-killed-day')
const KEY_DROWNED_PLAYERS = game.key('siren-drowned-players', NO_IDS, sameItems)
const KEY_SIREN_ENCHANTED_DAY = game.key<number>('siren-enchanted-day')
export const entrancingMode = switchOfDay('siren-selection-override-day', 'TOGGLE_SIREN_OVERRIDE_ACTIVE')
const picks = severalPlayers('siren-selected-players', 'SIREN_SELECT_PLAYER', {
  max: MAX_PICKS,
  among: playerId => allOf(isNight, selfIsAlive, livingPlayer(playerId)),
})

/**
 * A snapshot has two days: day is that of the drownings, selectedDay that of the song. Mixing them
 * up would shift the nights on which she may kill.
 */
const setState = game.sets('SIREN_SET_STATE', {
  day: KEY_KILLED_DAY,
  selectedPlayerIds: picks.KEY_PLAYER_IDS,
  enchantedPlayerIds: KEY_ENCHANTED_PLAYERS,
  killedPlayerCount: KEY_KILLED_PLAYERS_COUNT,
  drownedPlayerIds: KEY_DROWNED_PLAYERS,
  selectedDay: KEY_SELECTION_DAY,
})
const setDrownings = game.sets('SIREN_DROWN_PLAYER', {
  day: KEY_KILLED_DAY,
  count: KEY_KILLED_PLAYERS_COUNT,
  playerIds: KEY_DROWNED_PLAYERS,
})
const setSelfEnchanted = game.sets('SET_SIREN_SELF_ENCHANTED', {day: KEY_SIREN_ENCHANTED_DAY})

const hasModeRules: Query<boolean> = state => reworkedRoles('season41RoleQOLRoles')(state).includes(Roles.SIREN)
/**
 * A missing day counts as infinitely long ago, so with no song the age is Infinity and tests such
 * as < 2 fail. On day 5, a song from day 3 has age 2.
 */
const daysSince =
  (day: Query<number | undefined>): Query<number> =>
  state =>
    KEY_DAY(state) - (day(state) || -Infinity)
const songAge = daysSince(KEY_SELECTION_DAY)
/**
 * Under the mode rules a song has no end here. Under the window rules it holds for ages 0 and 1.
 */
const songHolds: Query<boolean> = state => hasModeRules(state) || songAge(state) < 2

const isKilledDay = isToday(KEY_KILLED_DAY)
/**
 * An older night's count reads as 0, so nothing has to be reset when a night begins.
 */
const drowningCount: Query<number> = state => (isKilledDay(state) ? KEY_KILLED_PLAYERS_COUNT(state) : 0)
const drownedIds: Query<readonly string[]> = state =>
  isKilledDay(state) && isNight(state) ? KEY_DROWNED_PLAYERS(state) : NO_IDS
export const overrideActive = entrancingMode.isOn

export const canKill: Query<boolean> = state => {
  // No drowning on the night of the song itself, nor after two drownings in one night.
  if (!canPerformNightAction(state) || songAge(state) === 0 || drowningCount(state) >= MAX_DROWNINGS) return false
  // Dead players stay in the list, so at least one living enchanted player is required.
  if (!KEY_ENCHANTED_PLAYERS(state).some(id => livingPlayer(id)(state))) return false
  const hasPicked = picks.selectedIds(state).length > 0
  // The rules pull opposite ways: under the mode rules a pending pick blocks killing, under the
  // window rules it is required. As age 0 is ruled out above, a song on day 3 allows drowning on
  // days 4 and 5.
  return hasModeRules(state) ? !hasPicked : hasPicked && songAge(state) <= 2
}

/**
 * One drowning ends entrancing for the night. Otherwise killing goes first while the song holds,
 * unless the switch is on. Under the window rules a song of age 2 no longer holds, so on that
 * night both abilities can be open.
 */
export const canSelect: Query<boolean> = state => {
  if (!canPerformNightAction(state) || drowningCount(state) > 0) return false
  return !songHolds(state) || !canKill(state) || overrideActive(state)
}

/**
 * After the first drowning the night is settled and the button goes away.
 */
export const canSwapSelectionMode = allOf(hasModeRules, canKill, state => drowningCount(state) === 0)

export const entrance = seatAbility({
  when: canSelect,
  targets: matchingAll(
    otherLivingPlayer,
    except(selfIsLoverAndPlayerIsLover),
    except(selfIsRecruitAndPlayerIsRecruit),
    except(selfIsSectMemberAndPlayerIsSectLeader),
  ),
  choice: picks,
  send: ({playerId}) => send('siren-entrance', {playerId}),
  // Keeps the switch as it is while fewer than three are selected, and clears its day once
  // selectedIds holds three.
  onSent: (state, {selectedIds}) =>
    entrancingMode.switched({day: selectedIds.length < MAX_PICKS ? entrancingMode.key(state) : undefined}),
  sound: SOUNDS.SIREN_HARP,
})

/**
 * No choice is passed to seatAbility here, since a drowning is not a pick that can be changed. The
 * selected mark is therefore added by hand from tonight's drowned players.
 */
export const drown: SeatAbility = {
  ...seatAbility({
    when: allOf(canKill, not(overrideActive)),
    targets: matchingAll(
      listedIn(KEY_ENCHANTED_PLAYERS),
      killablePlayer,
      except(picks.playerIsSelected),
      except(listedIn(drownedIds)),
    ),
    send: ({playerId}) => send('siren-drown', {playerId}),
    // Recorded on sending. Both helpers ignore other nights, so the first drowning writes count 1
    // and a list of one id, and the second writes 2, which makes canKill false.
    onSent: (state, {playerId}) =>
      setDrownings({day: KEY_DAY(state), count: drowningCount(state) + 1, playerIds: [...drownedIds(state), playerId]}),
  }),
  playerIsSelected: matchingAll(listedIn(drownedIds), livingPlayer),
}

export const modeButton: BarAbility = {
  isEnabled: canSwapSelectionMode,
  // The mode is read at the moment of the press, and text, image and action all follow from that
  // one reading, so the offer and the switch cannot disagree.
  press: () => (dispatch, getState) => {
    const isEntrancing = overrideActive(getState())
    const offer = isEntrancing
      ? strings.siren_kill_choice_hint_switch_killing
      : strings.siren_kill_choice_hint_switch_entrancing
    dispatch(
      ask({
        title: strings.siren_kill_choice_hint_title,
        msg: `${strings.siren_kill_choice_hint_msg}\n\n${offer}`,
        positiveBtnText: strings.siren_kill_choice_hint_switch,
        image: isEntrancing ? 'icon_siren_entrance' : 'icon_siren_kill',
        can: canSwapSelectionMode,
        act: entrancingMode.set(!isEntrancing),
      }),
    )
  },
}

/**
 * The icon is for the day only, and under the window rules it goes once the song is two days old.
 */
export const enchantedByDay = matchingAll(listedIn(KEY_ENCHANTED_PLAYERS), livingPlayer, () => allOf(isDay, songHolds))

const enchantmentAge = daysSince(KEY_SIREN_ENCHANTED_DAY)
/**
 * Concerns the own player as the one enchanted: true on the day it was told and the day after, and
 * false if no day is known.
 */
const isSirenEnchanted: Query<boolean> = state => enchantmentAge(state) < 2 && selfIsAlive(state)
export const rules = {isSirenEnchanted}

export const events = {
  'siren-state': (snapshot, state) => {
    // A list that a server leaves out is known for the night that it was told for, and for no later one.
    const isNewNight = snapshot.drownedPlayerIds === UNCHANGED && snapshot.day !== KEY_KILLED_DAY(state)
    // With day 3 stored, a snapshot for day 4 without the list empties it, while another one for
    // day 3 keeps what is known.
    return setState(isNewNight ? {...snapshot, drownedPlayerIds: NO_IDS} : snapshot)
  },
  'siren-self-enchanted': setSelfEnchanted,
} satisfies RoleState['events']
