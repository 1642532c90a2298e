import {useEffect, useEffectEvent, useState} from 'react'
import {useDispatch} from '~/base/react'
import type {Operation} from '~/base/store'
import {device} from '~/platform/current'
import {markCardsForDestruction} from '~/rolecards/operations/collection'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {ownRoleCards} from '~/rolecards/state/collection'

/** By card id: the marks that the player has changed. */
type Marks = ReadonlyMap<string, boolean>

const sendMarks =
  (marks: Marks): Operation =>
  (dispatch, getState) => {
    const changed = ownRoleCards(getState()).filter(card => marks.get(card.id) === !card.destructionMark)
    if (changed.length)
      void dispatch(
        markCardsForDestruction(
          changed.filter(card => !card.destructionMark),
          changed.filter(card => card.destructionMark),
        ),
      )
  }

/** The marking mode. Its marks are sent together when it ends, as it does when the view or the app is left. */
export function useDestructionMarks() {
  const dispatch = useDispatch()
  const [marks, setMarks] = useState<Marks>()
  const finish = () => {
    if (marks) dispatch(sendMarks(marks))
    setMarks(undefined)
  }
  const onLeave = useEffectEvent(finish)
  useEffect(() => {
    const stopListening = device.onVisible(isVisible => isVisible || onLeave())
    return () => {
      stopListening()
      onLeave()
    }
  }, [])

  const isMarked = (card: OwnedRoleCard) => marks?.get(card.id) ?? card.destructionMark
  return {
    isActive: !!marks,
    isMarked,
    toggleActive: marks ? finish : () => setMarks(new Map()),
    toggleCard: (card: OwnedRoleCard) => setMarks(new Map(marks).set(card.id, !isMarked(card))),
    finish,
  }
}
