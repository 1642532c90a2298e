/*
 * Draws one button that asks for the opposite of what the player is now, seated or watching. The
 * tap only dispatches; icon and text change once the store says so. The lock is local state,
 * started by the tap and ended by a timer.
 */
import {useEffect, useState} from 'react'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ControlBarItemCommon} from '~/game/controls/ControlBarItemCommon'
import {spectate} from '~/game/controls/operations'
import {setSpectate} from '~/game/operations/lobby'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {gameIsStarting} from '~/game/state/queries/status'

/** Gives up the seat before the game, or takes one again. Locked for a few seconds after each tap. */
export function SpectateButton() {
  const dispatch = useDispatch()
  const isSpectator = useQuery(selfIsSpectator)
  const isStarting = useQuery(gameIsStarting)
  const [isLocked, setLocked] = useState(false)
  useEffect(() => {
    // Only the change to locked starts a timer. Its cleanup stops it when the button goes away
    // first.
    if (!isLocked) return
    const timer = setTimeout(() => setLocked(false), config.spamProtectionBarButtonIconInSeconds * 1000)
    return () => clearTimeout(timer)
  }, [isLocked])
  const toggle = () => {
    // Locked before the dispatch, without waiting for an answer, so a request without effect also
    // costs the full pause.
    setLocked(true)
    dispatch(isSpectator ? setSpectate(false) : spectate())
  }
  return (
    <ControlBarItemCommon
      icon={isSpectator ? 'gamepad' : 'glasses'}
      label={isSpectator ? strings.lobby_take_seat : strings.common_spectate}
      caption={isSpectator ? strings.lobby_take_seat_short : undefined}
      disabled={isStarting || isLocked}
      onPress={toggle}
    />
  )
}
