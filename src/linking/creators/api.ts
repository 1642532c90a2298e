import {core, maybe} from '~/base/http/requests'
import {text} from '~/base/record'
import {CreatorPledgeInfo} from '~/linking/creators/records'

export const creatorApi = {
  getOwnPledge: core.get('/creatorProgram/pledge', {}, maybe(CreatorPledgeInfo)),
  setPledge: core.put('/creatorProgram/pledge', {code: text}, CreatorPledgeInfo),
  removePledge: core.delete('/creatorProgram/pledge'),
}
