/** Investigates a victim each night, and learns the killer's row or column. */
import type {Role} from '../engine/role.ts'
import {boardSide} from '../engine/settings.ts'
import {findingsOf, noteFinding} from './findings.ts'
import {inquest} from './investigations.ts'

const investigation = inquest('journalist', (game, self, body, {gridIdx}) => {
  const side = boardSide(game.settings)
  const isRow = game.random.happens(0.5)
  const line = isRow ? Math.floor(gridIdx / side) : gridIdx % side
  noteFinding(game, self, {targetPlayerId: body.id, row: isRow ? line : -1, column: isRow ? -1 : line})
  game.report(
    [self],
    'journalist',
    `role_journalist_investigation_killer_is_in_${isRow ? 'row' : 'column'}_x`,
    body,
    line + 1,
  )
})

/** Findings count lines from 0, the role's state from 1; -1 means none in both. */
const fromOne = (line: number | undefined) => (line === undefined || line < 0 ? line : line + 1)

export const journalist: Role = {
  id: 'journalist',
  commands: {'journalist-investigate': investigation.examine},
  view(game, self) {
    const {day, row, column} = findingsOf(self).at(-1) ?? {}
    return {'journalist-state': {...investigation.view(game, self), day, row: fromOne(row), column: fromOne(column)}}
  },
}
