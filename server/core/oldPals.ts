/** The event in which two friends take part together. It runs in rounds of two weeks; residents accept at once. */
import {DAY} from '~/base/durations'
import {text} from '~/base/record'
import {Refusal} from '../auth/refusal.ts'
import {checked, required} from '../body.ts'
import {push} from '../push.ts'
import {perWorld, type World} from '../world.ts'
import {flat, friendships} from './friendships.ts'
import {iso} from './profile.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'
import {villagers} from './villagers.ts'

/**
 * Rounds are counted from the Unix epoch, not from the start of a world, so every player shares
 * the same two-week boundaries.
 */
const ROUND = 14 * DAY
const MAX_INVITATIONS = 3
const MIN_LEVEL = 5
const RULES = {
  level: `Both of you have reached level ${MIN_LEVEL}.`,
  count: `Each player can invite up to ${MAX_INVITATIONS} friends.`,
}

interface Invitation {
  readonly id: string
  readonly from: string
  readonly to: string
  readonly time: number
  /**
   * The one field that changes after creation: `answer` rewrites it in place.
   */
  status: 'PENDING' | 'ACCEPTED' | 'DECLINED'
}
/**
 * Nothing is ever taken out of this list, and `invite` relies on that when it numbers ids by the
 * length of the list. Past rounds stay stored and are merely filtered out.
 */
const all = perWorld((): Invitation[] => [])
/**
 * Rounds down to a multiple of `ROUND`: on day 20 after the epoch, floor(20 / 14) * 14 gives day
 * 14.
 */
const roundStart = (world: World) => Math.floor(world.now() / ROUND) * ROUND
/**
 * A declined invitation no longer counts, so it frees a place for its sender and the same two can
 * try again.
 */
const current = (world: World) =>
  all(world).filter(({time, status}) => time >= roundStart(world) && status !== 'DECLINED')
/**
 * Friendship is looked up on each call. If it ends, the invitation vanishes from the list and can
 * no longer be answered.
 */
const pendingFor = (world: World, me: string) =>
  current(world).filter(
    ({from, to, status}) => to === me && status === 'PENDING' && friendships(world).of(me).has(from),
  )

/**
 * Holds for the inviter and the invited alike, and lapses by itself when the next round begins.
 */
export const hasOldPal = (world: World, id: string) =>
  current(world).some(({from, to, status}) => status === 'ACCEPTED' && (from === id || to === id))

/**
 * The invite route trusts `canInvite` from here, so a rule added to this method also binds the
 * server, not just what the app shows.
 */
function stateOf(world: World, me: string, friendId: string) {
  if (!friendships(world).of(me).has(friendId)) return {status: 'NOT_FRIENDS', canInvite: false}
  const pair = [me, friendId]
  // Either direction matches, so a friend's invitation stops `me` from sending one back.
  const invitation = current(world).find(({from, to}) => pair.includes(from) && pair.includes(to))
  const reasons: string[] = []
  // A player who cannot be found counts as level 0 and so fails the test.
  if (pair.some(id => (villagers(world).find(id)?.profile.level ?? 0) < MIN_LEVEL))
    reasons.push(`Both of you must have reached level ${MIN_LEVEL}.`)
  // Only invitations sent by `me` count, pending or accepted. Those received use up no place.
  if (current(world).filter(({from}) => from === me).length >= MAX_INVITATIONS) reasons.push(RULES.count)
  // Reasons matter only for a new invitation. A player who has used up all places must still see,
  // and be able to accept, one that exists.
  if (!invitation && reasons.length) return {status: 'INELIGIBLE', canInvite: false, ineligibilityReasons: reasons}
  return {
    status: 'ELIGIBLE',
    canInvite: !invitation,
    canAccept: invitation?.status === 'PENDING' && invitation.to === me,
    hasInvited: invitation?.from === me,
    hasAccepted: invitation?.status === 'ACCEPTED',
    invitationId: invitation?.id,
  }
}

/**
 * Checks nothing itself, so callers that need the rules must ask `stateOf` first. The first id is
 * `pals-1`.
 */
function invite(world: World, from: string, to: string) {
  const status = villagers(world).find(to)?.isResident ? 'ACCEPTED' : 'PENDING'
  all(world).push({id: `pals-${all(world).length + 1}`, from, to, time: world.now(), status})
}

/**
 * Searching `pendingFor` limits this to the addressee, the current round and unanswered
 * invitations. A second answer therefore ends in the 404.
 */
function answer(world: World, me: string, id: string | undefined, status: Invitation['status']) {
  const invitation = pendingFor(world, me).find(each => each.id === id)
  if (!invitation) throw new Refusal(404, 'There is no such invitation')
  invitation.status = status
}

// Goes straight to `invite`, past the level and count rules, and needs a world with at least four
// neighbours.
forVeteran((world, {id}) => invite(world, villagers(world).neighbours[3]!.id, id))

export const oldPalsRoutes = signedIn('/core', {
  GET: {
    '/oldPalsNewHowls': (_, {world}) => ({
      title: 'Old pals, new howls',
      description: 'Team up with a friend from the old days and roam the village together again.',
      dashboardIconName: 'old_pals',
      promoImageName: 'old_pals',
      eligibilityRequirements: Object.values(RULES),
      startDate: iso(roundStart(world)),
      endDate: iso(roundStart(world) + ROUND),
      maxInvitationsPerPlayer: MAX_INVITATIONS,
    }),
    '/oldPalsNewHowls/state/{friendId}': ({id}, {world, params}) => stateOf(world, id, params.friendId!),
    '/oldPalsNewHowls/pending': (me, {world}) =>
      pendingFor(world, me.id).flatMap(({id, from, time}) => {
        // An invitation whose sender cannot be found is left out of the answer instead of failing
        // the whole list.
        const inviter = villagers(world).find(from)
        return inviter ? [{id, friendId: from, inviter: flat(world, me.id, inviter), creationTime: iso(time)}] : []
      }),
  },
  POST: {
    '/oldPalsNewHowls/invite'(me, {world, body}) {
      const {friendId} = checked(body, {friendId: required(text)})
      // Must run before `invite`: once the invitation is stored, `canInvite` turns false for this
      // pair.
      if (!stateOf(world, me.id, friendId).canInvite) throw new Refusal(409, 'This friend cannot be invited')
      invite(world, me.id, friendId)
      push(
        world,
        friendId,
        {action: 'old-pals-new-howls-invitation', friendId: me.id},
        {title: me.profile.username, body: 'invites you to an event'},
      )
    },
    '/oldPalsNewHowls/invitations/{id}/accept': (me, {world, params}) => answer(world, me.id, params.id, 'ACCEPTED'),
    '/oldPalsNewHowls/invitations/{id}/decline': (me, {world, params}) => answer(world, me.id, params.id, 'DECLINED'),
  },
})
