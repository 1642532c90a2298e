/** What the player owns. An answer may leave out the lists that have not changed since the inventory the app holds. */
import {config} from '~/base/config'
import {any, flag, from, isPlain, list, number, one, or, record, text, type Makes} from '~/base/record'
import {
  ActiveXpBooster,
  OwnedEmoji,
  OwnedProfileIcon,
  OwnedRoleIcon,
  OwnedRosePackage,
  OwnedRoseSkin,
  OwnedTalisman,
  OwnedXpBooster,
} from '~/inventory/records/ownedItems'

/** Entries that do not say what is owned are left out. */
const entries = <T extends object>(type: Makes<T>, id: keyof T) => {
  const all = list(one(type))
  return or({...all, read: value => all.read(value)?.filter(entry => entry[id])}, [])
}
/** What has none of these, and no earlier inventory to take them from, is no inventory. */
const ownedLists = {
  ownedTalismans: entries(OwnedTalisman, 'talismanId'),
  ownedRosePackages: entries(OwnedRosePackage, 'rosePackageId'),
  ownedProfileIcons: entries(OwnedProfileIcon, 'profileIconId'),
  ownedEmojis: entries(OwnedEmoji, 'emojiId'),
  ownedRoleIcons: entries(OwnedRoleIcon, 'roleIconId'),
  ownedRoseSkins: entries(OwnedRoseSkin, 'roseSkinId'),
}
const ids = or(list(text), [])
const otherLists = {
  avatarItemIds: ids,
  lootBoxes: or(list(any()), []),
  ownedBackgroundIds: ids,
  ownedLoadingScreenIds: ids,
  ownedProfileIconBorderIds: ids,
  ownedBodyPaintIds: ids,
}
const owned = Object.keys(ownedLists) as (keyof typeof ownedLists)[]
const others = Object.keys(otherLists) as (keyof typeof otherLists)[]
const currencies = {
  silverCount: or(number, 0),
  gemCount: or(number, 0),
  roseCount: or(number, 0),
  loyaltyTokenCount: or(number, 0),
}
/** The server's mark does not stand for lists that were changed here: the next answer has to be complete. */
const unconfirmed = {cacheQuery: undefined}
const boosters = {
  ownedXpBoosters: from('ownedActivatableXpBoosters', or(list(one(OwnedXpBooster)), [])),
  activeXpBooster: one(ActiveXpBooster),
}

/** Bought or found once and for all, and gifts that wait. */
const unlocked = {
  ownsCustomPremium: flag,
  ownsAutoDoubleXp: flag,
  ownsDarkMode: flag,
  ownsProfileCustomization: flag,
  ownsTalismansPremium: flag,
  unlockedEasterEggLogIn: flag,
  unlockedEasterEggNotification: flag,
  unlockedEasterEggWebPlay: flag,
  canClaimDarkOwlHat: flag,
  serverRestartRewardClaimed: flag,
}

export class Inventory extends record({
  ...currencies,
  ...otherLists,
  ...ownedLists,
  ...boosters,
  ...unlocked,
  cacheQuery: any(),
}) {
  /** Lists that the answer leaves out are those of `previous`; money and boosters are always the answer's own. */
  static override fromObject<R>(
    this: new (object?: object) => R,
    answer: unknown,
    previous?: Inventory,
  ): R | undefined {
    if (answer instanceof this) return answer
    // Lists may be left out, money never is: without it this is the answer to something else.
    const isWhole =
      isPlain(answer) &&
      (previous
        ? Object.keys(currencies).some(name => typeof answer[name] === 'number')
        : owned.every(name => Array.isArray(answer[name])))
    if (!isWhole) return undefined
    const kept = previous
      ? [...owned, ...others].filter(name => !Array.isArray(answer[name])).map(name => [name, previous[name]])
      : []
    const inventory = new this(answer) as Inventory
    // With its mark, a list that could not be read in full would never be sent again.
    const isDamaged = [...owned, ...others].some(name => {
      const sent = answer[name] ?? []
      return !Array.isArray(sent) || sent.length !== inventory[name].length
    })
    return Object.assign(inventory, Object.fromEntries(kept), isDamaged ? unconfirmed : {}) as R
  }

  /** As the device keeps it: boosters run out, so they are always asked for. */
  override toObject() {
    const {ownedXpBoosters: _, activeXpBooster: __, ...kept} = super.toObject()
    return kept
  }

  withRoleIcons(ownedRoleIcons: readonly OwnedRoleIcon[]) {
    return this.copy({ownedRoleIcons, ...unconfirmed})
  }
  withRoleIconsEquipped(on: readonly {id: string}[], off: readonly {id: string}[]) {
    const has = (icons: readonly {id: string}[], iconId: string) => icons.some(({id}) => id === iconId)
    return this.withRoleIcons(
      this.ownedRoleIcons.map(icon => {
        const equipped = has(on, icon.roleIconId) || (icon.equipped && !has(off, icon.roleIconId))
        return equipped === icon.equipped ? icon : icon.copy({equipped})
      }),
    )
  }
  withTalismanEquipped(talismanId: string, equipped: boolean) {
    return this.copy({
      ownedTalismans: this.ownedTalismans.map(talisman =>
        talisman.talismanId === talismanId ? talisman.copy({equipped}) : talisman,
      ),
      ...unconfirmed,
    })
  }
  withRosesUsed(rosePackageId: string, amount: number) {
    return this.copy({
      ownedRosePackages: this.ownedRosePackages.map(held =>
        held.rosePackageId === rosePackageId ? held.withUsed(amount) : held,
      ),
      ...unconfirmed,
    })
  }

  /** 0 when the last loyalty item is reached. */
  getRequiredLoyaltyTokensUntilNextItem() {
    const next = config.loyaltyItems.find(item => item.neededTokens > this.loyaltyTokenCount)
    return next ? next.neededTokens - this.loyaltyTokenCount : 0
  }
}
