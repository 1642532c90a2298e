import type {Operation} from '~/base/store'

/** As in `privateChat.ts`, whose code is not part of the first scripts. */
export const loadNewPrivateMessages = (): Operation<Promise<boolean>> => async dispatch =>
  dispatch((await import('~/friends/operations/privateChat')).loadNewPrivateMessages())
