import {flag, list, one, or, record, text, time} from '~/base/record'
import {delivery} from '~/core/records/delivery'

export type TicketReason = 'REPORT' | 'APPEAL'

/** A letter to the support team, whose members are called guardians. */
export class GuardianTicket extends record({
  id: or(text, ''),
  playerId: text,
  playerOriginalUsername: text,
  status: text,
  creationTime: time,
  closureTime: time,
  closingGuardianUsername: text,
  reason: text,
  reportReason: text,
  reportedInGame: flag,
  reportedPlayerUsername: text,
  reportDetails: text,
  appealReason: text,
  appealDetails: text,
  questions: text,
}) {
  get isOpen() {
    return this.status === 'OPEN'
  }
  get isClosed() {
    return this.status === 'CLOSED'
  }
  get isAppeal() {
    return this.reason === 'APPEAL'
  }
}

export class GuardianTicketChatMessage extends record({
  content: text,
  creationTime: time,
  /** Absent on the player's own messages. */
  msgAuthorGuardianUsername: text,
  /** Untrusted: only `HtmlView` may show it. */
  gameLogsChatHTML: text,
  /** Only of an own message that is on its way. */
  delivery,
}) {}

class AutobanMessage extends record({message: text, timestamp: time}) {}

/** Why the player was banned automatically, and the chat lines that caused it. */
export class AutobanInfo extends record({reason: text, messages: or(list(one(AutobanMessage)), [])}) {}

/** What the form adds to a ticket. */
export interface TicketAnswers {
  readonly reportReason?: string
  readonly reportedInGame?: boolean
  readonly reportDetails?: string
  readonly reportedPlayerUsername?: string
  readonly appealReason?: string
  readonly appealDetails?: string
  readonly questions?: string
}
