import {useEffect, useEffectEvent} from 'react'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {possibleRolesForDrafting} from '~/game/state/drafting'
import {gameOver, isRevealPhase} from '~/game/state/queries/status'

const cover: Query<'reveal' | 'drafting' | 'gameOver' | undefined> = state => {
  if (isRevealPhase(state)) return 'reveal'
  if (possibleRolesForDrafting(state)?.length) return 'drafting'
  return gameOver(state) ? 'gameOver' : undefined
}

/** For a menu or drawer that holds the focus: it closes when the game itself takes over the screen. */
export function useCloseWhenCovered(close: () => void) {
  const current = useQuery(cover)
  const onCovered = useEffectEvent(close)
  useEffect(() => {
    if (current) onCovered()
  }, [current])
}
