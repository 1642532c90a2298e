import type {ComponentType} from 'react'
import {useLoad} from '~/base/useLoad'
import {Boundary} from '~/ui/Boundary'

/** Fetches a table of buttons or cards once home is usable. After a failure, the next visit to home tries again. */
export const useLaterPieces = <T,>(isUsable: boolean, fetchTable: () => Promise<T>) =>
  useLoad(async () => (isUsable ? fetchTable() : undefined), isUsable).value

/** A piece that throws takes no other with it. */
export const PieceList = ({pieces = []}: {readonly pieces: readonly ComponentType[] | undefined}) =>
  pieces.map((Piece, index) => (
    <Boundary key={index} recovers>
      <Piece />
    </Boundary>
  ))
