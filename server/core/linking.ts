/** Linking Discord and Twitch accounts. The world also plays their authorization pages. */
import {config} from '~/base/config'
import {HOUR} from '~/base/durations'
import {text} from '~/base/record'
import {callbackMarkers, PROVIDER_IDS, type ProviderId} from '~/linking/accounts/callbacks'
import {page} from '../auth/pages.ts'
import {Refusal} from '../auth/refusal.ts'
import {random} from '../auth/secrets.ts'
import {checked, required} from '../body.ts'
import type {Request} from '../http.ts'
import {perWorld, type World, type WorldRoute} from '../world.ts'
import {belongings} from './belongings.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'
import type {Villager} from './villagers.ts'

/**
 * Plays both sides of an OAuth exchange. A signed-in player asks for an address, which stores an
 * authorization under a new random `state`. The provider's page at that address finds it by the
 * `state`, asks for a decision and redirects to the stored callback with a code or an error. The
 * game then posts code and `state` to the link route, which checks them against the authorization,
 * removes it and records the account in `links`.
 */
const NAMES = {discord: 'Discord', twitch: 'Twitch'}

/**
 * It begins without a code, gets one when the player allows it, and is removed once the account is
 * linked.
 */
interface Authorization {
  readonly provider: ProviderId
  /**
   * The provider's page does not ask who is signed in, so this is what ties the `state` to the
   * player who requested it.
   */
  readonly playerId: string
  /** The address to return to. The outcome and `state` are appended to it. */
  readonly callback: string
  /**
   * In the world's time. At this very moment it is already over, as `running` wants it to be later
   * than now.
   */
  readonly expires: number
  /** Set once the player has allowed it. */
  code?: string
}
/** By their `state`. */
const authorizations = perWorld(() => new Map<string, Authorization>())
/** By provider and player. */
const links = perWorld(() => new Map<string, object>())

/**
 * Makes up the account from the villager: the username 'Greta' becomes the handle 'greta_howls'.
 * Linking again replaces the earlier account of the same provider.
 */
function link(world: World, provider: ProviderId, {id, profile: {username}}: Villager) {
  const handle = `${String(username).toLowerCase()}_howls`
  const account =
    provider === 'discord'
      ? {discordUserId: `discord-${id}`, discordUsername: handle, discordGlobalName: username}
      : {twitchUserId: `twitch-${id}`, twitchDisplayName: handle, twitchEmail: `${handle}@brindlemoor.example`}
  // The routes for reading and unlinking build the same key, so its form must change in all three
  // places.
  links(world).set(`${provider} ${id}`, account)
  // Only Discord brings a gift. Unlinking removes the entry in `links` and leaves the shirt.
  if (provider === 'discord') belongings(world, id).add('avatarItems', config.avatarItemIds.discordShirt)
  return account
}
forVeteran((world, veteran) => void link(world, 'discord', veteran))

/** Browsers name the page that asks; the phones' app is reached by its scheme. */
function callbackFor(provider: ProviderId, {world, headers}: Request<World>) {
  const {mobile, web} = callbackMarkers(provider)
  // The outcome is appended as a query, so the address must end ready for it. Here '?' begins the
  // query; the web address below ends in '&' and so needs a marker that has its '?' already.
  if (!headers.referer) return `${mobile}?`
  // A page served from the allowed origin must be named in full. Otherwise the address stays
  // relative, and the browser resolves it against the world's own.
  const isElsewhere = !!world.allowedOrigin && headers.origin === world.allowedOrigin
  return `${isElsewhere ? world.allowedOrigin : ''}/${web}&`
}

/**
 * Unknown, expired and belonging to the other provider all look the same to callers: undefined.
 * Each caller chooses its own refusal.
 */
function running(world: World, provider: ProviderId, state: string | null) {
  const authorization = authorizations(world).get(state ?? '')
  return authorization?.provider === provider && authorization.expires > world.now() ? authorization : undefined
}

/**
 * One address serves two steps. Without a decision it shows the form, which submits to the same
 * address; with one it redirects. Submitting a GET form replaces the query, so the `state` has to
 * travel along as a hidden field.
 */
const providerPage = (provider: ProviderId): WorldRoute => ({
  method: 'GET',
  path: `/core/${provider}/authorize`,
  handle({world, query}) {
    const state = query.get('state')
    const authorization = running(world, provider, state)
    if (!authorization) return {status: 400, html: page('This link is too old', '<p>Start again in the game.</p>')}
    const decision = query.get('decision')
    if (!decision)
      return {
        html: page(
          `Link your ${NAMES[provider]} account`,
          `<p>This page stands in for ${NAMES[provider]}. Brindlemoor would like to know your name there.</p>
          <form><input type="hidden" name="state" value="${state}">
          <button class="main" name="decision" value="allow">Allow</button>
          <button name="decision" value="deny" style="text-align: center">Deny</button></form>`,
        ),
      }
    // Anything but 'allow' counts as a denial and also clears a code given earlier. Allowing twice
    // makes a new code, and only the latest is accepted.
    authorization.code = decision === 'allow' ? random() : undefined
    const outcome = authorization.code ? `code=${authorization.code}` : 'error=access_denied'
    // The callback ends in '?' or '&', so the outcome can follow directly, as in
    // '?code=abc&state=xyz'.
    return {status: 303, headers: {Location: `${authorization.callback}${outcome}&state=${state}`}}
  },
})

const accountRoutes = (provider: ProviderId) =>
  signedIn(`/core/${provider}`, {
    GET: {
      '/auth/oauthUrl'({id: playerId}, request) {
        const {world, headers} = request
        const state = random()
        const callback = callbackFor(provider, request)
        // The callback is settled now, from the headers of this request, because the later request
        // to the provider's page comes from elsewhere and would not tell browser and app apart.
        authorizations(world).set(state, {provider, playerId, callback, expires: world.now() + HOUR})
        // A browser may know the world by another name; the phones know it by its own.
        const home = headers.referer ? `http://${headers.host}` : world.address
        return {oauthUrl: `${home}/core/${provider}/authorize?state=${state}`}
      },
      '/auth/linkedAccount': ({id}, {world}) => links(world).get(`${provider} ${id}`) ?? {},
    },
    POST: {
      '/auth/link'(me, {world, body}) {
        const {code, state} = checked(body, {code: required(text), state: required(text)})
        const authorization = running(world, provider, state)
        // Covers a missing or expired authorization too: its player is then undefined, which
        // equals no id.
        if (authorization?.playerId !== me.id) throw new Refusal(403, 'This state was not given to this account')
        // Until the player has allowed it, the authorization has no code, so no text that is sent
        // can match.
        if (authorization.code !== code) throw new Refusal(400, 'Invalid authorization code')
        // A `state` links once; sending it again ends in the 403 above.
        authorizations(world).delete(state)
        return {success: true, ...link(world, provider, me)}
      },
      '/auth/unlink': ({id}, {world}) => void links(world).delete(`${provider} ${id}`),
    },
  })

export const linkingRoutes = PROVIDER_IDS.flatMap(provider => [providerPage(provider), ...accountRoutes(provider)])
