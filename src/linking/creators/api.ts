/*
 * Reads, sets and removes the pledge at one path; reading and setting may both be answered without
 * a pledge.
 */
import {core, orNothing} from '~/base/http/requests'
import {text} from '~/base/record'
import {CreatorPledgeInfo} from '~/linking/creators/records'

export const creatorApi = {
  getOwnPledge: core.get('/creatorProgram/pledge', {}, orNothing(CreatorPledgeInfo)),
  setPledge: core.put('/creatorProgram/pledge', {code: text}, orNothing(CreatorPledgeInfo)),
  removePledge: core.delete('/creatorProgram/pledge'),
}
