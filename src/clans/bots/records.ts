/** Accounts for players' own programs, which use the game's public interface. */
import {or, record, text, time} from '~/base/record'

export class PlayerBot extends record({id: or(text, ''), apiToken: or(text, ''), creationTime: time}) {}

export class PlayerBotForClan extends record({playerBotId: or(text, ''), playerBotOwnerUsername: or(text, '')}) {}
