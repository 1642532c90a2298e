/*
 * Makes chat lines for display by going round a fixed list of messages, which mixes announcements
 * of the system, talk of the living and the dead, a whisper and a highlighted line. Every line
 * gets its own id and a rising date, even where the words repeat. A length of 0 gives the list
 * once.
 */
import {ChatMessage} from '~/game/records/chatMessage'

/**
 * Ids count from zero and the numbers in the talk from one, so '3' is p2, and the 16 whom p2
 * complains about is p15. There are twelve messages: in `conversation(30)` line-12 and line-24
 * repeat the first.
 */
const messages: readonly object[] = [
  {authorId: 'system', msgKey: 'game-day-discussion-intro', msgArgs: {day: 2}},
  {
    authorId: 'system',
    msgKey: 'game-player-died',
    msgArgs: {'player-id': 'p4', 'player-username': '5 Ivo', 'player-role': 'doctor', cause: 'WEREWOLVES_VOTE'},
  },
  {authorId: 'p1', msg: 'I saw nothing last night, honestly'},
  {authorId: 'p7', msg: '3 was quiet on both days'},
  {authorId: 'p15', msg: '3 is a werewolf. Vote now!'},
  {authorId: 'p10', msg: 'voting 3'},
  {authorId: 'p4', authorAlive: false, msg: 'You will all regret this'},
  {
    authorId: 'p2',
    msg: 'Why does everybody listen to 16? The seer would never come out on the second day, and we all know what happened to the last one who did.',
  },
  {
    authorId: 'p6',
    msg: 'Trust me, I checked him',
    msgKey: 'game-role-card-ability-whisper-used-from',
    msgArgs: {player: {'player-username': '7 Juno'}},
  },
  {authorId: 'p11', msg: 'Everybody calm down', highlight: true},
  {
    authorId: 'system',
    msgKey: 'game-seer-result',
    msgArgs: {'player-id': 'p2', 'player-username': '3 Tilda', 'player-role': 'werewolf'},
  },
  {authorId: 'system', msgKey: 'game-day-voting-intro', msgArgs: {'required-vote-count': 8}},
]
/** The same talk over and over, for a chat of any length. */
export const conversation = (length: number) =>
  Array.from(
    {length: length || messages.length},
    (_, i) => new ChatMessage({...messages[i % messages.length], id: `line-${i}`, date: i}),
  )
