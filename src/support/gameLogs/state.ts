/*
 * Keeps the loaded game logs in the store, as an empty list until `gameLogsSet` replaces it.
 */
import {slice} from '~/base/store'
import type {GameLogPublic} from '~/support/gameLogs/records'

const logs = slice('game-logs')
export const KEY_GAME_LOGS = logs.key<readonly GameLogPublic[]>('game-logs', [])
export const gameLogsSet = logs.sets('SET_GAME_LOGS', {gameLogs: KEY_GAME_LOGS})
