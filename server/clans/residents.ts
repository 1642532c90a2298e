/** What residents do in their clans: the past that a clan begins with, and its life as the clock goes on. */
import {DAY, HOUR, MINUTE} from '~/base/durations'
import {iconOf} from '~/clans/records/icons'
import {iso} from '../core/profile.ts'
import {villagers} from '../core/villagers.ts'
import type {World} from '../world.ts'
import {Clan} from './clan.ts'
import {VETERAN_CLAN, type FIRST_CLANS} from './founders.ts'

export const STEP = 30 * MINUTE
/** The clans have lived this long when the world begins. */
export const LIVED_BEFORE = 8 * DAY

/**
 * Keep the length off multiples of 7. liveStep picks a line by step * 7, so with 21 lines it would
 * only ever reach 0, 7 and 14.
 */
const TALK = [
  'Good evening, all. Who is up for a round?',
  'I was the seer three times in a row. Nobody believed me once.',
  'Just won as the fool. I would like to thank the whole village.',
  'Remember to vote on the next quest!',
  'Never trust a quiet baker.',
  'The doctor saved me four nights running. I was the werewolf.',
  'Off to feed the geese, back in ten.',
  'That last game had two jailers and no sense.',
  'One more win and I reach the next level.',
  'Who keeps leaving roses at my door?',
  'Lynched on day one for saying hello. A new record.',
  'Tea is ready. Bring your own alibi.',
  'I have a theory about the miller.',
  'Well played last night, everybody.',
  'My talisman finally worked!',
  'The gunner shot me. We were on the same side. We will talk about this.',
  'Anybody for a custom game later?',
  'I only howled a little.',
]
/**
 * An undefined entry is a donation without a comment, here two in five.
 */
const THANKS = ['For the next quest!', 'Found it under the floorboards.', 'My winnings.', undefined, undefined]
const FLAIRS = ['Night owl', 'Tea master', 'Always sus', 'Quest hound', 'Bell ringer', undefined, undefined, undefined]
/**
 * The order decides: replyTo takes the first pattern that matches, so "Hello, who is up?" is
 * answered as a greeting and not as a question.
 */
const ANSWERS: readonly (readonly [about: RegExp, answers: readonly string[]])[] = [
  [/\b(hi|hello|hey)\b/i, ['Hello! Pull up a chair.', 'Hey, good to see you!']],
  [/\?\s*$/, ['Count me in.', 'Ask the medium.', 'I was wondering the same.']],
  [/@/, ['You called?', 'It was not me, whatever it was.']],
]

/**
 * Real players are left out, so nothing here speaks, plays or donates in their name.
 */
const residentsOf = (clan: Clan) => clan.members.filter(({playerId}) => villagers(clan.world).isResident(playerId))

/** Half an hour of a clan's life. A larger clan is livelier. */
export function liveStep(clan: Clan, step: number, time: number) {
  // Draws are asked for with a word, the clan's id and the step. Give a new kind of event a word
  // of its own.
  const {world, id} = clan
  const residents = residentsOf(clan)
  // Without residents, somebody() would have nobody to pick.
  if (!residents.length) return
  // Five residents give 0.1 + 0.2 = 0.3, and from 23 on the value stays at 1.
  const liveliness = Math.min(1, 0.1 + residents.length / 25)
  const happens = (what: string, rate: number) => world.chance(what, id, step) < rate * liveliness
  const somebody = (what: string) => world.pick(residents, what, 'who', id, step).playerId
  // Events are dated back from the end of the step, by 29 minutes at most for a chance between 0
  // and 1, so they stay within their own half hour.
  const at = time - Math.floor(world.chance('minute', id, step) * (STEP - MINUTE))

  // From 15 residents on, 1.5 * liveliness is above 1 (1.5 * 0.7 = 1.05), so somebody plays in
  // every step.
  if (happens('plays', 1.5)) clan.earn(somebody('plays'), 150 + Math.floor(world.chance('xp', id, step) * 600), at)
  if (happens('talks', 0.45)) clan.say({playerId: somebody('talks'), msg: TALK[(step * 7) % TALK.length]}, at)
  if (happens('donates', 0.3)) {
    const size = world.pick([1, 1, 2, 3, 5], 'size', id, step)
    const amount = world.chance('gems', id, step) < 0.2 ? {gems: size * 10} : {gold: size * 50}
    clan.book({type: 'DONATE', playerId: somebody('donates'), ...amount, comment: world.pick(THANKS, id, step)}, at)
  }
}

/** A resident's reply to a greeting, a question or a mention; whoever is mentioned replies. */
export function replyTo(clan: Clan, msg: string) {
  // Without a matching pattern there is no answer, and the function returns undefined; the same
  // goes for a clan without residents.
  const answers = ANSWERS.find(([about]) => about.test(msg))?.[1]
  const residents = residentsOf(clan)
  const mentioned = residents.find(({playerId}) => msg.includes(`@${clan.nameOf(playerId)}`))
  const author = mentioned ?? clan.world.pick(residents, 'replies', msg)
  return answers && author && {playerId: author.playerId, msg: clan.world.pick(answers, msg)}
}

/**
 * The order of members matters: the first is handed to the constructor and counts as there from
 * the start, and later places have joined later.
 */
export function foundFirstClan(world: World, founding: (typeof FIRST_CLANS)[number], index: number) {
  const {glyph, members, ...chosen} = founding
  const id = `clan-${index + 1}`
  const begin = world.now() - LIVED_BEFORE
  // Ten members make a clan 300 to 400 days old, in whole days.
  const age = Math.round(200 + members.length * 10 + world.chance('age', id) * 100) * DAY
  // The chosen settings are spread last, so a founding can override each default before them.
  const settings = {language: 'GB', minLevel: 0, icon: iconOf(glyph), ...chosen}
  const clan = new Clan(world, id, settings, members[0]!, begin - age)
  clan.ownedIcons.add(settings.icon)

  members.forEach((playerId, place) => {
    // Joining is spread evenly over the clan's age. With ten members and 300 days, place 0 joins
    // at the creation, place 5 after 150 days and place 9 after 270, so nobody has less than a
    // tenth of it behind them.
    const since = clan.creationTime + Math.floor((age * place) / members.length)
    const entry = clan.enter(playerId, 'ACCEPTED', {since})
    entry.coLeader = members.length >= 4 && (place === 1 || (place < 4 && members.length > 20))
    entry.flair = world.pick(FLAIRS, 'flair', playerId)
    entry.participateInClanQuests = place < 3 || world.chance('quests', playerId) < 0.85
    // Between 40 and 200 points for each day of membership: 100 days make 4,000 to 20,000.
    entry.xp = Math.floor(((begin - since) / DAY) * (40 + world.chance('keen', playerId) * 160))
    // The member's figure was set directly, so the clan's total has to be raised by hand to agree
    // with it.
    clan.xp += entry.xp
    clan.book({type: 'DONATE', playerId, gold: 100 * world.pick([2, 3, 5, 8], 'dowry', playerId)}, since)
    // The founder did not join an existing clan, so no such note is written.
    if (place > 0) clan.note({type: 'PLAYER_JOINED', playerId}, since)
  })
  clan.book({type: 'DONATE', playerId: clan.leaderId, gems: 60 * members.length}, begin - 5 * DAY)
  announce(clan, clan.leaderId, 'Welcome! Say hello in the chat, and vote on the next quest.', begin - 4 * DAY)
  // Only now, since furnish needs the second member in place.
  if (settings.tag === VETERAN_CLAN) furnish(clan, begin)
  return clan
}

/**
 * The author's name is looked up now and stored as text, so the author must be somebody whom the
 * clan can name.
 */
function announce(clan: Clan, authorId: string, content: string, time: number) {
  clan.announcements.push({id: clan.nextId(), author: clan.nameOf(authorId)!, content, timestamp: iso(time)})
}

/** Something in every list of the veteran's clan. */
function furnish(clan: Clan, begin: number) {
  const {world, leaderId} = clan
  const coLeaderId = clan.members[1]!.playerId
  // The last four residents. The cast promises that there are so many; with fewer, the later names
  // would be undefined.
  const [asking, askingToo, invited, barred] = villagers(world)
    .residents.slice(-4)
    .map(({id}) => id) as [string, string, string, string]

  clan.ownedIcons.add(iconOf('shield-halved'))
  // Dated a day before the icon is bought, so that the ledger shows the money arriving before it
  // is spent.
  clan.book({type: 'DONATE', playerId: leaderId, gold: 10_000, comment: 'For a proper badge.'}, begin - 3 * DAY)
  clan.book({type: 'CLAN_ICON', playerId: leaderId, gold: -2000}, begin - 2 * DAY)
  clan.say(
    {playerId: coLeaderId, msg: 'Clan games are on Fridays at eight. Bring a lantern.', isPinned: true},
    begin - HOUR,
  )
  clan.note({type: 'CO_LEADER_PROMOTED', playerId: leaderId, targetPlayerId: coLeaderId}, begin - 2 * DAY)
  clan.note(
    {type: 'PLAYER_KICKED', playerId: coLeaderId, targetPlayerId: barred, comment: 'Gave away the seer. Again.'},
    begin - DAY,
  )
  clan.note({type: 'BLACKLIST_ADDED', playerId: leaderId, targetPlayerId: barred}, begin)
  // The same time as the note above, so that the list and the log agree.
  clan.blacklist.set(barred, begin)
  announce(
    clan,
    coLeaderId,
    'A new quest starts this week.\nSwitch your participation on if you want the rewards!',
    world.now() - DAY,
  )

  const joinMessage = 'Join us, we have biscuits.'
  // Invitation and requests are dated from now, not from begin, so they are hours old when the
  // world opens instead of more than a week.
  clan.enter(invited, 'INVITED', {joinMessage, since: world.now() - 9 * HOUR})
  clan.note(
    {type: 'JOIN_REQUEST_SENT_BY_CLAN', playerId: coLeaderId, targetPlayerId: invited, comment: joinMessage},
    world.now() - 9 * HOUR,
  )
  const requests = [
    [asking, 'I play every evening and rarely bite.', 5 * HOUR],
    [askingToo, 'Bryony says you have the best tea.', HOUR],
  ] as const
  for (const [playerId, comment, ago] of requests) {
    clan.enter(playerId, 'JOIN_REQUESTED', {joinMessage: comment, since: world.now() - ago})
    clan.note({type: 'JOIN_REQUEST_SENT_BY_EXTERNAL_PLAYER', playerId, comment}, world.now() - ago)
  }
}
