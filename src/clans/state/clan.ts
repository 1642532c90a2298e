/** The clan slice, with the own clan and the own rank in it. The other files of this folder add their keys. */
import {get, select, selectFor, set, slice, type Key, type Query, type SliceState} from '~/base/store'
import type {Clan, ClanWithDetails} from '~/clans/records/clan'
import type {BlacklistEntry, ClanLogItem} from '~/clans/records/log'
import {may, type ClanAction} from '~/clans/records/rights'
import {ownId} from '~/core/state/ownPlayer'

export const clanSlice = slice('clan')

const membershipKeys: Key<any>[] = []
/** Marks a key that returns to its default when the player leaves the clan or enters another. */
export function ofMembership<K extends Key<any>>(key: K): K {
  membershipKeys.push(key)
  return key
}

const KEY_OWN_CLAN = clanSlice.key<ClanWithDetails>('own-clan')
/** Tells a player without a clan from one whose clan has not arrived yet. */
const KEY_OWN_CLAN_LOADED = clanSlice.key('own-clan-loaded', false)
const KEY_NEW_OR_EDIT = ofMembership(clanSlice.key<Clan>('new-or-edit'))
const KEY_OPEN_REQUESTS = ofMembership(clanSlice.key<readonly ClanWithDetails[]>('open-requests'))
const KEY_OWNED_ICONS = ofMembership(clanSlice.key<readonly string[]>('clan-owned-icons'))
const KEY_BLACKLIST = ofMembership(clanSlice.key<readonly BlacklistEntry[]>('clan-blacklist'))
const KEY_CLAN_LOG = ofMembership(clanSlice.key<readonly ClanLogItem[]>('clan-log'))

const dropMembership = (state: SliceState) => membershipKeys.reduce((next, key) => set(next, key, undefined), state)

export const ownClanSet = clanSlice.on<{clan?: ClanWithDetails}>('SET_OWN_CLAN', (state, {clan}) => {
  const isSameClan = get(state, KEY_OWN_CLAN)?.clan.id === clan?.clan.id
  const next = isSameClan ? state : dropMembership(state)
  return set(set(next, KEY_OWN_CLAN, clan), KEY_OWN_CLAN_LOADED, true)
})
export const clanToEditSet = clanSlice.sets('SET_NEW_OR_EDIT', {clan: KEY_NEW_OR_EDIT})
export const openRequestsSet = clanSlice.sets('SET_OPEN_REQUESTS', {clans: KEY_OPEN_REQUESTS})
export const ownedIconsSet = clanSlice.sets('SET_OWNED_ICONS', {icons: KEY_OWNED_ICONS})
export const blacklistSet = clanSlice.sets('SET_BLACKLIST', {blacklist: KEY_BLACKLIST})
export const clanLogSet = clanSlice.sets('SET_CLAN_LOG', {logs: KEY_CLAN_LOG})

const ownRank = select([KEY_OWN_CLAN, ownId], (clan, id) => clan?.rankOf(id) ?? 'visitor')
const ownMember = select([KEY_OWN_CLAN, ownId], (clan, id) => clan?.member(id))
/** Whether the own rank allows it: `useQuery(mayInClan('announce'))`. */
export const mayInClan = selectFor((action: ClanAction) => select([ownRank], rank => may(rank, action)))

const playerCanBeInvitedToClan =
  (playerId: string | undefined): Query<boolean> =>
  state => {
    const clan = KEY_OWN_CLAN(state)
    return !!clan && !!playerId && !clan.clanIsFull && mayInClan('invite')(state) && !clan.member(playerId)
  }

export const clanSelectors = {
  ownClan: KEY_OWN_CLAN,
  ownClanLoaded: KEY_OWN_CLAN_LOADED,
  ownClanId: select([KEY_OWN_CLAN], own => own?.clan.id),
  hasClan: select([KEY_OWN_CLAN], own => !!own),
  acceptedMembers: select([KEY_OWN_CLAN], own => own?.acceptedMembers ?? []),
  newOrEditClan: KEY_NEW_OR_EDIT,
  ownRank,
  isClanLeader: select([ownRank], rank => rank === 'leader'),
  isCoClanLeader: select([ownRank], rank => rank === 'coLeader'),
  participateInClanQuests: select([ownMember], member => !!member?.participateInClanQuests),
  playerCanBeInvitedToClan,
  /** The only member of each entry is the own player, invited or asking to join. */
  openInvitationsAndJoinRequests: KEY_OPEN_REQUESTS,
  getOwnedIcons: KEY_OWNED_ICONS,
  blacklist: KEY_BLACKLIST,
  logEntries: KEY_CLAN_LOG,
}
