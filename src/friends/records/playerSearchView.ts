/** A player found by name. */
import {number, or, record, text} from '~/base/record'

export class PlayerSearchView extends record({
  id: text,
  username: or(text, ''),
  level: number,
  /** The name of the player's clan. */
  clan: text,
  clanTag: text,
}) {}
