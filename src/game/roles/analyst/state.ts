/** Learns the auras of two players each night. Picks are not stored locally: the server's state shows them. */
import {not, type Query} from '~/base/store'
import {seatAbility, type SeatAbility} from '~/game/roles/kit/ability'
import {playEffect} from '~/game/roles/kit/events'
import {allOf} from '~/game/roles/kit/gates'
import {openRequests} from '~/game/roles/kit/requests'
import type {RoleState} from '~/game/roles/kit/role'
import {otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {ownRole, selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {Roles} from '~/roles/records/roles'
import type {AuraId} from '~/roles/records/team'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

/**
 * `isBlocked` adds 1 to the stored day, so this value points to day -1. A plain 0 would block the
 * night of day 1.
 */
const NEVER_BLOCKED = -2
const PICKS_PER_NIGHT = 2

const KEY_TARGET_1_ID = game.key<string>('analyst-target-1-id')
const KEY_TARGET_2_ID = game.key<string>('analyst-target-2-id')
const KEY_AURA_1 = game.key<AuraId>('analyst-aura-1')
const KEY_AURA_2 = game.key<AuraId>('analyst-aura-2')
/** The night after this day is lost. */
const KEY_BLOCKED = game.key('analyst-blocked', NEVER_BLOCKED)
const KEY_SELECTION_DAY = game.key<number>('analyst-selection-day')

const setState = game.sets('ANALYST_SET_STATE', {
  targetPlayerId1: KEY_TARGET_1_ID,
  targetPlayerId2: KEY_TARGET_2_ID,
  targetAura1: KEY_AURA_1,
  targetAura2: KEY_AURA_2,
  blockedNextNight: KEY_BLOCKED,
  day: KEY_SELECTION_DAY,
})

const {requested, isRequested, openCount} = openRequests('analyst', setState)

/**
 * Targets and auras stay stored after their night, so nearly every query here passes through this
 * gate. Without it yesterday's two targets would use up tonight's picks.
 */
const isOfTonight = allOf(isNight, isToday(KEY_SELECTION_DAY))
export const hasBothTargets: Query<boolean> = state =>
  isOfTonight(state) && !!KEY_TARGET_1_ID(state) && !!KEY_TARGET_2_ID(state)
/**
 * Adds the picks the server has stored to the requests still open. One stored target and one open
 * request make 2, so no third pick can be sent while the answer is under way. Targets of an
 * earlier night count as none.
 */
const hasUnusedPick: Query<boolean> = state => {
  const picks = isOfTonight(state) ? [KEY_TARGET_1_ID(state), KEY_TARGET_2_ID(state)].filter(Boolean) : []
  return picks.length + openCount(state) < PICKS_PER_NIGHT
}
export const hasUnknownAura: Query<boolean> = state =>
  isOfTonight(state) && [KEY_AURA_1(state), KEY_AURA_2(state)].includes('UNKNOWN')
/**
 * A stored 3 blocks the night of day 4. Role and life are checked here because the overlay that
 * uses this is shown under `everybody`.
 */
export const isBlocked: Query<boolean> = state =>
  KEY_DAY(state) === KEY_BLOCKED(state) + 1 && isNight(state) && selfIsAlive(state) && ownRole(state) === Roles.ANALYST

export const auraOf =
  (playerId: string): Query<AuraId | undefined> =>
  state => {
    // Target 1 goes with aura 1 and target 2 with aura 2. Outside the night of the picks the
    // answer is undefined, even for a player who was picked.
    if (!isOfTonight(state)) return undefined
    if (KEY_TARGET_1_ID(state) === playerId) return KEY_AURA_1(state)
    return KEY_TARGET_2_ID(state) === playerId ? KEY_AURA_2(state) : undefined
  }

/**
 * Holds only while the second slot is empty, the one time at which a pick can still be taken back.
 */
const isFirstPick: PlayerTest = playerId => state =>
  isOfTonight(state) && KEY_TARGET_1_ID(state) === playerId && !KEY_TARGET_2_ID(state)

/**
 * `playerIsSelected` is an exclusive or of the stored first pick and the open request. Only
 * requested: a new pick, marked at once. Only stored: the mark stays. Both: the pick is being
 * taken back, so the mark goes before the server answers.
 */
export const analyse: SeatAbility = {
  ...seatAbility({
    when: allOf(canPerformNightAction, not(isBlocked), hasUnusedPick),
    // The flag keeps the first pick among the targets, so that a tap can take it back. Without the
    // flag that seat is no longer offered.
    targets: playerId => state =>
      otherLivingPlayer(playerId)(state) &&
      // Another tap would take the pick back before it has been seen.
      !isRequested(playerId)(state) &&
      (featureFlag('season41QOLEnabled')(state) || !isFirstPick(playerId)(state)),
    send: ({playerId}) => send('analyst-select', {playerId}),
    // Noted on sending, so that `openCount` and `isRequested` know of the pick before the server's
    // state does.
    onSent: (_, {playerId}) => requested({id: playerId}),
  }),
  // Shown at once: the server may be slow.
  playerIsSelected: playerId => state =>
    isNight(state) && isFirstPick(playerId)(state) !== isRequested(playerId)(state),
}

export const events = {
  'analyst-state': (snapshot, state) => {
    // A missing or zero day becomes the value that blocks no night.
    const stored = setState({...snapshot, blockedNextNight: snapshot.blockedNextNight || NEVER_BLOCKED})
    // `state` is still the one before this snapshot. The sound thus comes with the second aura,
    // and a repeated snapshot in the same night stays silent.
    return snapshot.targetAura2 && !hasBothTargets(state) ? [stored, playEffect(SOUNDS.AURA_SEER_SELECT)] : stored
  },
} satisfies RoleState['events']
