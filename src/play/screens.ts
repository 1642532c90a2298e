/*
 * Fetches the code of the play screen only when its entry is called.
 */
import {SCREEN_PLAY} from '~/base/screenIds'

export const playScreens = {[SCREEN_PLAY]: () => import('~/play/screens/PlayScreen').then(file => file.PlayScreen)}
