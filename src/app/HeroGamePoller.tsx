import {useEffect} from 'react'
import {timeout} from '~/base/loads'
import {useQuery, useStore} from '~/base/react'
import {searchedHeroGameModes} from '~/play/hero/state'
import {pollHeroGames} from '~/play/operations/heroGames'
import {KEY_HERO_MODES_TO_QUERY} from '~/play/state/modes'

const PAUSE_IN_MS = 3000

/** Looks for a seat to take over while the player searches for one; each look waits for the one before. */
export function HeroGamePoller() {
  const {dispatch, getState} = useStore()
  const categories = useQuery(KEY_HERO_MODES_TO_QUERY)
  useEffect(() => {
    let searching = categories.length > 0
    const search = async () => {
      while (searching) {
        await dispatch(pollHeroGames(searchedHeroGameModes(getState()))).catch(() => undefined)
        await timeout(PAUSE_IN_MS)
      }
    }
    void search()
    return () => {
      searching = false
    }
  }, [dispatch, getState, categories])
  return null
}
