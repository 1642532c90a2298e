/** So that trying the game takes one tap, the local world offers a player who has lived here for a while. Other servers know nothing of this. */
import {READY_PLAYER} from '../auth/accounts.ts'
import type {WorldRoute} from '../world.ts'
import {lookOf, villagers} from './villagers.ts'

const path = '/auth/ready-player'
export const readyPlayerRoutes: readonly WorldRoute[] = [
  {
    method: 'GET',
    path,
    handle({world}) {
      const player = villagers(world).find(READY_PLAYER.id)
      return player && world.accounts.readyPlayer
        ? {body: {username: player.profile.username, avatar: lookOf(player).renderedAvatarImage}}
        : {status: 404}
    },
  },
  {method: 'POST', path, handle: ({world}) => ({body: world.accounts.enterReady()})},
]
