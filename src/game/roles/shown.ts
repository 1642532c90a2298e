/** Which pieces of the roles this player sees now. */
import type {ComponentType} from 'react'
import {useQuery} from '~/base/react'
import {select, type Query} from '~/base/store'
import {selectList} from '~/game/state/lists'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {joinTables} from '~/game/roles/kit/joinTables'
import {roleName, type RolePieces, type RoleViews, type SeatPieceProps} from '~/game/roles/kit/role'
import {views} from '~/game/roles/views'

export interface ShownPieces {
  readonly seatOverlay: readonly ComponentType<SeatPieceProps>[]
  readonly seatIcon: readonly ComponentType<SeatPieceProps>[]
  readonly controlItem: readonly ComponentType[]
  readonly controlItemOfDead: readonly ComponentType[]
  readonly boardOverlay: readonly ComponentType[]
  readonly nightText: ComponentType | undefined
}
const table: {readonly [name: string]: RoleViews | undefined} = views
export const roleDialogs = joinTables(
  'dialog',
  Object.values(table).map(role => role?.dialogs),
)
const ofEverybody = Object.values(views).flatMap(({everybody}) => (everybody ? [everybody] : []))

const ownViews: Query<RoleViews | undefined> = state => {
  const role = ownRole(state)
  return role && table[roleName(role.id)]
}
const everybodyNow = selectList([state => state], state =>
  ofEverybody.filter(pieces => !pieces.while || pieces.while(state)),
)

/** The own role's pieces come first, those of everybody lie above them. */
export const shownPieces = select([ownViews, everybodyNow], (own, everybody): ShownPieces => {
  const all: readonly RolePieces[] = own ? [own, ...everybody] : everybody
  return {
    seatOverlay: all.flatMap(({seatOverlay = []}) => seatOverlay),
    seatIcon: all.flatMap(({seatIcon = []}) => seatIcon),
    controlItem: all.flatMap(({controlItem = []}) => controlItem),
    controlItemOfDead: all.flatMap(({controlItemOfDead = []}) => controlItemOfDead),
    boardOverlay: all.flatMap(({boardOverlay = []}) => boardOverlay),
    nightText: own?.nightText,
  }
})
export const useRoleViews = () => useQuery(shownPieces)
