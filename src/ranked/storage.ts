/*
 * Keeps the chosen leaderboard language and type on the device, under one key each.
 */
import {succeeds} from '~/base/answers'
import {AsyncStorageHelper} from '~/base/storage'

/** An empty language stands for all languages, an empty type for none. */
export interface LeaderboardChoice {
  readonly language: string
  readonly type: string
}
const LANGUAGE = 'ranked-leaderboards-selected-language'
const TYPE = 'ranked-leaderboards-selected-type'

/**
 * A failed read counts like a missing entry and gives the empty string.
 */
const read = async (key: string) => (await AsyncStorageHelper.getItem(key).catch(() => undefined)) ?? ''
/**
 * An empty choice is stored by removing its entry, which `read` turns back into an empty string.
 */
const write = (key: string, value: string) =>
  value ? AsyncStorageHelper.setItem(key, value) : AsyncStorageHelper.removeItem(key)

export const loadLeaderboardChoice = async (): Promise<LeaderboardChoice> => ({
  language: await read(LANGUAGE),
  type: await read(TYPE),
})
export const storeLeaderboardChoice = ({language, type}: LeaderboardChoice) =>
  succeeds(() => Promise.all([write(LANGUAGE, language), write(TYPE, type)]))
