/** Secret groups of a game. Before its end everybody has the plain mark; afterwards each group has its number. */
import type {RootState} from '~/base/store'
import type {Player} from '~/core/records/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {KEY_PLAYERS} from '~/game/state/players'
import {KEY_INSTIGATOR_TEAM_IDS} from '~/game/state/teams'
import {Roles} from '~/roles/records/roles'
import type {Role} from '~/roles/records/role'
import type {PictureName} from '~assets/out/pictures'

/** By the group's number; any other number, and none, gives the plain one. */
const numbered =
  (plain: PictureName, ...pictures: readonly PictureName[]) =>
  (group: number | undefined): PictureName =>
    pictures[group ?? -1] ?? plain

export const sectMark = numbered(
  'icon_sect_member_filled_small',
  'icon_sect_member_00_small',
  'icon_sect_member_01_small',
  'icon_sect_member_02_small',
  'icon_sect_member_03_small',
  'icon_sect_member_04_small',
  'icon_sect_member_05_small',
  'icon_sect_member_06_small',
  'icon_sect_member_07_small',
)
export const loversMark = numbered(
  'cupid_select_lovers_sticker_small',
  'cupid_select_lovers_sticker_small',
  'cupid_lovers_01',
  'cupid_lovers_02',
  'cupid_lovers_03',
  'cupid_lovers_04',
  'cupid_lovers_05',
  'cupid_lovers_06',
  'cupid_lovers_07',
)
export const recruitMark = numbered(
  'instigator_recruit',
  'instigator_recruit',
  'instigator_recruit_01',
  'instigator_recruit_02',
  'instigator_recruit_03',
  'instigator_recruit_04',
  'instigator_recruit_05',
  'instigator_recruit_06',
)

const sectLeaders = [
  'sect_leader_01',
  'sect_leader_02',
  'sect_leader_03',
  'sect_leader_04',
  'sect_leader_05',
  'sect_leader_06',
  'sect_leader_07',
] as const
/** Whoever leads a group wears its number, too. */
export function leaderMark(role: Role, group: number): PictureName | undefined {
  if (role === Roles.SECT_LEADER) return sectLeaders[group - 1]
  if (role === Roles.CUPID) return group > 0 && group <= 7 ? loversMark(group) : undefined
  return role === Roles.INSTIGATOR && group > 0 && group <= 6 ? recruitMark(group) : undefined
}

/** The instigator's team without the instigator, in the order of the seats. */
export const recruits = (state: RootState): readonly Player[] =>
  KEY_INSTIGATOR_TEAM_IDS(state)
    .map(id => KEY_PLAYERS(state)[id])
    .filter(player => player !== undefined && player.role !== Roles.INSTIGATOR)
    .sort((a, b) => (a!.gridIdx ?? 0) - (b!.gridIdx ?? 0)) as Player[]
/** The recruit that is not the own player, when there is exactly one. */
export function otherRecruit(state: RootState) {
  const others = recruits(state).filter(({id}) => id !== ownPlayerId(state))
  return others.length === 1 ? others[0]!.username : undefined
}
