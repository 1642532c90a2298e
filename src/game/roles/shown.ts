/** Looks up the roles' pieces: those of the own role, and those in the slots that every player sees. */
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {joinTables} from '~/game/roles/kit/joinTables'
import {roleName, type RoleViews} from '~/game/roles/kit/role'
import type {BoardSlot, ControlSlot, PlaceSlot, SeatSlot, Slots} from '~/game/roles/kit/slots'
import {views} from '~/game/roles/views'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {gameIsRunning} from '~/game/state/queries/status'

const viewsByName: {readonly [name: string]: RoleViews | undefined} = views
const NO_VIEWS: RoleViews = {}

const ownViews: Query<RoleViews> = state => {
  const role = ownRole(state)
  return (role && viewsByName[roleName(role.id)]) ?? NO_VIEWS
}
export const useRoleViews = () => useQuery(ownViews)

export const roleDialogs = joinTables(
  'dialog',
  Object.values(views).map(role => role.dialogs),
)

const slots: Slots = joinTables<any>(
  'slot',
  Object.values(views).map(role => role.everybody),
)
const filled = <Name extends keyof Slots>(names: readonly Name[]) =>
  names.map(name => slots[name]).filter(piece => piece !== undefined)

// Rows for the screen's layer lists, in the order of the names. Empty slots are left out.
export const boardSlots = (...names: BoardSlot[]) => filled(names).map(Piece => ({Piece, while: gameIsRunning}))
export const placeSlots = (...names: PlaceSlot[]) => filled(names)
export const seatSlots = (...names: SeatSlot[]) => filled(names)
export const controlSlots = (...names: ControlSlot[]) => filled(names)
