/** The signed-in player, whom every feature asks for. */
import {slice, type Query} from '~/base/store'
import type {Player} from '~/core/records/player'

const own = slice('own-player')
export const KEY_PLAYER = own.key<Player>('player')
export const ownPlayerSet = own.sets('OWN_PLAYER_SET', {player: KEY_PLAYER})
export const ownId: Query<string | undefined> = state => KEY_PLAYER(state)?.id
