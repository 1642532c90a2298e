/*
 * Maps the lobby's screen id to a loader that imports the screen only when called.
 */
import {SCREEN_LOBBY} from '~/base/screenIds'

export const lobbyScreens = {[SCREEN_LOBBY]: () => import('~/lobby/screens/LobbyScreen').then(file => file.LobbyScreen)}
