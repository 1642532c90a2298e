/** What some games have beside: drafted roles, voice, abilities of role cards, small games for those who are out. */
import {any, list, type Field} from '~/base/record'
import {command, count, day, event, id, ids, number, object, optional, plain, plains, state, table, text, yes, type Message} from '~/game/protocol/kit'

/** A letter that nobody has guessed yet is null. */
const letter: Field<string | null> = {read: value => (typeof value === 'string' ? value : null)}
/**
 * Spread into both hangman messages below. `hangman-progress` is an event, so it reads as nothing
 * when one of these four is missing or wrong; in `hangman-state` each may be absent. `letter`
 * turns whatever is not a string into null.
 */
const puzzle = {guesses: ids, progress: list(list(letter)), finished: yes, missGuesses: count}

/**
 * A shape given to `event` needs all its fields that are not optional: `{"role":"seer"}` is enough
 * for `drafting-pick`, while `{}` reads as undefined. A shape given to `state` may lack any field,
 * and its ended form is what an empty object reads as. With an empty shape, as in
 * `role-card-no-talisman-consumed`, there is no ended form, so a snapshot without it says nothing.
 */
export const extraEvents = {
  'drafting-state': state('drafting', {
    activePlayer: id,
    activePlayerIndex: number,
    draftedRoles: table(id),
    possibleRoles: ids,
    timeLeft: number,
    ownIndex: number,
  }),
  'drafting-turn': event('drafting', {
    playerId: optional(id),
    activePlayerIndex: optional(number),
    possibleRoles: optional(ids),
    remainingTimeInSeconds: optional(number),
    ownIndex: optional(number),
  }),
  'drafting-pick': event('drafting', {playerId: optional(id), playerIndex: optional(number), role: id}),

  'game-voice-credentials': event('voice', {
    userId: id,
    loginToken: text,
    channelId: id,
    channelToken: text,
    environmentApiEndpoint: optional(text),
    environmentDomain: optional(text),
    domain: optional(text),
  }),

  'role-card-abilities': state('role-cards', plain),
  'role-card-last-wills': state('role-cards', {lastWills: table(text)}),
  /** The days count from 0; a vote is who voted and for whom, as players read it. */
  'role-card-voting-history': event('role-cards', {votingHistory: list(object({day, votes: list(ids)}))}),
  'role-card-extra-votes': state('role-cards', {extraVoteCount: count}),
  'role-card-autopsy-results': state('role-cards', {results: table(plain)}),
  'role-card-no-talisman-consumed': state('role-cards', {}),

  'mg:games-open': state('mini-games', {games: plains}),
  'mg:game-running': state('mini-games', {game: plain}),

  'hangman-started': event('hangman', {placeHolders: list(number), options: ids, day, maxAttemptsCount: count}),
  'hangman-progress': event('hangman', puzzle),
  'hangman-state': state('hangman', {...puzzle, options: ids, day, maxAttemptsCount: count}),
}

/**
 * Marks a copy, so the message passed in stays as it was and the payload type is kept. `pack` then
 * returns `[payload]` at once, skipping the JSON text and the dropping of empty payloads.
 */
const asObject = <M extends Message>(message: M): M => ({...message, asObject: true})

/**
 * A command without a shape takes an empty payload, which `pack` sends as no argument at all.
 * `drafting-pick` is also a name in `extraEvents`; that is no clash, since events and commands are
 * kept in separate tables.
 */
export const extraCommands = {
  'drafting-pick': command('drafting', {role: id}),

  'whisper-to-player': command('role-cards', {targetPlayerId: id, msg: text}),
  'save-last-will': command('role-cards', {msg: text}),
  'discussion-time-increase': command('role-cards'),
  'discussion-time-decrease': command('role-cards'),
  'get-voting-history': command('role-cards'),
  'vote-when-dead': command('role-cards', {targetPlayerId: id}),
  'card-perk-used': command('role-cards'),

  'mg:open-new-game': asObject(command('mini-games', {type: text})),
  'mg:join-open-game': asObject(command('mini-games', {miniGameId: any<string | number>()})),
  'mg:exit-game': asObject(command('mini-games', {miniGameId: any<string | number>()})),
  'mg:game-player-action': asObject(command('mini-games', {miniGameId: any<string | number>(), action: plain})),

  'hangman-guess-letter': command('hangman', {letter: text}),
}
