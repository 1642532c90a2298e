/** Friends, requests and private chats. */
export const friends = {} as const
