/** Everything that the app asks the core server, and the game servers outside of games. A value of the wrong kind or a refusal rejects: it never becomes a record. */
import {friends} from '~/friends/api'
import {games} from '~/core/api/games'
import {items} from '~/core/api/items'
import {players} from '~/core/api/players'
import {rewards} from '~/core/api/rewards'

export const ApiClient = {...players, ...items, ...friends, ...rewards, ...games}
