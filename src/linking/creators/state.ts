/*
 * Keeps the player's pledge, undefined before the first load and when there is none.
 */
import {slice} from '~/base/store'
import type {CreatorPledgeInfo} from '~/linking/creators/records'

const creatorProgram = slice('creator-program')
export const KEY_OWN_PLEDGE = creatorProgram.key<CreatorPledgeInfo | undefined>('own-pledge')
export const ownPledgeSet = creatorProgram.sets('SET_OWN_PLEDGE', {pledge: KEY_OWN_PLEDGE})
