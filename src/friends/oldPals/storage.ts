import {stored} from '~/base/storage'

/** Whether the event's panel is folded in the chat with a friend. */
export const isEventPanelFolded = (friendId: string) =>
  stored(`old-pals-new-howls-collapsed${friendId}`, value => value === true)
