/** Roses given and asked for during a game. */
import {sameItems, set, update, type Key, type SliceState} from '~/base/store'
import {sameValues, type Table} from '~/game/state/lists'
import {game} from '~/game/state/slice'

/** Without `targetPlayerId` for everybody. */
export interface Rose {
  readonly fromPlayerId: string
  readonly amount: number
  readonly targetPlayerId?: string | undefined
  readonly roseSkinId?: string | undefined
  readonly traded?: boolean | undefined
}
type Roses = readonly Rose[]
const none: Roses = []

export const KEY_RECEIVED_ROSES_ALL = game.key('received-roses-all', none, sameItems)
/** To any single player, not only the own. */
export const KEY_RECEIVED_ROSES_PLAYER = game.key('received-roses-player', none, sameItems)
/** Those of them that are shown while the game goes on. */
export const KEY_RECEIVED_ROSES_PLAYER_GAME = game.key('received-roses-player-game', none, sameItems)
/** The lists were told as a whole: no rose flies. */
export const KEY_ROSES_ARE_FROM_HISTORY = game.key('roses-are-from-history', false)

const add = (type: string, ...keys: readonly Key<Roses>[]) =>
  game.on<Rose>(type, (state, rose) =>
    keys.reduce<SliceState>(
      (next, key) => update(next, key, list => [...list, rose]),
      set(state, KEY_ROSES_ARE_FROM_HISTORY, false),
    ),
  )
export const rosesForAllReceived = add('GAME_ADD_RECEIVED_ROSES_ALL', KEY_RECEIVED_ROSES_ALL)
export const rosesForPlayerReceived = add('GAME_ADD_RECEIVED_ROSES_PLAYER', KEY_RECEIVED_ROSES_PLAYER)
export const rosesForPlayerReceivedInGame = add(
  'GAME_ADD_RECEIVED_ROSES_PLAYER_GAME',
  KEY_RECEIVED_ROSES_PLAYER,
  KEY_RECEIVED_ROSES_PLAYER_GAME,
)

/** How many roses each player asks for in exchange for as many. */
export const KEY_ROSE_TRADE_REQUESTS = game.key<Table<number>>('rose-trade-requests', {}, sameValues)
export const roseTradeRequestsSet = game.sets('GAME_SET_ROSE_TRADE_REQUESTS', {
  tradeRequests: KEY_ROSE_TRADE_REQUESTS,
})
export const receivedRosesSet = game.on<{
  rosesForPlayer?: Roses | undefined
  rosesBouquets?: Roses | undefined
  tradeRequests?: Table<number>
}>('GAME_SET_RECEIVED_ROSES_AND_BOUQUETS', (state, {rosesForPlayer, rosesBouquets, tradeRequests}) => {
  const next = set(
    set(state, KEY_RECEIVED_ROSES_PLAYER, rosesForPlayer),
    KEY_RECEIVED_ROSES_PLAYER_GAME,
    rosesForPlayer,
  )
  return update(
    set(set(next, KEY_RECEIVED_ROSES_ALL, rosesBouquets), KEY_ROSES_ARE_FROM_HISTORY, true),
    KEY_ROSE_TRADE_REQUESTS,
    old => tradeRequests ?? old,
  )
})

/** Set while the own player chooses who gets them. */
export const KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID = game.key<string>('select-player-for-rose-package-id')
export const KEY_SELECT_PLAYER_FOR_ROSE_AMOUNT = game.key<number>('select-player-for-rose-amount')
export const rosePickSet = game.sets('GAME_SET_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID', {
  id: KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID,
  amount: KEY_SELECT_PLAYER_FOR_ROSE_AMOUNT,
})
/** For the start and the end of a game: from then on a tap on a seat means something else. */
export const cancelRosePick = () => rosePickSet()
