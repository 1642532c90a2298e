import {useQuery} from '~/base/react'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {ImageFilterSettings} from '~/ui/pictures/images'

const SEPIA = new ImageFilterSettings(0.7)

/** For everything on the seats. Nothing in a game that is drawn as it is. */
export const useSeatFilter = () => (useQuery(state => KEY_GAME_SETTINGS(state)?.effectSepiaEnabled) ? SEPIA : undefined)
