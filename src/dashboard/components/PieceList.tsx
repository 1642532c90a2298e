import type {ComponentType} from 'react'
import {newReleaseTitle} from '~/base/newRelease'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {questionAsked} from '~/dashboard/state'
import {device} from '~/platform/current'
import {Boundary} from '~/ui/Boundary'

/** A new release takes the old one's scripts away, and home would stay without its pieces. */
const offerNewRelease = (): Operation<Promise<void>> => async dispatch => {
  if (!(await device.hasNewRelease?.())) return
  dispatch(
    questionAsked({
      question: {
        id: 'new-release',
        title: newReleaseTitle(),
        msg: strings.new_release_details,
        positiveBtnText: strings.reload_now,
        handlePositive: device.reload,
        negativeBtnText: strings.common_cancel,
      },
    }),
  )
}

/** Fetches a table of buttons or cards once home is usable. After a failure, the next visit to home tries again. */
export const useLaterPieces = <T,>(isUsable: boolean, fetchTable: () => Promise<T>) =>
  useLoad(async dispatch => {
    if (!isUsable) return undefined
    try {
      return await fetchTable()
    } catch (error) {
      void dispatch(offerNewRelease())
      throw error
    }
  }, isUsable).value

/** A piece that throws takes no other with it. */
export const PieceList = ({pieces = []}: {readonly pieces: readonly ComponentType[] | undefined}) =>
  pieces.map((Piece, index) => (
    <Boundary key={index} recovers>
      <Piece />
    </Boundary>
  ))
