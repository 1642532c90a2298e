/** The special rules that a game's settings switch on. */
import type {Rule} from '../engine/role.ts'
import type {Settings} from '../engine/settings.ts'
import {hotPotato} from './hotPotato.ts'
import {allCoupled, clearChatDaily, mandatoryVote, proximityChat, randomPhaseDuration} from './options.ts'
import {rowWars} from './rowWars.ts'
import {weather} from './weather.ts'

/** By setting. Row wars come last, since their outcome replaces every other. */
export const modes: {readonly [setting: string]: Rule} = {
  allCoupled,
  mandatoryVote,
  unleashedElements: weather,
  hotPotatoEnabled: hotPotato,
  proximityChatEnabled: proximityChat,
  clearChatDaily,
  randomPhaseDuration,
  isRowWars: rowWars,
}
export const modesOf = (settings: Settings) => Object.keys(modes).flatMap(name => (settings[name] ? modes[name]! : []))
