/**
 * The roles' places on the game screen. The seat, the control bar, the board and the night panel put these where they
 * belong; which pieces appear is the roles' own business.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {gameModalIds} from '~/game/dialogIds'
import '~/game/roles/all'
import type {SeatPieceProps} from '~/game/roles/kit/role'
import {roleDialogs, useRoleViews} from '~/game/roles/shown'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameIsRunning} from '~/game/state/queries/status'
import {Dialog} from '~/ui/dialog/Dialog'
import {SingleDialog} from '~/ui/dialog/context'
import {Boundary} from '~/ui/Boundary'

/** Over a player's seat, whose box they fill. */
export const RoleSeatOverlays = (seat: SeatPieceProps) =>
  useRoleViews().seatOverlay.map((Piece, i) => (
    <Boundary key={i} recovers>
      <Piece {...seat} />
    </Boundary>
  ))
/** In the column of small icons at a seat's left. */
export const RoleSeatIcons = (seat: SeatPieceProps) =>
  useRoleViews().seatIcon.map((Piece, i) => (
    <Boundary key={i} recovers>
      <Piece {...seat} />
    </Boundary>
  ))
/** In the control bar, while the game runs. */
export function RoleControlItems() {
  const {controlItem, controlItemOfDead} = useRoleViews()
  return (useQuery(selfIsAlive) ? controlItem : controlItemOfDead).map((Piece, i) => (
    <Boundary key={i} recovers>
      <Piece />
    </Boundary>
  ))
}
/** Over all seats together. */
export const RoleBoardOverlays = () =>
  useRoleViews().boardOverlay.map((Piece, i) => (
    <Boundary key={i} recovers>
      <Piece />
    </Boundary>
  ))
/** Above the game: the questions that end with the phase, and the roles' own dialogs. */
export function RoleDialogs() {
  const isRunning = useQuery(gameIsRunning)
  const render = (id: string) => {
    if (id === gameModalIds.MODAL_PHASE_TRANSITION_REMOVED) return isRunning && <Dialog />
    const RoleDialog = roleDialogs[id]
    return (
      RoleDialog && (
        <Boundary key={id}>
          <RoleDialog />
        </Boundary>
      )
    )
  }
  return <SingleDialog render={render} />
}
/** What the own role can do tonight or has found out: words, to stand inside a text. */
export function RoleNightText() {
  const {nightText: Words} = useRoleViews()
  return Words ? (
    <Boundary recovers>
      <Words />
    </Boundary>
  ) : (
    strings.role_night_no_action
  )
}
