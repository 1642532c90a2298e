import {stored} from '~/base/storage'

const collapsed = (friendId: string) => stored(`old-pals-new-howls-collapsed${friendId}`, value => value === true)

/** Whether the event's panel is folded in the chat with a friend. */
export const OldPalsNewHowlsStorage = {
  loadCollapsedState: async (friendId: string) => !!(await collapsed(friendId).get()),
  saveCollapsedState: (friendId: string, isCollapsed: boolean) => void collapsed(friendId).set(isCollapsed),
}
