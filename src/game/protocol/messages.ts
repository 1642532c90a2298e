/**
 * Everything that a game server and the app say to each other while a player is in a lobby or a game.
 * The app and the local world both read these two tables; a new message is a line in the file of its group.
 */
import {chatCommands, chatEvents} from '~/game/protocol/chats'
import {extraCommands, extraEvents} from '~/game/protocol/extras'
import {gameCommands, gameEvents} from '~/game/protocol/game'
import {event, plain, type Message, type Payload} from '~/game/protocol/kit'
import {lobbyCommands, lobbyEvents} from '~/game/protocol/lobby'
import * as blockers from '~/game/protocol/roles/blockers'
import * as chainedDeaths from '~/game/protocol/roles/chainedDeaths'
import * as checks from '~/game/protocol/roles/checks'
import * as dayWeapons from '~/game/protocol/roles/dayWeapons'
import * as disguises from '~/game/protocol/roles/disguises'
import * as items from '~/game/protocol/roles/items'
import * as loneKillers from '~/game/protocol/roles/loneKillers'
import * as protectors from '~/game/protocol/roles/protectors'
import * as redirects from '~/game/protocol/roles/redirects'
import * as reveals from '~/game/protocol/roles/reveals'
import * as teams from '~/game/protocol/roles/teams'
import * as theDead from '~/game/protocol/roles/theDead'
import * as visits from '~/game/protocol/roles/visits'
import * as voteChangers from '~/game/protocol/roles/voteChangers'

const events = {
  ...lobbyEvents,
  ...gameEvents,
  ...chatEvents,
  ...extraEvents,
  ...blockers.events,
  ...chainedDeaths.events,
  ...checks.events,
  ...dayWeapons.events,
  ...disguises.events,
  ...items.events,
  ...loneKillers.events,
  ...protectors.events,
  ...redirects.events,
  ...reveals.events,
  ...teams.events,
  ...theDead.events,
  ...visits.events,
  ...voteChangers.events,
}
type Events = typeof events
export type StateEvent = {[E in keyof Events]: Events[E] extends {readonly isState: true} ? E : never}[keyof Events]
/** How the whole game stands for one player: what each of these events would tell, under its name. */
export type GameSnapshot = {readonly [E in StateEvent]?: Payload<Events[E]>}

/** Sent on every join and rejoin, and when the app asks for it. Its parts are read like the events they stand for. */
const snapshot: Message<GameSnapshot> = {
  ...event<GameSnapshot>('game', plain as {read(value: unknown): GameSnapshot | undefined}),
  complete: parts =>
    Object.fromEntries(
      Object.entries(parts).map(([name, part]) => {
        const message: Message | undefined = events[name as StateEvent]
        return [name, message?.complete?.(part) ?? part]
      }),
    ),
}

export const serverEvents = {'game-snapshot': snapshot, ...events}
export type ServerEvent = keyof typeof serverEvents
export type PayloadOf<E extends ServerEvent> = Payload<(typeof serverEvents)[E]>

/** Where a player is chosen until the phase ends, the same id sent again takes the choice back. */
export const commands = {
  ...lobbyCommands,
  ...gameCommands,
  ...chatCommands,
  ...extraCommands,
  ...blockers.commands,
  ...chainedDeaths.commands,
  ...checks.commands,
  ...dayWeapons.commands,
  ...disguises.commands,
  ...items.commands,
  ...loneKillers.commands,
  ...protectors.commands,
  ...redirects.commands,
  ...reveals.commands,
  ...teams.commands,
  ...theDead.commands,
  ...visits.commands,
  ...voteChangers.commands,
}
export type Command = keyof typeof commands
export type CommandPayload<C extends Command> = Payload<(typeof commands)[C]>

export const isServerEvent = (name: string): name is ServerEvent => Object.hasOwn(serverEvents, name)
export const isCommand = (name: string): name is Command => Object.hasOwn(commands, name)
export const eventMessage = (name: ServerEvent): Message => serverEvents[name]
export const commandMessage = (name: Command): Message => commands[name]
