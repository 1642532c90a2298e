import {select} from '~/base/store'
import {acceptedClanMembers} from '~/clans/state/clan'

/** The members who can be mentioned, longest name first. */
export const pingablePlayers = select([acceptedClanMembers], members =>
  members.toSorted((a, b) => b.username.length - a.username.length || a.username.localeCompare(b.username)),
)
