/** The best hundred players: of all time, of the month, week and day, and among the friends. */
import {slice} from '~/base/store'
import type {HighScore} from '~/core/records/highScore'

const lists = slice('top-lists')
const row = <Name extends string>(name: Name) => {
  const list = lists.key<HighScore>(name)
  const loaded = lists.key<number>(`${name}-loaded`)
  return {list, loaded, set: lists.sets(`SET_TOP100_${name.toUpperCase()}`, {top100: list, loaded})}
}
export const topLists = {
  all: row('all'),
  month: row('month'),
  week: row('week'),
  day: row('day'),
  friends: row('friends'),
}
