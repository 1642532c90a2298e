/** Each side has its own music at night. */
import type {Query, RootState} from '~/base/store'
import {selfIsJailedByJailer} from '~/game/state/queries/effects'
import * as own from '~/game/state/queries/ownPlayer'
import {Roles} from '~/roles/records/roles'
import {featureFlag, reworkedRoles} from '~/settings/featureFlags/state'
import {SOUNDS, type Sound} from '~assets/out/sounds'

/**
 * Joins two queries into one that holds only when both do; the second is not asked if the first
 * fails. The table needs it for roles whose own track also depends on a feature setting. With the
 * setting off such a row does not hold, and the search goes on down the table. So a player for
 * whom selfIsBlight holds while season39QOLEnabled is off gets MUSIC_NIGHT_EVIL, unless another
 * row fits. Since the first match wins, the jailed row must stay on top: a jailed villager hears
 * the jailer's track, not the villagers' one.
 */
const both =
  (a: Query<boolean>, b: Query<boolean>): Query<boolean> =>
  state =>
    a(state) && b(state)
/** The first that holds decides. */
const table: readonly (readonly [Query<boolean>, Sound])[] = [
  [selfIsJailedByJailer, SOUNDS.MUSIC_NIGHT_JAILER],
  [own.selfIsVillager, SOUNDS.MUSIC_NIGHT_GOOD],
  [own.selfIsCannibal, SOUNDS.MUSIC_NIGHT_CANNIBAL],
  [own.selfIsWerewolf, SOUNDS.MUSIC_NIGHT_WW],
  [own.selfIsBomber, SOUNDS.MUSIC_NIGHT_BOMBER],
  [own.selfIsFool, SOUNDS.MUSIC_NIGHT_FOOL],
  [own.selfIsHeadhunter, SOUNDS.MUSIC_NIGHT_HH],
  [own.selfIsSectLeader, SOUNDS.MUSIC_NIGHT_SECT],
  [own.selfIsSectMember, SOUNDS.MUSIC_NIGHT_SECT],
  [own.selfIsSerialKiller, SOUNDS.MUSIC_NIGHT_SK],
  [own.selfIsZombie, SOUNDS.MUSIC_NIGHT_ZOMBIE],
  [own.selfIsIllusionist, SOUNDS.MUSIC_NIGHT_ILLUSIONIST],
  [own.selfIsArsonist, SOUNDS.MUSIC_NIGHT_ARSONIST],
  [own.selfIsBandit, SOUNDS.MUSIC_NIGHT_BANDIT],
  [own.selfIsCorruptor, SOUNDS.MUSIC_NIGHT_CORRUPTOR],
  [
    both(own.selfIsEvilDetective, state => reworkedRoles('season37RoleQOLRoles')(state).includes(Roles.EVIL_DETECTIVE)),
    SOUNDS.MUSIC_NIGHT_EVIL_DETECTIVE,
  ],
  [both(own.selfIsBlight, featureFlag('season39QOLEnabled')), SOUNDS.MUSIC_NIGHT_BLIGHT],
  [both(own.selfIsSiren, featureFlag('season39QOLEnabled')), SOUNDS.MUSIC_NIGHT_SIREN],
]
/** The jailer decides on their own music. */
export const nightMusic = (state: RootState): Sound | undefined =>
  own.selfIsJailer(state) ? undefined : (table.find(([holds]) => holds(state))?.[1] ?? SOUNDS.MUSIC_NIGHT_EVIL)
