/** Roles that change the village's vote or its verdict. */
import type {Bot, Hearing} from '../../bots/bot.ts'
import {attacking, best, mostSuspect} from '../../bots/habits.ts'
import {hangman, solvingPuzzles} from '../../minigames/hangman.ts'
import {assassin} from '../assassin.ts'
import {gentlewolf} from '../gentlewolf.ts'
import {ghostWolf} from '../ghostWolf.ts'
import type {Group} from '../group.ts'
import {flowerChild, guardianWolf} from '../lynchProtectors.ts'
import {resolutionist} from '../resolutionist.ts'
import {stormWolf} from '../stormWolf.ts'
import {swampWolf} from '../swampWolf.ts'
import {wolffluencer} from '../wolffluencer.ts'

/** Runs once most votes are in, also for a dead bot and in a run-off. */
const lateInVoting = (run: (bot: Bot) => unknown): Hearing => ({
  'game-state-update'(bot, {gamePhase, gameStatus}) {
    // The delay is a share of the configured duration: a voting of 30,000 ms gives 15,600 ms. A
    // further update within the same voting would plan another run, so `run` has to cope with
    // being called again.
    if (gameStatus === 'running' && gamePhase === 'day-voting')
      bot.after(bot.around.settings.dayVotingDurationInMs * 0.52, () => run(bot))
  },
})
/**
 * Returns what the command returns, which lets a caller go on to another target after a refusal.
 */
const voteFor = (bot: Bot, targetPlayerId: string | undefined) =>
  bot.act('game-vote', {voting: 'day-village', targetPlayerId})
/**
 * Votes weigh ten times as much as suspicion. Three votes with suspicion 2 score 3.2 and beat two
 * votes with suspicion 9, which score 2.9, so suspicion mainly decides between equal counts.
 */
const leadingStranger = (bot: Bot) => best(bot.strangers, ({id, suspicion}) => bot.mind.votesFor(id) + suspicion / 10)

/** Of the bot and its known teammates, the one with the most votes, if anybody has voted for one. */
function accusedFriendId(bot: Bot) {
  // The bot comes first in the list and the sort is stable, so with equal votes it prefers itself
  // to a teammate. If none of them has a vote, the result is undefined.
  const friendIds = [bot.id, ...bot.others.filter(({id}) => bot.mates.has(id)).map(({id}) => id)]
  const accused = friendIds.filter(id => bot.mind.votesFor(id) > 0)
  return accused.sort((a, b) => bot.mind.votesFor(b) - bot.mind.votesFor(a))[0]
}
/**
 * The choice waits for the voting, when there are votes to go by. Without an accused friend the
 * bot protects itself, which costs nothing unless it saves, as the protection is spent only then.
 */
const savingFriends = (command: 'flower-child-protect' | 'guardian-wolf-protect') => ({
  day() {},
  voting: (bot: Bot) => bot.act(command, {playerId: accusedFriendId(bot) ?? bot.id}),
})

/**
 * A living assassin that has already voted does nothing more. Otherwise it goes through the others
 * in random order until a vote is accepted. A dead one names a random player in the vote of the
 * dead, or does nothing if there is nobody to name.
 */
function voteAsAssassin(bot: Bot) {
  const rivals = bot.random.shuffle(bot.others)
  if (!bot.isAlive) return rivals[0] && bot.act('game-vote-of-the-dead', {targetPlayerId: rivals[0].id})
  // Votes against the immune are refused.
  return !bot.mind.lastVotes()[bot.id]?.length && rivals.some(({id}) => voteFor(bot, id))
}

/**
 * The assassin's `hears` is merged from two objects. A key present in both would be taken from
 * `solvingPuzzles` and would silence the late vote, so their event names must differ.
 */
export const voteChangers: Group = {
  roles: [
    flowerChild,
    guardianWolf,
    resolutionist,
    gentlewolf,
    wolffluencer,
    stormWolf,
    swampWolf,
    ghostWolf,
    assassin,
  ],
  rules: [hangman],
  habits: {
    'flower-child': savingFriends('flower-child-protect'),
    'guardian-wolf': savingFriends('guardian-wolf-protect'),
    gentlewolf: {
      day() {},
      voting(bot) {
        const playerId = accusedFriendId(bot)
        // Rescuing a friend comes before harming a stranger. Without an accused friend the bot
        // holds back on the first day and from day 2 adds a vote against the leading stranger.
        if (playerId) bot.act('gentlewolf-select', {playerId, increase: false})
        else if (bot.day > 1) bot.act('gentlewolf-select', {playerId: leadingStranger(bot)?.id, increase: true})
      },
    },
    wolffluencer: {
      night: attacking('wolffluencer-influence'),
      // The influenced player is refused as their own target.
      voting: bot =>
        [mostSuspect(bot), ...bot.strangers].some(
          other => other && bot.act('wolffluencer-set-vote', {playerId: other.id}),
        ),
    },
    'storm-wolf': {
      day(bot) {
        // Needs at least two accusers. Hiding the votes is the fallback for games that refuse the
        // combined storm.
        if (bot.accusersToday > 1 && !bot.act('storm-wolf-use-ability', {})) bot.act('storm-wolf-hide-votes', {})
      },
    },
    'swamp-wolf': {day: attacking('swamp-wolf-fake-vote')},
    'ghost-wolf': {hears: lateInVoting(bot => !bot.isAlive && voteFor(bot, leadingStranger(bot)?.id))},
    assassin: {
      day(bot) {
        // An accused bot crowns itself at once, and otherwise does so with a chance of 15 percent.
        if (bot.accusersToday > 0 || bot.random.happens(0.15)) bot.act('assassin-give-immunity', {playerId: bot.id})
      },
      hears: {...lateInVoting(voteAsAssassin), ...solvingPuzzles},
    },
  },
}
