/** So that trying the game takes one tap, the local world offers two players who have lived here for a while. Other servers know nothing of this. */
import {flag} from '~/base/record'
import {READY_PLAYER, VETERAN} from '../auth/accounts.ts'
import {checked} from '../body.ts'
import type {WorldRoute} from '../world.ts'
import {lookOf, villagers} from './villagers.ts'

const path = '/auth/ready-player'
export const readyPlayerRoutes: readonly WorldRoute[] = [
  {
    method: 'GET',
    path,
    handle({world}) {
      const player = villagers(world).find(READY_PLAYER.id)
      const veteran = world.accounts.readyAccount(VETERAN.id) && villagers(world).find(VETERAN.id)?.profile.username
      return player && world.accounts.readyAccount(player.id)
        ? {body: {username: player.profile.username, avatar: lookOf(player).renderedAvatarImage, veteran}}
        : {status: 404}
    },
  },
  {
    method: 'POST',
    path,
    handle({world, body}) {
      const {veteran} = checked(body, {veteran: flag})
      return {body: world.accounts.enterReady(veteran ? VETERAN.id : READY_PLAYER.id)}
    },
  },
]
