import {flag, list, number, one, or, record, text, time} from '~/base/record'
import {findRoleById} from '~/roles/records/all'

const fragments = or(list(text), [])

/** A fragment of HTML for each line. It is untrusted: only `HtmlView` may show it. */
export class GameChatLogs extends record({
  chatMetaHTML: fragments,
  gameChatHTML: fragments,
  werewolfChatHTML: fragments,
  zombieChatHTML: fragments,
  jailerChatHTML: fragments,
  banditChatHTML: fragments,
  wardenChatHTML: fragments,
}) {}

/** One of the player's past games. */
export class GameLogPublic extends record({
  id: or(text, ''),
  gameModeCategory: or(text, ''),
  gameChatLogs: one(GameChatLogs),
  finishedDaysCount: number,
  creationTime: time,
  winner: flag,
  roleId: text,
}) {
  get role() {
    return findRoleById(this.roleId)
  }
}
