/*
 * Makes a seat the tap target of a check and shows what the check found there. A tap dispatches
 * `check` for the player; the checked player and the finding are then read from the store through
 * `targetId` and `result`, so nothing is kept here. The same `show` gives the word for `SeatTap`
 * and the look for `SeatAnswer`.
 */
import {useDispatch, useQuery} from '~/base/react'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {SeatAnswer, type AnswerLook} from '~/game/roles/kit/SeatAnswer'
import {SeatTap} from '~/game/roles/kit/SeatTap'
import type {PlayerTest} from '~/game/roles/kit/targets'
import {playerIsAlive} from '~/game/state/queries/people'

interface CheckedSeatProps<Answer> {
  readonly playerId: string
  readonly targetId: Query<string | undefined>
  readonly result: Query<Answer | undefined>
  readonly playerIsSelectable: PlayerTest
  readonly check: (playerId: string) => Operation
  readonly show: (answer: Answer) => AnswerLook | undefined
}

/** For a `nightCheck`: the tap target, and the result on the checked seat. */
export function CheckedSeat<Answer>(props: CheckedSeatProps<Answer>) {
  const {playerId, targetId, result, playerIsSelectable, check, show} = props
  const dispatch = useDispatch()
  const isSelectable = useQuery(playerIsSelectable(playerId))
  // A checked player who has died no longer counts as selected, so the result leaves the seat.
  const isSelected = useQuery(state => targetId(state) === playerId && playerIsAlive(playerId)(state))
  const found = useQuery(result)
  if (!isSelectable && !isSelected) return null
  // Only `undefined` means that there is no finding. An answer of `false` or 0 still goes to
  // `show`.
  const answer = isSelected && found !== undefined ? show(found)?.word : undefined
  const onPress = isSelectable ? () => dispatch(check(playerId)) : undefined
  return (
    <SeatTap
      playerId={playerId}
      isSelected={isSelected}
      label={strings.role_seat_look}
      answer={answer}
      noSound
      onPress={onPress}
    >
      {isSelected && <SeatAnswer playerId={playerId} answer={() => result} show={show} />}
    </SeatTap>
  )
}
