import {record, text, time} from '~/base/record'

/** Why a game server lets the player into no game for a while. */
export class TemporaryBan extends record({bannedUntilTime: time, banReason: text, banReasonMsg: text}) {}
