import {select} from '~/base/store'
import {clanSelectors} from '~/clans/state/clan'

/** The members who can be mentioned, longest name first. */
export const pingablePlayers = select([clanSelectors.acceptedMembers], members =>
  members.toSorted((a, b) => b.username.length - a.username.length || a.username.localeCompare(b.username)),
)
