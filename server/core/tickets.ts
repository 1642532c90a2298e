/** Support tickets and their chats. The guardian replies a few seconds after the player. */
import {DAY, MINUTE} from '~/base/durations'
import {flag, oneOf, text} from '~/base/record'
import type {TicketAnswers} from '~/support/tickets/records'
import {Refusal} from '../auth/refusal.ts'
import {checked, required, valueIn} from '../body.ts'
import {push} from '../push.ts'
import {isInsult} from '../games/engine/insults.ts'
import {perWorld, type World} from '../world.ts'
import {activeBan, banTimeLeft} from './bans.ts'
import {DISMISSAL, firstAnswer, GUARDIAN, passVerdict, type Reply} from './guardian.ts'
import {iso} from './profile.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'
import {villagers, type Villager} from './villagers.ts'

/**
 * Keeps each world's tickets in one list, newest first, and plays the guardian's side of the chat.
 * Opening a ticket makes its first answer due; what the player writes after that answer makes the
 * verdict due, and the verdict closes the ticket. A due reply is written by a timer or by the next
 * read, whichever comes first. Routes therefore reach tickets through ticketsOf, which brings them
 * up to date before their status is judged.
 */
const FORM_VERSION = 1
const REPLY_AFTER_MS = 4000
const PAUSE_BETWEEN_TICKETS = 5 * MINUTE
const MAX_MESSAGE_LENGTH = 2000
/** An appeal needs no level. */
const MIN_LEVEL_FOR_REPORTS = 2
const BLOCKLISTED_FOR = 7 * DAY
/** Bans for leaving games end by themselves, and fraud is not the guardians' matter. */
const FINAL_BANS = ['LOBBY_EXIT', 'SUICIDE', 'SUICIDE_NOT_REDUCIBLE', 'PURCHASE_FRAUD']

interface Form extends TicketAnswers {
  readonly reason: string
}
interface Message extends Reply {
  readonly creationTime: string
  readonly msgAuthorGuardianUsername?: string
}

class Ticket {
  /** Newest first. */
  readonly messages: Message[] = []
  /** Set when the player has insulted the guardian in this ticket. */
  blocklistedUntil = 0
  private closureTime: string | undefined
  private replyDueAt: number | undefined

  /**
   * The username is taken when the ticket is opened, so the summary keeps it even if the player is
   * renamed later.
   */
  constructor(
    private readonly world: World,
    readonly id: string,
    readonly player: Villager,
    private readonly form: Form,
    readonly createdAt: number,
    private readonly playerOriginalUsername = player.profile.username,
  ) {
    // The details of a report come before those of an appeal. Parts that are missing or empty are
    // dropped, and the rest are joined by a blank line.
    const details = [form.reportDetails ?? form.appealDetails, form.questions].filter(Boolean).join('\n\n')
    this.write(details, createdAt)
  }

  get status() {
    return this.closureTime ? 'CLOSED' : 'OPEN'
  }
  get summary() {
    const {id, status, closureTime, playerOriginalUsername} = this
    return {
      id,
      playerId: this.player.id,
      playerOriginalUsername,
      status,
      creationTime: iso(this.createdAt),
      closureTime,
      closingGuardianUsername: closureTime && GUARDIAN,
      ...this.form,
    }
  }

  /**
   * Empty content adds no message but still makes a reply due, so a ticket opened without details
   * gets its first answer too. While a reply is pending, further messages join the chat without
   * postponing it.
   */
  write(content: string, time = this.world.now()) {
    if (content) this.messages.unshift({content, creationTime: iso(time)})
    if (this.replyDueAt !== undefined) return
    this.replyDueAt = time + REPLY_AFTER_MS
    // A backdated message is due already and gets no timer: the caller or the next read must call
    // replyIfDue.
    if (this.replyDueAt <= this.world.now()) return
    // The timer may fire a moment ahead of the world's clock.
    setTimeout(() => this.replyIfDue(), REPLY_AFTER_MS + 50).unref()
  }

  /** Also called before every read, so that moving the world's clock brings the reply. */
  replyIfDue() {
    const {world, player, form, replyDueAt} = this
    // The timer and the reads both come here. Clearing the due time before answering lets only the
    // first of them write the reply.
    if (replyDueAt === undefined || replyDueAt > world.now()) return
    this.replyDueAt = undefined
    // A guardian's message already in the chat means that the first answer was given, so this
    // reply is the verdict.
    const isVerdict = this.messages.some(message => message.msgAuthorGuardianUsername)
    const reply = isVerdict ? this.verdict(replyDueAt) : firstAnswer(world, player, form)
    // The reply carries the time it was due, not the time of the read that brought it.
    this.messages.unshift({...reply, creationTime: iso(replyDueAt), msgAuthorGuardianUsername: GUARDIAN})
    if (isVerdict) this.closureTime = iso(replyDueAt)
    const action = isVerdict ? 'guardian-ticket-closed' : 'guardian-ticket-new-chat-message'
    // A reply found a day or more late, such as those in the veteran's old ticket, is written
    // without a push.
    const isNews = world.now() - replyDueAt < DAY
    if (isNews) push(world, player.id, {action, ticketId: this.id}, {title: GUARDIAN, body: reply.content})
  }

  /** Only the player's replies count as insults: the form may quote somebody else's. */
  private verdict(time: number) {
    const firstAnswerIndex = this.messages.findIndex(message => message.msgAuthorGuardianUsername)
    // With the newest first, everything before the guardian's message was written after it. In
    // [reply 2, reply 1, answer, form] the index is 2, and the slice holds the two replies.
    const replies = this.messages.slice(0, firstAnswerIndex)
    // One message must both be an insult and contain "you" as a whole word; "your" alone does not
    // match.
    const insultsGuardian = replies.some(({content}) => isInsult(content) && /\byou\b/i.test(content))
    if (!insultsGuardian) return passVerdict(this.world, this.player, this.form)
    // A dismissal skips passVerdict, so the matter of the ticket is not decided. The seven days
    // count from when the reply was due.
    this.blocklistedUntil = time + BLOCKLISTED_FOR
    return DISMISSAL
  }
}

const allTickets = perWorld((): Ticket[] => [])

/** Newest first. */
function ticketsOf(world: World, player: Villager) {
  const tickets = allTickets(world).filter(ticket => ticket.player.id === player.id)
  for (const ticket of tickets) ticket.replyIfDue()
  return tickets
}
function ownTicket(world: World, player: Villager, ticketId: string | undefined) {
  // Only the player's own tickets are searched, so another player's ticket id gets the same 404 as
  // an unknown one.
  const ticket = ticketsOf(world, player).find(({id}) => id === ticketId)
  if (!ticket) throw new Refusal(404, 'There is no such ticket')
  return ticket
}
function addTicket(world: World, player: Villager, form: Form, createdAt = world.now()) {
  // The id counts all tickets of the world, not the player's. It stays unique because tickets are
  // not removed from the list.
  const ticket = new Ticket(world, `ticket-${allTickets(world).length + 1}`, player, form, createdAt)
  allTickets(world).unshift(ticket)
  return ticket
}

function checkAppeal(world: World, player: Villager) {
  if (!banTimeLeft(world, player)) throw new Refusal(409, 'cannot-appeal-player-is-not-banned')
  if (FINAL_BANS.includes(String(player.profile.banReason))) throw new Refusal(409, 'appeal-not-possible')
  if (activeBan(world, player)?.isAppealed) throw new Refusal(409, 'already-created-ticket-for-this-ban')
}
function checkReport(world: World, player: Villager, {reportedPlayerUsername}: Form) {
  if (banTimeLeft(world, player)) throw new Refusal(409, 'can-only-appeal-player-is-banned')
  if (Number(player.profile.level) < MIN_LEVEL_FOR_REPORTS)
    throw new Refusal(403, 'level-too-low', {minLevel: MIN_LEVEL_FOR_REPORTS})
  // A report may name nobody, as one made through '/tickets' does, since that route passes only
  // the reason.
  if (!reportedPlayerUsername) return
  const reported = villagers(world).named(reportedPlayerUsername)
  if (!reported) throw new Refusal(404, 'player-does-not-exist')
  // Names are matched without regard to case, so writing one's own name in other letters is caught
  // as well.
  if (reported === player) throw new Refusal(409, 'cannot-report-yourself')
}

function createTicket(world: World, player: Villager, input: unknown) {
  const form = checked(input, {
    reason: required(oneOf(['REPORT', 'APPEAL'])),
    reportReason: text,
    reportedInGame: flag,
    reportDetails: text,
    reportedPlayerUsername: text,
    appealReason: oneOf(['UNBAN', 'BAN_REDUCTION', 'SEE_PROOFS']),
    appealDetails: text,
    questions: text,
  })
  // ticketsOf brings due replies first, so a ticket whose verdict has just fallen due counts as
  // closed here.
  const [last] = ticketsOf(world, player)
  if (last?.status === 'OPEN') throw new Refusal(409, 'already-have-open-ticket')
  if (last && last.blocklistedUntil > world.now())
    throw new Refusal(403, 'player-is-blocklisted', {blocklistEndDate: iso(last.blocklistedUntil)})
  if (form.reason === 'APPEAL') checkAppeal(world, player)
  else checkReport(world, player, form)
  // The pause counts from the opening of the last ticket, not from its closing. Opened 3.5 minutes
  // ago, it leaves 1.5 minutes to wait, which is reported as 2.
  const wait = last ? last.createdAt + PAUSE_BETWEEN_TICKETS - world.now() : 0
  if (wait > 0) {
    const data = {countMinutesBeforeCanCreateTicket: Math.ceil(wait / MINUTE)}
    throw new Refusal(409, 'ticket-created-too-soon-after-previous-one', data)
  }
  const ban = activeBan(world, player)
  // This is the mark checkAppeal looks for. It is set after all checks, so a refused request does
  // not use up the appeal.
  if (ban) ban.isAppealed = true
  return addTicket(world, player, form).summary
}

forVeteran((world, veteran) => {
  const createdAt = world.now() - 12 * DAY
  const reportDetails = 'Somebody claimed to be a guardian and asked for my password.'
  const ticket = addTicket(
    world,
    veteran,
    {reason: 'REPORT', reportReason: 'STAFF_IMPERSONATION', reportDetails},
    createdAt,
  )
  // The first answer has to be in the chat before the player's next message. Otherwise that
  // message would only join the pending reply, and the last call would bring the first answer
  // instead of the verdict that closes the ticket.
  ticket.replyIfDue()
  ticket.write('Last night, in the lobby of a quick game. I did not tell them, of course.', createdAt + 20 * MINUTE)
  ticket.replyIfDue()
})

export const ticketRoutes = signedIn('/core/guardianTickets', {
  GET: {
    '/formVersion': () => FORM_VERSION,
    '/tickets': (me, {world, query}) =>
      ticketsOf(world, me)
        .filter(({id, status}) => id === (query.get('ticketId') ?? id) && status === (query.get('status') ?? status))
        .map(ticket => ticket.summary),
    '/ticketMessages/{ticketId}': (me, {world, params}) => ownTicket(world, me, params.ticketId).messages,
    '/autobanInfo'(me, {world}) {
      const messages = activeBan(world, me)?.lines
      return messages && {reason: 'Insults in the chat', messages}
    },
    '/preselectedMessages': (me, {world}) => activeBan(world, me)?.proofs,
  },
  POST: {
    '/tickets': (me, {world, query}) => createTicket(world, me, {reason: query.get('reason')}),
    '/ticketWithForm': (me, {world, body}) => createTicket(world, me, body),
    '/ticketMessages/{ticketId}'(me, {world, params, body}) {
      const ticket = ownTicket(world, me, params.ticketId)
      const content = valueIn(body, 'content', text).trim()
      // The length is measured after trimming: spaces alone are refused, and exactly 2000
      // characters still pass.
      if (!content || content.length > MAX_MESSAGE_LENGTH) throw new Refusal(400, 'content is not valid')
      // ownTicket may have written the verdict a moment ago, so a message that arrives after its
      // due time is refused here.
      if (ticket.status === 'CLOSED') throw new Refusal(409, 'The ticket is closed')
      ticket.write(content)
      return ticket.messages
    },
  },
})
