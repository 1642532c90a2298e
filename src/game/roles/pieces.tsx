/**
 * The roles' places on the game screen. The seat, the control bar, the board and the night panel put these where they
 * belong; which pieces appear is the roles' own business.
 */
import {useEffect, useState, type FunctionComponent} from 'react'
import {useQuery} from '~/base/react'
import {DOUBLE_TAP_MS} from '~/game/board/doubleTap'
import {MODAL_PHASE_TRANSITION_REMOVED} from '~/game/dialogIds'
import '~/game/roles/all'
import type {Pieces, SeatPieceProps} from '~/game/roles/kit/role'
import {controlSlots, roleDialogs, useRoleViews} from '~/game/roles/shown'
import {stacked} from '~/game/screen/layers'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameIsRunning} from '~/game/state/queries/status'
import {Dialog} from '~/ui/dialog/Dialog'
import {Boundary} from '~/ui/Boundary'
import {CloseIfEmpty, StackDialogs} from '~/ui/dialog/context'

function renderAll<P extends object>(pieces: Pieces<P> = [], props: P) {
  const list = [pieces].flat() as FunctionComponent<P>[]
  return list.map((Piece, i) => <Piece key={i} {...props} />)
}

export const RoleSeatOverlays = (seat: SeatPieceProps) => renderAll(useRoleViews().seatOverlay, seat)
export const RoleEmptySeatOverlays = (seat: {readonly index: number}) =>
  renderAll(useRoleViews().emptySeatOverlay, seat)
export const RoleSeatIcons = (seat: SeatPieceProps) => renderAll(useRoleViews().seatIcon, seat)

const OwnItems = () => renderAll(useRoleViews().controlItem, {})
const OwnItemsOfDead = () => renderAll(useRoleViews().controlItemOfDead, {})
const ItemsOfLiving = stacked([
  {Piece: OwnItems},
  ...controlSlots(
    'ConjurorControlBarItem',
    'SeerApprenticeControlBarItem',
    'PlayerOwnsShieldBarItem',
    'PlayerOwnsSwordBarItem',
    'FortuneTellerPlayerOwnsCardBarItem',
    'PumpkinKingPlayerOwnsBucketItem',
    'PumpkinKingSendBucketBack',
    'BakerPlayerOwnsBreadBarItem',
    'WardenControlBarItemKill',
    'LocksmithPlayerHasLockControlBarItem',
    'PumpkinDealerPlayerOwnsDealBarItem',
    'PumpkinDealerPlayerOwnsBulletBarItem',
    'YuleWolfSelfSacrificeControlBarItem',
    'EvilSantaControlBarItemKill',
  ),
])
const ItemsOfDead = stacked([
  ...controlSlots('PumpkinKingPlayerOwnsBucketItem', 'PumpkinKingSendBucketBack'),
  {Piece: OwnItemsOfDead},
])

/** The roles' part of the control bar, while the game runs. */
export function RoleControlItems() {
  const isAlive = useQuery(selfIsAlive)
  return isAlive ? <ItemsOfLiving /> : <ItemsOfDead />
}

/** Opened by the first half of a double tap, a question must not take the second one for a touch beside it. */
function Question() {
  const [isNew, setIsNew] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setIsNew(false), DOUBLE_TAP_MS)
    return () => clearTimeout(timer)
  }, [])
  return <Dialog staysOpenOnTouchBeside={isNew} />
}

/** Above the game: the questions that end with the phase, and the roles' own dialogs. */
export function RoleDialogs() {
  const isRunning = useQuery(gameIsRunning)
  const render = (id: string) => {
    const isQuestion = id === MODAL_PHASE_TRANSITION_REMOVED
    const RoleDialog = isQuestion ? Question : roleDialogs[id]
    return (
      RoleDialog && (
        <Boundary>
          {(isRunning || !isQuestion) && <RoleDialog />}
          <CloseIfEmpty />
        </Boundary>
      )
    )
  }
  return <StackDialogs render={render} />
}
