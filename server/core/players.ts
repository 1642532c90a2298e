/** Moving in, the own profile, and what concerns the account. */
import {config} from '~/base/config'
import {DAY} from '~/base/durations'
import {flag, oneOf, or, text} from '~/base/record'
import {Refusal} from '../auth/refusal.ts'
import {checked} from '../body.ts'
import {registerDevice} from '../push.ts'
import type {World, WorldRoute} from '../world.ts'
import {accountOf, signedIn} from './signedIn.ts'
import {belongings} from './belongings.ts'
import {welcome} from './friendships.ts'
import {iso} from './profile.ts'
import {fileReport} from './reports.ts'
import {villagers, type Villager} from './villagers.ts'

/**
 * Shared by the check before sign-in and the one made with the own profile. The platform is echoed
 * from the request, and no update is ever demanded.
 */
const version = (body: unknown) => ({
  isUpdateRequired: false,
  latestAppVersion: {
    ...checked(body, {platform: text}),
    versionString: '1.0.0',
    versionNumber: 100,
    isMandatory: false,
  },
})

/**
 * Letters and digits of any script pass, as do underscore and dot; spaces do not. Length is
 * counted in UTF-16 units, so a letter outside the basic plane counts as two. Pass `own` for a
 * player who already exists, or their present name is refused as a duplicate.
 */
function checkName(world: World, name: string, own?: Villager) {
  const {usernameMinLength, usernameMaxLength} = config
  if (name.length < usernameMinLength || name.length > usernameMaxLength || !/^[\p{L}\p{N}_.]+$/u.test(name))
    throw new Refusal(400, 'registration/username-invalid')
  const owner = villagers(world).named(name)
  if (owner && owner !== own) throw new Refusal(409, 'registration/username-duplicate')
}
/**
 * A missing name becomes an empty string, which `checkName` then refuses, because its pattern
 * needs at least one character.
 */
function readProfile(body: unknown) {
  const {username, gender} = checked(body, {username: or(text, ''), gender: text})
  return {username, gender: oneOf(['FEMALE', 'MALE']).read(gender)}
}
/**
 * Builds keys such as `notificationsDisabledClanChat`. A field left out of the request falls back
 * to false, so each save sets the whole group and not just the fields sent.
 */
const notificationFields = Object.fromEntries(
  ['Chat', 'Actions', 'Announcements', 'ChatMentions'].map(kind => [
    `notificationsDisabledClan${kind}`,
    or(flag, false),
  ]),
)

const EASTER_EGGS = ['cookie', 'login', 'notification', 'play']
/**
 * The profile keeps a mark for each egg, `easterEgg-cookie` for instance. Only the gold depends on
 * that mark; the unlocks below are applied again on a repeated claim, which still succeeds.
 */
function claimEasterEgg(
  me: Villager,
  {world, params: {egg = ''}}: {world: World; params: Readonly<Record<string, string>>},
) {
  // Comes first because `egg` is taken from the path and becomes part of a profile key.
  if (!EASTER_EGGS.includes(egg)) throw new Refusal(404, 'No such easter egg')
  const owned = belongings(world, me.id)
  // Has to read the mark before the next line sets it, or the gold would never be given.
  if (!me.profile[`easterEgg-${egg}`]) owned.give({type: 'GOLD', amount: 50})
  me.profile[`easterEgg-${egg}`] = true
  if (egg === 'notification') owned.unlockedEasterEggNotification = true
  if (egg === 'login') owned.unlockedEasterEggLogIn = true
  if (egg === 'play') {
    owned.unlockedEasterEggWebPlay = true
    for (const id of config.webItemIds) owned.add('avatarItems', id)
  }
}

export const playerRoutes: readonly WorldRoute[] = [
  {
    method: 'POST',
    path: '/core/players/register',
    // Stands outside `signedIn` since the player may not exist yet; the account id comes from the
    // token or the request. Registering twice with one account updates name and gender and returns
    // the same villager.
    handle(request) {
      const {world, body} = request
      const {token, friendId} = checked(body, {token: text, friendId: text})
      const {username, gender} = readProfile(body)
      const {id} = accountOf(request, token)
      const everybody = villagers(world)
      const known = everybody.find(id)
      // Runs before anything is written, so a refused name neither changes a profile nor moves
      // anybody in. Passing `known` lets a repeated request keep its own name.
      checkName(world, username, known)
      // Whoever asks again has not heard the first answer.
      if (known) Object.assign(known.profile, {username, gender})
      // `welcome` below is tied to moving in, so a repeated registration does not trigger it
      // again.
      const me = known ?? everybody.moveIn(id, username, gender)
      if (!known) welcome(world, me, friendId)
      return {body: me.profile}
    },
  },
  {
    method: 'PUT',
    path: '/core/appVersions/check',
    handle: ({body}) => ({body: {...version(body), emailSignUpDisabled: false}}),
  },
  {method: 'PUT', path: '/core/appCache/check', handle: () => ({body: {deleteRequests: []}})},
  {method: 'GET', path: '/origin', handle: () => {}},

  ...signedIn('/core', {
    PUT: {
      '/players/meAndCheckAppVersion'({id, profile}, {world, body}) {
        // The device is registered along with this request, before the profile is returned.
        registerDevice(world, id, checked(body, {fcmToken: text}).fcmToken)
        return {player: profile, ...version(body)}
      },
      '/players/self'(me, {world, body}) {
        const {username, gender} = readProfile(body)
        // A name that is invalid or taken is refused here, before any payment.
        checkName(world, username, me)
        // Changing the gender alone is free. The comparison is exact, so a change of case in the
        // name is charged too.
        if (username !== me.profile.username) {
          const {silverCount} = belongings(world, me.id)
          // The price is `changeUsernameGoldCosts`, but the balance it is checked against and
          // taken from is `silverCount`. Name and gender are written only after the payment, so a
          // refusal here leaves the profile as it was.
          if (silverCount < config.changeUsernameGoldCosts) throw new Refusal(409, 'registration/not-enough-gold')
          belongings(world, me.id).pay('silverCount', config.changeUsernameGoldCosts)
        }
        return Object.assign(me.profile, {username, gender})
      },
      '/players/notificationSettings': ({profile}, {body}) => Object.assign(profile, checked(body, notificationFields)),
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
        // Only notes a time 14 days ahead on the profile. Asking again moves it to 14 days from
        // the new request.
        profile.deletionTime = iso(world.now() + 14 * DAY)
      },
      '/reports/outsideGame'(me, {world, body}) {
        const {
          playerId,
          reason = '',
          comment,
          kind,
        } = checked(body, {playerId: text, reason: text, comment: text, kind: text})
        // The id is resolved to a villager first, so `fileReport` is called only for a player who
        // exists.
        const reported = villagers(world).find(playerId)
        if (!reported) throw new Refusal(400, 'Nobody to report')
        // `fileReport` hands back its refusal as a value instead of throwing, so it has to be
        // turned into a 400 here. What the app sends as `kind` is filed as `origin`.
        const refusal = fileReport(world, {reporterId: me.id, reportedId: reported.id, reason, comment, origin: kind})
        if (refusal) throw new Refusal(400, refusal)
      },
      '/easterEggs/{egg}/claim': claimEasterEgg,
    },
    DELETE: {
      '/players/self/deletion': ({profile}) => {
        // Removes the key itself, so the profile sent to the app no longer has the field at all.
        delete profile.deletionTime
      },
    },
  }),
]
