/** How far the start-up has come, and what ended it. */
import {slice} from '~/base/store'

const splash = slice('splash-screen', {ofDevice: true})
/**
 * The type `Step` below is read off this list, so a step added or renamed here changes what
 * `KEY_LOADING_STATE` accepts, and the compiler finds the places that still use an old name.
 */
const STEPS = [
  'LOADING_SOUND',
  'LOADING_FRIEND_REFERRAL',
  'LOADING_OUTFITS',
  'LOADING_INVENTORY',
  'LOADING_NOTIFICATIONS',
] as const
export type Step = (typeof STEPS)[number]

export const KEY_LOADING_STATE = splash.key<Step>('loading-state')
export const KEY_START_ERROR = splash.key<unknown>('error')
export const loadingStateSet = splash.sets('SET_LOADING_STATE', {loadingState: KEY_LOADING_STATE})
export const startErrorSet = splash.sets('SET_ERROR', {error: KEY_START_ERROR})
