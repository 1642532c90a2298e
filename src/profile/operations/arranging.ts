/** The lists of the own profile that can be ordered or hidden, as rows of one kind. */
import type {Operation, Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {ownPlayerSaves} from '~/core/operations/player'
import type {ImageInfo} from '~/core/records/imageInfo'
import {KEY_PLAYER, ownPlayerId} from '~/core/state/ownPlayer'
import {outfitRequests} from '~/inventory/operations/sending'
import {loadBadgeVisibility} from '~/inventory/operations/slots'
import type {AvatarSlot} from '~/inventory/records/avatarSlot'
import {BadgeVisibility} from '~/inventory/records/ownedItems'
import {ownedBadges, ownsProfileCustomization} from '~/inventory/state/inventory'
import {KEY_AVATAR_SLOTS, KEY_BADGE_VISIBILITY} from '~/inventory/state/slots'
import type {SortMode} from '~/profile/dialogIds'
import {
  updateOwnAvatarSlotsForProfile,
  updateOwnBadges,
  updateProfileEntries,
  type Save,
} from '~/profile/operations/edit'
import {getAvatarsAndBadgesForPlayer} from '~/profile/operations/load'
import {getBadgeInfo, VETERAN_BADGE_IDS, withoutLowerVeteranBadges} from '~/profile/records/badges'
import {PROFILE_ENTRIES, sortedEntryIds} from '~/profile/records/entries'
import {avatarSlotsOfPlayer} from '~/profile/state/profile'
import {featureFlag} from '~/settings/featureFlags/state'

export interface Row {
  readonly id: string
  readonly visibility: string
  /** An avatar slot has none: it is named by its place. */
  readonly title?: string
  readonly slot?: AvatarSlot
  readonly picture?: ImageInfo | undefined
}

interface Arrangement {
  readonly title: TextKey
  /**
   * `false` when the saved state could not be loaded: saving would overwrite it. For the same reason it waits for changes
   * that are still being saved.
   */
  readonly load: Operation<Promise<readonly Row[] | false>>
  readonly save: (rows: readonly Row[]) => Save
  /** The position of the first row that can be moved. */
  readonly firstMovable: Query<number>
  readonly canHide: Query<boolean>
}

const avatarSlots: Arrangement = {
  title: 'common_avatars',
  async load(dispatch, getState) {
    await outfitRequests(async () => {})
    const ownId = ownPlayerId(getState()) ?? ''
    if (!(await dispatch(getAvatarsAndBadgesForPlayer(ownId)))) return false
    const shownSlots = avatarSlotsOfPlayer(ownId)(getState()) ?? []
    const ownSlots = KEY_AVATAR_SLOTS(getState())
    return shownSlots.map(shown => {
      // A profile may lack backgrounds that are switched off; they are saved with the slots all the same.
      const slot = shown.copy({background: shown.background ?? ownSlots?.[shown.slot]?.background})
      return {id: String(slot.slot), visibility: slot.visibility ?? 'PUBLIC', slot}
    })
  },
  save: rows =>
    updateOwnAvatarSlotsForProfile(
      rows.map(({slot, visibility}, position) => slot!.copy({slot: position, visibility})),
    ),
  firstMovable: () => 0,
  canHide: featureFlag('profileCustomizationEnabled'),
}

const profileEntries: Arrangement = {
  title: 'common_edit_profile_entries',
  async load(_, getState) {
    await ownPlayerSaves(async () => {})
    const player = KEY_PLAYER(getState())
    if (!player) return false
    return sortedEntryIds(player).map(id => {
      const {type, label, visibility} = PROFILE_ENTRIES[id]
      return {id: type, title: strings[label], visibility: player[visibility] ?? 'PUBLIC'}
    })
  },
  save: rows => updateProfileEntries(rows.map(({id, visibility}, order) => ({type: id, visibility, order}))),
  // The level and the roses stay on top.
  firstMovable: state => (ownsProfileCustomization(state) ? 2 : Infinity),
  canHide: () => true,
}

const badges: Arrangement = {
  title: 'common_badges',
  async load(dispatch, getState) {
    if (!(await dispatch(loadBadgeVisibility()))) return false
    const saved = KEY_BADGE_VISIBILITY(getState())
    return withoutLowerVeteranBadges(ownedBadges(getState())).map(({id, storeImage}) => ({
      id,
      title: getBadgeInfo(id)?.title ?? strings.common_avatar_item_badge,
      picture: storeImage,
      visibility: saved?.find(({badgeId}) => badgeId === id)?.visibility ?? 'PUBLIC',
    }))
  },
  // The lower veteran badges have no row and follow the highest: otherwise hiding it would bring them out.
  save: rows => (dispatch, getState) => {
    const veteranRow = rows.find(({id}) => VETERAN_BADGE_IDS.includes(id))
    const all = ownedBadges(getState()).map(({id}) => {
      const row = VETERAN_BADGE_IDS.includes(id) ? veteranRow : rows.find(other => other.id === id)
      return new BadgeVisibility({badgeId: id, visibility: row?.visibility})
    })
    return dispatch(updateOwnBadges(all))
  },
  firstMovable: () => Infinity,
  canHide: () => true,
}

export const ARRANGEMENTS: Readonly<Record<SortMode, Arrangement>> = {
  AVATAR_SLOTS: avatarSlots,
  PROFILE_ENTRIES: profileEntries,
  BADGES: badges,
}
