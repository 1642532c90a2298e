/** A player found by name. */
import {config} from '~/base/config'
import {number, or, record, text} from '~/base/record'

export class PlayerSearchView extends record({
  id: text,
  username: or(text, ''),
  level: number,
  /** The name of the player's clan. */
  clan: text,
  clanTag: text,
}) {
  /** Follows the clan's tag where the view shows it. */
  getUsernameWithClanTagSeparator() {
    return this.clanTag ? `${config.clans.clanTagSeparator}${this.username}` : this.username
  }
}
