/** The referral event: the server decides who may take part, and sends its texts. */
import {flag, list, number, one, or, record, text, time} from '~/base/record'
import {Friend} from '~/friends/records/friend'

export class OldPalsNewHowlsGlobalEventInfo extends record({
  dashboardIconName: text,
  promoImageName: text,
  title: or(text, ''),
  description: text,
  eligibilityRequirements: list(text),
  startDate: time,
  endDate: time,
  maxInvitationsPerPlayer: number,
  maxPlayTimeInHours: number,
}) {}

/** The event between the player and one friend. Every status but "INELIGIBLE" and "NOT_FRIENDS" counts as eligible. */
export class OldPalsNewHowlsFriendState extends record({
  status: text,
  canInvite: flag,
  canAccept: flag,
  hasInvited: flag,
  hasAccepted: flag,
  invitationId: text,
  ineligibilityReasons: list(text),
}) {}

export class OldPalsNewHowlsInvitation extends record({
  id: or(text, ''),
  friendId: text,
  inviter: one(Friend),
  creationTime: time,
}) {}
