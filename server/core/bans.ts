/** Who is kept out of games, and why. The ban's end and reason stand in the player's profile. */
import {MINUTE} from '~/base/durations'
import {oneOf, or, text} from '~/base/record'
import {BanReason} from '~/support/reasons'
import {Refusal} from '../auth/refusal.ts'
import {checked, wholeNumber} from '../body.ts'
import {perWorld, type World} from '../world.ts'
import {iso} from './profile.ts'
import {villagers, type Villager} from './villagers.ts'

interface Ban {
  readonly reason: BanReason
  readonly message?: string | undefined
  /** The chat lines that caused an automatic ban. */
  readonly lines?: readonly {readonly message: string; readonly timestamp: string}[]
  /** Chat logs as HTML, which explain the ban. */
  readonly proofs?: readonly string[] | undefined
  isAppealed?: boolean
}
const bans = perWorld(() => new Map<string, Ban>())

export const banTimeLeft = (world: World, {profile}: Villager) =>
  Math.max(0, Date.parse(String(profile.bannedUntilTime)) - world.now()) || 0

export const activeBan = (world: World, player: Villager) =>
  banTimeLeft(world, player) ? bans(world).get(player.id) : undefined

export function setBanTimeLeft(world: World, {profile}: Villager, ms: number) {
  profile.bannedUntilTime = ms ? iso(world.now() + ms) : undefined
  if (!ms) Object.assign(profile, {banReason: undefined, banReasonMsg: undefined})
}

export function ban(world: World, player: Villager, ms: number, details: Ban) {
  bans(world).set(player.id, details)
  Object.assign(player.profile, {banReason: details.reason, banReasonMsg: details.message})
  setBanTimeLeft(world, player, ms)
}

/** What a game server tells a banned player; nothing for anybody else. */
export function banNotice(world: World, playerId: string) {
  const player = villagers(world).find(playerId)
  if (!player || !banTimeLeft(world, player)) return undefined
  const {profile} = player
  return {bannedUntilTime: profile.bannedUntilTime, banReason: profile.banReason, banReasonMsg: profile.banReasonMsg}
}

/** For `POST /world/ban`; 0 minutes lift the ban. */
export function banByHand(world: World, body: unknown) {
  const {username, minutes, reason, message, proof} = checked(body, {
    username: or(text, 'Maren'),
    minutes: or(wholeNumber(0), 3 * 24 * 60),
    reason: or(oneOf(Object.values(BanReason)), BanReason.CHAT_HATE),
    message: text,
    proof: text,
  })
  const player = villagers(world).named(username)
  if (!player) throw new Refusal(404, `Nobody is called ${username}`)
  ban(world, player, minutes * MINUTE, {reason, message, proofs: proof ? [proof] : undefined})
  return banNotice(world, player.id)
}
