/** What each rank may do. The app offers, and the local world allows, what this table says. */
const RANKS = ['visitor', 'member', 'coLeader', 'leader'] as const
/** Invited players and those who have asked to join are visitors. */
export type ClanRank = (typeof RANKS)[number]

const LEADER = ['leader'] as const
const LEADERS = ['leader', 'coLeader'] as const
const MEMBERS = ['leader', 'coLeader', 'member'] as const

const RIGHTS = {
  /** Chat, ledger, announcements, quests, blacklist, log and the members' figures. */
  read: MEMBERS,
  chat: MEMBERS,
  donate: MEMBERS,
  vote: MEMBERS,
  leave: ['coLeader', 'member'],
  resignAsCoLeader: ['coLeader'],
  invite: LEADERS,
  answerRequests: LEADERS,
  kick: LEADERS,
  editFlair: LEADERS,
  /** For others; everybody sets their own. */
  setQuestParticipation: LEADERS,
  /** Claim, shuffle, cancel, skip the wait, claim time. */
  manageQuests: LEADERS,
  announce: LEADERS,
  pin: LEADERS,
  editBlacklist: LEADERS,
  readOlderLedger: LEADERS,
  /** Everybody deletes their own. */
  deleteAnyMessage: LEADER,
  changeCoLeader: LEADER,
  changeLeader: LEADER,
  edit: LEADER,
  delete: LEADER,
  claimIcon: LEADER,
  manageBots: LEADER,
} as const satisfies Record<string, readonly ClanRank[]>
export type ClanAction = keyof typeof RIGHTS

export const may = (rank: ClanRank, action: ClanAction) => (RIGHTS[action] as readonly ClanRank[]).includes(rank)

const ALLOWED_AMONG_EQUALS: readonly ClanAction[] = ['editFlair', 'setQuestParticipation']

/** For an action aimed at a member: nobody acts on a higher rank, and only harmless things are done among equals. */
export function mayActOn(rank: ClanRank, action: ClanAction, target: ClanRank) {
  const lead = RANKS.indexOf(rank) - RANKS.indexOf(target)
  if (!may(rank, action) || target === 'visitor') return false
  return lead > 0 || (lead === 0 && ALLOWED_AMONG_EQUALS.includes(action))
}
