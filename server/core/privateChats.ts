/** Private messages between two players. Residents answer after a moment, if they are here. */
import {HOUR, MINUTE} from '~/base/durations'
import {any, or, text, time} from '~/base/record'
import {Refusal} from '../auth/refusal.ts'
import {checked, required, valueIn} from '../body.ts'
import {push} from '../push.ts'
import {perWorld, type World, type WorldRoute} from '../world.ts'
import {isBlockedBy} from './blockedPlayers.ts'
import {signedIn} from './signedIn.ts'
import {friendships} from './friendships.ts'
import {iso} from './profile.ts'
import {forVeteran} from './veteran.ts'
import {villagers} from './villagers.ts'

/**
 * The part of a message that the app gets to see. Delivery details stay in `Sent`.
 */
interface Line {
  /** Absent for an emoji. */
  readonly msg?: string | undefined
  readonly emojiId?: string
  /**
   * May be the sender's own timestamp, and `remove` finds a message by it. When a message becomes
   * visible depends on `due` instead.
   */
  readonly date: string
  readonly authorId: string
}
/** Messages are held until they are due. */
interface Sent {
  readonly line: Line
  readonly to: string
  /**
   * Milliseconds on the world's clock. Until then the letter is stored but hidden from both
   * players.
   */
  readonly due: number
  /**
   * Set by `newFor` once the addressee has fetched the line. `between` ignores it.
   */
  delivered?: boolean
}

/**
 * The first pattern that matches wins, so the order counts: "Hi, want to play?" gets a greeting,
 * not an answer about a game. The question mark stands last to catch only questions that no topic
 * above has claimed.
 */
const ANSWERS: readonly (readonly [about: RegExp, answers: readonly string[]])[] = [
  [/\b(hi|hello|hey|moin)\b/i, ['Hello there! Slept well?', 'Hey! Good to see you.', 'Hello, neighbour!']],
  [
    /\b(play|game|round|join)\b/i,
    [
      'Sure, one round before supper. Open a game and call me!',
      'I am in. But please not the seer again.',
      'Give me a minute, then yes!',
    ],
  ],
  [
    /\b(wolf|werewol|suspicious)/i,
    [
      'Me? I was baking bread all night.',
      'I have my eye on the quiet one.',
      'That is exactly what a werewolf would ask.',
    ],
  ],
  [/\b(thank|thx)/i, ['Any time!', 'You are welcome.']],
  [/\?\s*$/, ['Hm, let me sleep on it.', 'Ask the medium.', 'I think so. Do you?']],
]
/**
 * Also the reply to an emoji without text, which is tested as an empty string and matches no
 * pattern.
 */
const OTHERWISE = [
  'Ha! Tell me more.',
  'The raven told me the same.',
  'See you at the well.',
  'I will remember that tonight.',
]
/**
 * In UTF-16 units, as `length` counts them: 500 pass, 501 are refused.
 */
const LONGEST = 500

/**
 * Keeps the letters of all players in one list. New messages enter through `post`, which also
 * arranges the notification, while `recall` adds old ones silently. Both readers go through
 * `arrived`, so a resident's answer can be stored at once and still show up only after its pause.
 */
class PrivateChats {
  private letters: Sent[] = []
  constructor(private readonly world: World) {}

  private arrived() {
    return this.letters.filter(({due}) => due <= this.world.now())
  }
  /**
   * Covers both directions and leaves `delivered` alone, so opening a conversation does not use up
   * what `newFor` has yet to hand out. Lines come in the order they were stored; nothing sorts
   * them by date.
   */
  between(a: string, b: string): readonly Line[] {
    return this.arrived()
      .filter(({line: {authorId}, to}) => (authorId === a && to === b) || (authorId === b && to === a))
      .map(({line}) => line)
  }
  /** Each message once. */
  newFor(id: string): readonly Line[] {
    // `filter` makes a new array, so marking the letters afterwards does not empty the result.
    // Letters that are not yet due stay unmarked for a later call.
    const letters = this.arrived().filter(({to, delivered}) => to === id && !delivered)
    for (const letter of letters) letter.delivered = true
    return letters.map(({line}) => line)
  }
  private post(letter: Sent) {
    this.letters.push(letter)
    this.announceWhenDue(letter)
  }
  /**
   * Calls itself through a timer until the letter is due, then pushes once. The timer is
   * unreferenced, so a waiting answer does not keep the process from exiting.
   */
  private announceWhenDue(letter: Sent) {
    const {world} = this
    const {line, to, due} = letter
    // Checks again when the timer fires: it may be a moment ahead of the world's clock.
    if (due > world.now()) return void setTimeout(() => this.announceWhenDue(letter), due - world.now()).unref()
    // An author who cannot be found leaves the title empty; the notification still goes out.
    const title = villagers(world).find(line.authorId)?.profile.username ?? ''
    push(
      world,
      to,
      {action: 'private-chat-message', friendId: line.authorId},
      {title, body: line.msg ?? 'Sent you an emoji'},
    )
  }
  /**
   * The message itself is due at once. An answer follows only if the friend is a resident, has a
   * `lastOnline` that is not in the past, and draws at least 0.2, so a resident who is here may
   * still stay silent.
   */
  send(line: Line, to: string) {
    const {world} = this
    const now = world.now()
    const friend = villagers(world).find(to)
    this.post({line, to, due: now})
    if (
      !friend?.isResident ||
      Date.parse(friend.profile.lastOnline) < now ||
      world.chance('answers', to, line.date) < 0.2
    )
      return
    // Takes the whole message as the topic, and the fallback list if no pattern fits.
    const answers = ANSWERS.find(([about]) => about.test(line.msg ?? ''))?.[1] ?? OTHERWISE
    // A chance of 0.5 makes a pause of 4000 + 4500 = 8500 ms; a fast world waits 300 ms.
    const due = now + (world.fast ? 300 : 4000 + 9000 * world.chance('pause', line.date))
    // Uses `post`, not `send`: an answer sent through `send` could draw an answer of its own.
    this.post({
      line: {authorId: to, msg: world.pick(answers, to, line.date), date: iso(due)},
      to: line.authorId,
      due,
    })
  }
  /** A line from before the world began. */
  recall(authorId: string, to: string, msg: string, agoMs: number, delivered: boolean) {
    // Lies in the past, so the line is visible at once. It is pushed straight onto the list
    // because `post` would notify the player of an old message.
    const due = this.world.now() - agoMs
    this.letters.push({line: {authorId, msg, date: iso(due)}, to, due, delivered})
  }
  /**
   * Letters have no id, so author, addressee, date and text together identify one, and all that
   * match are dropped. For an emoji `msg` is undefined on both sides, which compares as equal.
   */
  remove(author: string, friend: string, {date, msg}: Partial<Line>) {
    this.letters = this.letters.filter(
      ({line, to}) => !(to === friend && line.authorId === author && line.date === date && line.msg === msg),
    )
  }
}
const chats = perWorld(world => new PrivateChats(world))

export const privateChatRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {'/privateChat': ({id}, {world}) => chats(world).newFor(id)},
  POST: {
    '/privateChat'({id}, {world, body}) {
      const {targetId, msg, emojiId, date} = checked(body, {
        targetId: required(text),
        msg: text,
        emojiId: text,
        date: or(time, ''),
      })
      // The checks run from the player's existence to blocking, then to the friend's settings, and
      // only then to the text. Nothing is stored until all have passed.
      const friend = villagers(world).find(targetId)
      if (!friend) throw new Refusal(404, 'There is no such player')
      if (isBlockedBy(world, new Set([friend.id]), id)) throw new Refusal(403, 'This player has blocked you')
      if (!friendships(world).mayReach(id, friend, 'allowFriendRequestMessages'))
        throw new Refusal(403, 'Player has friend request message disabled')
      // Blank text is accepted only next to an emoji, which may also be sent alone.
      if ((msg ?? '').length > LONGEST || (!msg?.trim() && !emojiId))
        throw new Refusal(400, 'The message is empty or too long')
      // A readable date from the app is kept as it came, so that a later deletion can name the
      // same one. A missing date reads as '' and is replaced by the world's time.
      chats(world).send(
        {authorId: id, msg, emojiId, date: Number.isNaN(Date.parse(date)) ? iso(world.now()) : date},
        friend.id,
      )
      // Returns what is waiting for the sender, from any friend. The message just sent is not in
      // it, being addressed to the friend.
      return chats(world).newFor(id)
    },
    '/privateChat/{friendId}': ({id}, {world, params}) => chats(world).between(id, params.friendId!),
    '/privateChat/{friendId}/delete'({id}, {world, params, body}) {
      const message = checked(valueIn(body, 'message', any()), {authorId: text, msg: text, date: time})
      // `remove` is given the id of the signed-in player, never the author named in the body.
      if (message.authorId !== id) throw new Refusal(403, 'Only own messages can be deleted')
      chats(world).remove(id, params.friendId!, message)
    },
  },
})

// Needs at least one neighbour. The talk is listed from oldest to newest because `between` keeps
// the stored order.
forVeteran((world, {id}) => {
  const friendId = villagers(world).neighbours[0]!.id
  const talk = [
    [friendId, 'You knew I was the werewolf from the first night, did you not?', 26 * HOUR],
    [id, 'You voted for the doctor. Twice.', 25 * HOUR],
    [id, 'And then you howled in the chat.', 25 * HOUR - MINUTE],
    [friendId, 'That was a sneeze!', 24 * HOUR],
  ] as const
  for (const [author, msg, ago] of talk) chats(world).recall(author, author === id ? friendId : id, msg, ago, true)
  // Left undelivered, unlike the talk above, so the first fetch of new messages brings it.
  chats(world).recall(friendId, id, 'A rematch tonight? I promise to be a villager.', 20 * MINUTE, false)
})
