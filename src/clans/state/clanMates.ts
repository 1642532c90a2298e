import {select} from '~/base/store'
import {clanSelectors} from '~/clans/state/clan'
import {ownId} from '~/core/state/ownPlayer'
import {Friend} from '~/friends/records/friend'

/** The other members, as lists of friends show them. */
export const clanMates = select([clanSelectors.ownClan, ownId], (own, id) =>
  own
    ?.acceptedMembersExceptId(id)
    .map(member => Friend.fromObject({...member, id: member.playerId, clanTag: own.clan.tag})),
)
