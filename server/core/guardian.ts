/** What the guardian says and decides: an answer to each new ticket, and a verdict once the player has replied. */
import type {TicketAnswers} from '~/support/tickets/records'
import type {World} from '../world.ts'
import {activeBan, banTimeLeft, setBanTimeLeft} from './bans.ts'
import {lastWordsOf} from './gameLogs.ts'
import {villagers, type Villager} from './villagers.ts'

export const GUARDIAN = 'Isolde'

export interface Reply {
  readonly content: string
  readonly gameLogsChatHTML?: string | undefined
}
interface Case extends TicketAnswers {
  readonly reason: string
}

export function firstAnswer(world: World, player: Villager, {reason, reportedPlayerUsername}: Case): Reply {
  const greeting = `Hello ${player.profile.username}, thank you for writing.`
  if (reason === 'APPEAL') {
    // No ban, a ban without proofs and an empty list of proofs all end up falsy, so the player is
    // told of notes instead and no empty log is announced.
    const proofs = activeBan(world, player)?.proofs?.join('')
    const evidence = proofs ? 'Below is what led to your ban.' : 'I have read the notes on your ban.'
    return {content: `${greeting} ${evidence} What will you do differently?`, gameLogsChatHTML: proofs}
  }
  // A ticket without a name, a name that nobody has, and a player with no last words to show all
  // lead to the same open question about time and place.
  const reported = reportedPlayerUsername ? villagers(world).named(reportedPlayerUsername) : undefined
  const lastWords = reported && lastWordsOf(world, player.id, reported)
  if (!lastWords) return {content: `${greeting} When and where did it happen? Every detail helps.`}
  return {
    content: `${greeting} This is what ${reported.profile.username} said in your last game together. Is that what you mean?`,
    gameLogsChatHTML: lastWords,
  }
}

/**
 * Holds the words alone; sending it does not itself close tickets to anyone.
 */
export const DISMISSAL: Reply = {content: 'I will not be spoken to like that. We take no tickets from you for a week.'}

/** Also changes the ban. */
export function passVerdict(world: World, player: Villager, {reason, appealReason}: Case): Reply {
  // Only an appeal can touch a ban, so every other reason leaves before the ban is read.
  if (reason !== 'APPEAL')
    return {content: 'Thank you, that is all I need. I will take it from here; what comes of it stays confidential.'}
  const timeLeft = banTimeLeft(world, player)
  if (!timeLeft) return {content: 'Your ban has run out meanwhile. Welcome back!'}
  if (appealReason === 'SEE_PROOFS') return {content: 'Thank you. The ban stays as it is, and ends by itself.'}
  if (appealReason === 'BAN_REDUCTION') {
    // Rounds up, so 7 becomes 4 and 1 stays 1: halving by itself never brings a running ban down
    // to zero.
    setBanTimeLeft(world, player, Math.ceil(timeLeft / 2))
    return {content: 'That sounds fair. I have halved what was left of your ban.'}
  }
  // Zero time left is how a ban is lifted. Appeals with neither of the two reasons above arrive
  // here.
  setBanTimeLeft(world, player, 0)
  return {content: 'I will take your word for it. Your ban is lifted: welcome back!'}
}
