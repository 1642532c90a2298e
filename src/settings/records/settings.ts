/** What the player has chosen on this device. Changed by `copy`, and handed to `setSettings`. */
import {config} from '~/base/config'
import {flag, number, oneOf, or, record, text, type Field} from '~/base/record'
import type {LanguageCode} from '~/base/texts/languages'
import {strings} from '~/base/texts/strings'
import {FriendsSortTypes} from '~/friends/records/friendsSortTypes'
import {AvatarItemTagOrTagsGroup, EXTRA_ITEMS} from '~/inventory/records/itemTags'
import {ALPHABETICAL, findKeyboardLayoutById} from '~/settings/records/keyboardLayouts'

const on = or(flag, true)
const off = or(flag, false)
const between = (min: number, max: number): Field<number> => ({
  read: value => (Number(value) >= min && Number(value) <= max ? Number(value) : undefined),
})
const volume = between(0, config.soundVolumeMax)

/** A path through the tree of tags, stored as a text inside the settings. */
const tags: Field<readonly AvatarItemTagOrTagsGroup[]> = {
  read(value) {
    try {
      return AvatarItemTagOrTagsGroup.fromObjectArray(JSON.parse(value as string))
    } catch {
      return undefined
    }
  },
  write: (path: readonly AvatarItemTagOrTagsGroup[]) => JSON.stringify(path.map(tag => tag.toObject())),
}

/** Games are played in a language, not in one of its regions: "pt" for "pt-BR". */
export const withoutRegion = (language: string | undefined) => language?.split(/[-_]/)[0]

/** A setting that was stored before a newer one existed takes the newer one's default. */
export class Settings extends record({
  appLanguage: text,
  gameLanguage: text,
  rankedGameLanguage: text,
  customGamesLanguage: text,
  advancedGamesLanguage: text,
  crazyFunGamesLanguage: text,
  dailyRewardNotifications: on,
  newQuickGameRolesNotifications: on,
  newAdvancedGameRolesNotifications: off,
  newRankedGameRolesNotifications: off,
  rankedSeasonNotifications: on,
  battlePassSeasonNotifications: on,
  newClanQuestsAvailableNotifications: on,
  clanChatMentionsNotifications: on,
  /** Off unless said otherwise: a game with voices silences the rest with empty settings. */
  soundEffects: off,
  backgroundMusic: off,
  legacyMusic: off,
  showIntros: on,
  showRoleHints: on,
  showRedFlashOnOwnDeath: on,
  clanChatShowJoinLeaveMessages: on,
  confirmLeaveGameLobby: off,
  animateEmojisInModal: off,
  fadeInAvatars: on,
  inventoryRareFirst: off,
  inventoryFavoriteFirst: on,
  inventoryShowOnlyOwnedItems: off,
  inventoryShowOnlyUnownedItems: off,
  inventoryShowHiddenOnly: off,
  inventoryTagFilter: tags,
  vibrateOnGameStart: on,
  vibrateOnGameEnd: off,
  vibrateOnHeroGameFound: on,
  friendsSortType: oneOf(Object.values(FriendsSortTypes)),
  showEmojisAnimations: on,
  showRoseAnimations: on,
  showDeathAnimations: on,
  showHeroAnimation: on,
  soundEffectVolume: or(volume, config.soundVolumeMax),
  musicVolume: or(volume, 3),
  highlightOnPing: on,
  showDeadOverlay: on,
  friendsLobbyDefaultGameMode: text,
  showWerewolfRolesOnGameGrid: on,
  darkMode: off,
  webAvatarScale: or(between(0.5, 1.5), 0.8),
  webHideRoleNames: off,
  webInverseLayout: off,
  randomAvatarSlot: off,
  hidePlayerNames: off,
  animateChatEmojis: on,
  hangmanKeyboardLayoutId: or({read: id => findKeyboardLayoutById(id as string)?.id} as Field<string>, ALPHABETICAL.id),
  clanQuestsFilterType: oneOf(['GEMS', 'GOLD']),
  clanQuestsFilterOwned: oneOf(['OWNED', 'NOT_OWNED']),
  inventoryShownNewFromHours: or(number, 24),
  cosmeticsShowGravestones: on,
  cosmeticsShowRoleIcons: on,
  sortRoleCardsByRole: on,
  sortRoleCardsByRarity: off,
  sortRoleCardsByEquipped: off,
  inventorySortRoleIconsByRole: on,
  inventorySortRoleIconsByRarity: off,
  inventorySortRoleIconsByEquipped: off,
  dodgeBlockedPlayers: on,
  chatBubbleEnabled: on,
  bandedRowColorsEnabled: off,
}) {
  static createDefault = () => new Settings({appLanguage: deviceLanguage(), soundEffects: true, backgroundMusic: true})

  get hangmanKeyboardLayout() {
    return findKeyboardLayoutById(this.hangmanKeyboardLayoutId) ?? ALPHABETICAL
  }

  /** The entry for all items is no filter. */
  withInventoryTagFilter(path: readonly AvatarItemTagOrTagsGroup[] | undefined) {
    const isAll = path?.length === 1 && path[0]!.tagId === EXTRA_ITEMS.getExtraAllItems.tagId
    return this.copy({inventoryTagFilter: isAll ? undefined : path})
  }
}

/** Devices that want a language in its other letters, and ours for it. */
const IN_OTHER_LETTERS: readonly (readonly [RegExp, LanguageCode])[] = [
  [/^zh[-_](hant|tw|hk|mo)/i, 'zh_Hant'],
  [/^sr[-_]cyrl/i, 'srCyrl'],
]

/** The region is left out, but for Brazil. */
function deviceLanguage() {
  const language = strings.getInterfaceLanguage() ?? ''
  const other = IN_OTHER_LETTERS.find(([locale]) => locale.test(language))
  if (other) return other[1]
  return /^pt[-_]br$/i.test(language) ? language : language.split('-')[0]!
}
