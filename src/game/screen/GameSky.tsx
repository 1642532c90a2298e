import {Scenery} from '~/ui/Scenery'
/** The village behind the game. */
export const GameSky = () => <Scenery />
