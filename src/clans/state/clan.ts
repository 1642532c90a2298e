/** The clan slice, with the own clan and the own rank in it. The other files of this folder add their keys. */
import {get, select, selectFor, set, slice, type Key, type Query, type SliceState} from '~/base/store'
import type {Clan, ClanWithDetails} from '~/clans/records/clan'
import type {BlacklistEntry, ClanLogItem} from '~/clans/records/log'
import {may, type ClanAction} from '~/clans/records/rights'
import {ownPlayerId} from '~/core/state/ownPlayer'

export const clanSlice = slice('clan', {notifiesByKey: true})

const membershipKeys: Key<any>[] = []
/** Marks a key that returns to its default when the player leaves the clan or enters another. */
export function ofMembership<K extends Key<any>>(key: K): K {
  membershipKeys.push(key)
  return key
}

export const KEY_OWN_CLAN = clanSlice.key<ClanWithDetails>('own-clan')
/** When, like `Date.now()`. Tells a player without a clan from one whose clan has not arrived yet. */
export const KEY_OWN_CLAN_LOADED = clanSlice.key<number>('own-clan-last-loaded')
export const KEY_CLAN_TO_EDIT = ofMembership(clanSlice.key<Clan>('new-or-edit'))
/** The only member of each entry is the own player, invited or asking to join. */
export const KEY_OPEN_CLAN_REQUESTS = ofMembership(clanSlice.key<readonly ClanWithDetails[]>('open-requests'))
export const KEY_OWNED_CLAN_ICONS = ofMembership(clanSlice.key<readonly string[]>('clan-owned-icons'))
export const KEY_CLAN_BLACKLIST = ofMembership(clanSlice.key<readonly BlacklistEntry[]>('clan-blacklist'))
export const KEY_CLAN_LOG = ofMembership(clanSlice.key<readonly ClanLogItem[]>('clan-log'))

const dropMembership = (state: SliceState) => membershipKeys.reduce((next, key) => set(next, key, undefined), state)

export const ownClanSet = clanSlice.on<{clan?: ClanWithDetails}>('SET_OWN_CLAN', (state, {clan}) => {
  const isSameClan = get(state, KEY_OWN_CLAN)?.clan.id === clan?.clan.id
  const next = isSameClan ? state : dropMembership(state)
  return set(set(next, KEY_OWN_CLAN, clan), KEY_OWN_CLAN_LOADED, Date.now())
})
export const clanToEditSet = clanSlice.sets('SET_NEW_OR_EDIT', {clan: KEY_CLAN_TO_EDIT})
export const openRequestsSet = clanSlice.sets('SET_OPEN_REQUESTS', {clans: KEY_OPEN_CLAN_REQUESTS})
export const ownedIconsSet = clanSlice.sets('SET_OWNED_ICONS', {icons: KEY_OWNED_CLAN_ICONS})
export const blacklistSet = clanSlice.sets('SET_BLACKLIST', {blacklist: KEY_CLAN_BLACKLIST})
export const clanLogSet = clanSlice.sets('SET_CLAN_LOG', {logs: KEY_CLAN_LOG})

export const ownClanRank = select([KEY_OWN_CLAN, ownPlayerId], (clan, id) => clan?.rankOf(id) ?? 'visitor')
const ownMember = select([KEY_OWN_CLAN, ownPlayerId], (clan, id) => clan?.member(id))
/** Whether the own rank allows it: `useQuery(mayInClan('announce'))`. */
export const mayInClan = selectFor((action: ClanAction) => select([ownClanRank], rank => may(rank, action)))

export const canInviteToClan =
  (playerId: string | undefined): Query<boolean> =>
  state => {
    const clan = KEY_OWN_CLAN(state)
    return !!clan && !!playerId && !clan.clanIsFull && mayInClan('invite')(state) && !clan.member(playerId)
  }

export const ownClanId = select([KEY_OWN_CLAN], own => own?.clan.id)
export const isInClan = select([KEY_OWN_CLAN], own => !!own)
export const acceptedClanMembers = select([KEY_OWN_CLAN], own => own?.acceptedMembers ?? [])
export const isClanLeader = select([ownClanRank], rank => rank === 'leader')
export const isClanCoLeader = select([ownClanRank], rank => rank === 'coLeader')
export const participatesInClanQuests = select([ownMember], member => !!member?.participateInClanQuests)
