/** How the village looks, whoever plays on this device. */
import {slice} from '~/base/store'

const season = slice('season', {ofDevice: true})
/** A winter festival is on: the village lies under snow. */
export const KEY_IS_WINTER = season.key('is-winter', false)
export const seasonSet = season.sets('SET_SEASON', {isWinter: KEY_IS_WINTER})
