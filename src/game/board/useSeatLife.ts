/** What a seat is going through: a death, a return to life, a new player in an old seat. Each is shown once, and only when it happens. */
import {useEffect, useState} from 'react'
import {useQuery} from '~/base/react'
import type {Player} from '~/core/records/player'
import {ANIMATED_KILLING_CAUSES, getAnimationDurationForCause} from '~/game/records/victim'
import {seats} from '~/game/board/seats'
import {lives} from '~/game/state/rules'
import {KEY_RECOVER_FROM_CONNECTION_LOSS} from '~/game/state/status'
import type {Avatar} from '~/inventory/records/avatar'
import {Roles} from '~/roles/records/roles'
import {setting} from '~/settings/state'

type Passage = 'dying' | 'reviving' | 'takenOver'
export interface SeatLife {
  readonly passage?: Passage | undefined
  /** Only for a death that has a picture of its own. */
  readonly killedCause?: string | undefined
  /** Whose gravestone stands there until the new player does. */
  readonly leaver?: Avatar | undefined
}
const LASTS: Readonly<Record<Passage, number>> = {dying: 1800, reviving: 3900, takenOver: 4000}
const NOTHING: SeatLife = {}

/** The snapshot follows a restored connection within this time. */
const CATCHING_UP = 2000
/** True for a moment after a lost connection: what changes then has happened in the meantime. */
export function useIsCatchingUp() {
  const recoveries = useQuery(KEY_RECOVER_FROM_CONNECTION_LOSS)
  const [settled, setSettled] = useState(recoveries)
  useEffect(() => {
    if (recoveries === settled) return
    const timer = setTimeout(() => setSettled(recoveries), CATCHING_UP)
    return () => clearTimeout(timer)
  }, [recoveries, settled])
  return recoveries !== settled
}

export function useSeatLife(index: number, player: Player | undefined): SeatLife {
  const playerId = player?.id
  const isAlive = lives(player)
  const cause = player?.killedCause
  const avatar = useQuery(seats[index]!.playerAvatar)
  const showsCauses = useQuery(setting('showDeathAnimations'))
  const isCatchingUp = useIsCatchingUp()
  const [seen, setSeen] = useState({playerId, isAlive, avatar})
  const [life, setLife] = useState(NOTHING)
  if (seen.playerId !== playerId || seen.isAlive !== isAlive || seen.avatar !== avatar) {
    setSeen({playerId, isAlive, avatar})
    if (!seen.playerId || !playerId) setLife(NOTHING)
    else if (seen.isAlive && !isAlive)
      setLife({
        passage: isCatchingUp ? undefined : 'dying',
        killedCause: showsCauses && cause !== undefined && ANIMATED_KILLING_CAUSES.includes(cause) ? cause : undefined,
      })
    else if (!seen.isAlive && isAlive && isCatchingUp) setLife(NOTHING)
    else if (!seen.isAlive && isAlive)
      setLife(seen.playerId === playerId ? {passage: 'reviving'} : {passage: 'takenOver', leaver: seen.avatar})
  }
  useEffect(() => {
    const lasts = Math.max(life.passage ? LASTS[life.passage] : 0, getAnimationDurationForCause(life.killedCause))
    if (!lasts) return
    const timer = setTimeout(() => setLife(NOTHING), lasts)
    return () => clearTimeout(timer)
  }, [life])
  return life
}

const PRESIDENT_REVEAL_MS = 5000
/** True for a while when somebody else turns out to be the president. */
export function usePresidentReveal(player: Player | undefined, isSelf: boolean) {
  const role = player?.role
  const playerId = player?.id
  const [seen, setSeen] = useState({role, playerId})
  const [isRevealed, setIsRevealed] = useState(false)
  if (seen.role !== role || seen.playerId !== playerId) {
    setSeen({role, playerId})
    setIsRevealed(!!playerId && !seen.role && role === Roles.PRESIDENT && seen.playerId === playerId && !isSelf)
  }
  useEffect(() => {
    if (!isRevealed) return
    const timer = setTimeout(() => setIsRevealed(false), PRESIDENT_REVEAL_MS)
    return () => clearTimeout(timer)
  }, [isRevealed])
  return isRevealed
}
