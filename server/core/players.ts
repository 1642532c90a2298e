/** Moving in, the own profile, and what concerns the account. */
import {config} from '~/base/config'
import {DAY} from '~/base/durations'
import {Refusal} from '../auth/refusal.ts'
import {registerDevice} from '../push.ts'
import type {World, WorldRoute} from '../world.ts'
import {accountOf, signedIn} from './signedIn.ts'
import {belongings} from './belongings.ts'
import {welcome} from './friendships.ts'
import {iso} from './profile.ts'
import {villagers, type Villager} from './villagers.ts'

const version = (platform: unknown) => ({
  isUpdateRequired: false,
  latestAppVersion: {platform, versionString: '1.0.0', versionNumber: 100, isMandatory: false},
})

function checkName(world: World, name: unknown, own?: Villager): asserts name is string {
  const {usernameMinLength, usernameMaxLength} = config
  if (
    typeof name !== 'string' ||
    name.length < usernameMinLength ||
    name.length > usernameMaxLength ||
    !/^[\p{L}\p{N}_.]+$/u.test(name)
  )
    throw new Refusal(400, 'registration/username-invalid')
  const owner = villagers(world).named(name)
  if (owner && owner !== own) throw new Refusal(409, 'registration/username-duplicate')
}
const genderOf = (given: unknown) => (given === 'FEMALE' || given === 'MALE' ? given : undefined)

const feedback = [
  {id: 'seasons', title: 'Seasons in the village', message: 'Should the village change with the time of the year?'},
  {id: 'tavern', title: 'A tavern', message: 'Should there be a place to meet between two games?'},
]
const easterEggs = ['cookie', 'login', 'notification', 'play'] as const
const claimEgg =
  (egg: string) =>
  (me: Villager, {world}: {world: World}) => {
    const claimed = me.profile[`easterEgg-${egg}`]
    if (!claimed) belongings(world, me.id).give({type: 'GOLD', amount: 50})
    me.profile[`easterEgg-${egg}`] = true
  }

export const playerRoutes: readonly WorldRoute[] = [
  {
    method: 'POST',
    path: '/core/players/register',
    handle(request) {
      const {world, body} = request
      const {id} = accountOf(request, body?.token)
      const everybody = villagers(world)
      const known = everybody.find(id)
      checkName(world, body.username, known)
      // Whoever asks again has not heard the first answer.
      if (known) Object.assign(known.profile, {username: body.username, gender: genderOf(body.gender)})
      const me = known ?? everybody.moveIn(id, body.username, genderOf(body.gender))
      if (!known) welcome(world, me, body.friendId)
      return {body: me.profile}
    },
  },
  {
    method: 'PUT',
    path: '/core/appVersions/check',
    handle: ({body}) => ({body: {...version(body?.platform), emailSignUpDisabled: false}}),
  },
  {method: 'PUT', path: '/core/appCache/check', handle: () => ({body: {deleteRequests: []}})},
  {method: 'GET', path: '/origin', handle: () => {}},

  ...signedIn('/core', {
    GET: {
      '/feedbackVoting': () => feedback,
    },
    PUT: {
      '/players/meAndCheckAppVersion'({id, profile}, {world, body}) {
        registerDevice(world, id, body?.fcmToken)
        return {player: profile, ...version(body?.platform)}
      },
      '/players/self'(me, {world, body}) {
        checkName(world, body.username, me)
        if (body.username !== me.profile.username) {
          const {silverCount} = belongings(world, me.id)
          if (silverCount < config.changeUsernameGoldCosts) throw new Refusal(409, 'registration/not-enough-gold')
          belongings(world, me.id).pay('silverCount', config.changeUsernameGoldCosts)
        }
        return Object.assign(me.profile, {username: body.username, gender: genderOf(body.gender)})
      },
      '/players/personalMsg': ({profile}, {body}) =>
        Object.assign(profile, {personalMsg: String(body?.msg ?? '').slice(0, 200)}),
      '/players/notificationSettings': ({profile}, {body}) =>
        Object.assign(
          profile,
          Object.fromEntries(
            ['Chat', 'Actions', 'Announcements', 'ChatMentions']
              .map(kind => `notificationsDisabledClan${kind}`)
              .map(name => [name, body?.[name] === true]),
          ),
        ),
      '/players/locale': () => undefined,
      /** More in the evening than at dawn. */
      '/players/online': (_, {world}) => ({
        count: Math.round(
          900 -
            500 * Math.cos((world.now() / DAY) * 2 * Math.PI - 1) +
            40 * world.chance('here', Math.floor(world.now() / 600_000)),
        ),
      }),
    },
    POST: {
      '/players/self/deletion': ({profile}, {world}) => {
        profile.deletionTime = iso(world.now() + 14 * DAY)
      },
      '/reports/outsideGame'(me, {world, body}) {
        if (!villagers(world).find(body?.playerId) || !body.reason) throw new Refusal(400, 'Nobody to report')
      },
      ...Object.fromEntries(easterEggs.map(egg => [`/easterEggs/${egg}/claim`, claimEgg(egg)])),
    },
    DELETE: {
      '/players/self/deletion': ({profile}) => {
        delete profile.deletionTime
      },
    },
  }),
]
