import {useQuery} from '~/base/react'
import {GamePlayerGridComponent} from '~/game/screen/grid/GamePlayerGridComponent'
import {rowNumber} from '~/game/screen/state'
import {activeVoting} from '~/game/state/queries/voting'

/** The board, from the moment the game's votes are known. */
export function GamePlayerGridContainer() {
  const rows = useQuery(rowNumber), isKnown = useQuery(state => activeVoting(state) !== undefined)
  return isKnown ? <GamePlayerGridComponent rowNumber={rows} /> : null
}
