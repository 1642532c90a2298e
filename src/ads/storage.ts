import {number, time} from '~/base/record'
import {stored} from '~/base/storage'

export const gamesAfterLastAd = stored<number>('game-count-after-last-video-ad', value => number.read(value))
/** Written when an interstitial is shown. */
export const dateOfLastGame = stored<string>('last-game-date', value => time.read(value))
