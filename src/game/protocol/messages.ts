/**
 * Everything that a game server and the app say to each other while a player is in a lobby or a game.
 * The app and the local world both read these two tables; a new message is a line in the file of its group.
 */
import {chatCommands, chatEvents} from '~/game/protocol/chats'
import {extraCommands, extraEvents} from '~/game/protocol/extras'
import {gameCommands, gameEvents} from '~/game/protocol/game'
import {event, plain, type Message, type Payload} from '~/game/protocol/kit'
import {lobbyCommands, lobbyEvents} from '~/game/protocol/lobby'
import {guardianCommands, guardianEvents} from '~/game/protocol/roles/guardians'
import {hunterCommands, hunterEvents} from '~/game/protocol/roles/hunters'
import {lonerCommands, lonerEvents} from '~/game/protocol/roles/loners'
import {seekerCommands, seekerEvents} from '~/game/protocol/roles/seekers'
import {villagerCommands, villagerEvents} from '~/game/protocol/roles/villagers'
import {werewolfCommands, werewolfEvents} from '~/game/protocol/roles/werewolves'

const told = {
  ...lobbyEvents,
  ...gameEvents,
  ...chatEvents,
  ...extraEvents,
  ...seekerEvents,
  ...guardianEvents,
  ...hunterEvents,
  ...villagerEvents,
  ...werewolfEvents,
  ...lonerEvents,
}
type Told = typeof told
export type StateEvent = {[E in keyof Told]: Told[E] extends {readonly isState: true} ? E : never}[keyof Told]
/** How the whole game stands for one player: what each of these events would tell, under its name. */
export type GameSnapshot = {readonly [E in StateEvent]?: Payload<Told[E]>}

/** Sent on every join and rejoin, and when the app asks for it. Its parts are read like the events they stand for. */
const snapshot = event<GameSnapshot>('game', plain as {read(value: unknown): GameSnapshot | undefined})

export const serverEvents = {'game-snapshot': snapshot, ...told}
export type ServerEvent = keyof typeof serverEvents
export type PayloadOf<E extends ServerEvent> = Payload<(typeof serverEvents)[E]>

export const commands = {
  ...lobbyCommands,
  ...gameCommands,
  ...chatCommands,
  ...extraCommands,
  ...seekerCommands,
  ...guardianCommands,
  ...hunterCommands,
  ...villagerCommands,
  ...werewolfCommands,
  ...lonerCommands,
}
export type Command = keyof typeof commands
export type GivenTo<C extends Command> = Payload<(typeof commands)[C]>

export const isServerEvent = (name: string): name is ServerEvent => Object.hasOwn(serverEvents, name)
export const isCommand = (name: string): name is Command => Object.hasOwn(commands, name)
export const eventMessage = (name: ServerEvent): Message => serverEvents[name]
export const commandMessage = (name: Command): Message => commands[name]
