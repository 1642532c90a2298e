/** What came into the shop during the last hours. */
import {list, number, or, record, text} from '~/base/record'

/**
 * A list that was not sent reads as empty, so its length can be asked for without a check.
 */
const ids = or(list(text), [])
const lists = {
  newAvatarItemIds: ids,
  newProfileIconIds: ids,
  newProfileIconBorderIds: ids,
  newLoadingScreenIds: ids,
  newBackgroundIds: ids,
  newRoleIconIds: ids,
  newEmojiIds: ids,
  newBodyPaintIds: ids,
  newRoseSkinIds: ids,
}
export class NewItemIds extends record({...lists, hours: number}) {
  hasNewItems() {
    // Goes by the keys of `lists`, so a kind added there counts here too, while `hours` does not.
    return Object.keys(lists).some(name => this[name as keyof typeof lists].length > 0)
  }
}
