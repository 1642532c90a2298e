import {select} from '~/base/store'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {Friend} from '~/friends/records/friend'

/** The other members, as lists of friends show them. */
export const clanMates = select([KEY_OWN_CLAN, ownPlayerId], (own, id) =>
  own
    ?.acceptedMembersExceptId(id)
    .map(member => Friend.fromObject({...member, id: member.playerId, clanTag: own.clan.tag})),
)
