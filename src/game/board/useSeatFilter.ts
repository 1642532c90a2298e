import {useQuery} from '~/base/react'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import type {ImageFilter} from '~/platform/services'

const SEPIA: ImageFilter = {sepia: 0.7, brightness: 1}

/** For everything on the seats. Nothing in a game that is drawn as it is. */
export const useSeatFilter = () => (useQuery(state => KEY_GAME_SETTINGS(state)?.effectSepiaEnabled) ? SEPIA : undefined)
