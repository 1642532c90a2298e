import {select} from '~/base/store'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {ownId} from '~/core/state/ownPlayer'
import {Friend} from '~/friends/records/friend'

/** The other members, as lists of friends show them. */
export const clanMates = select([KEY_OWN_CLAN, ownId], (own, id) =>
  own
    ?.acceptedMembersExceptId(id)
    .map(member => Friend.fromObject({...member, id: member.playerId, clanTag: own.clan.tag})),
)
