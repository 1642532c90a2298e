/** Outfits that are sold as a whole. */
import {flag, list, oneOf, one, record, text} from '~/base/record'
import {config} from '~/base/config'
import {cosmeticSource} from '~/core/records/imageInfo'
import {ItemRarity} from '~/core/records/rarity'
import {EquippedItems} from '~/inventory/records/avatar'
import {SLOTS} from '~/inventory/records/slots'

export class AvatarItemSet extends record({
  id: text,
  avatarItemIds: list(text),
  loadingScreenId: text,
  backgroundId: text,
  imageName: text,
  imagePrimaryColor: text,
  iconName: text,
}) {
  get iconImageSource() {
    return this.iconName ? cosmeticSource('icons', `${this.iconName}.png`) : undefined
  }
}

/** An outfit as three figures wear it. */
export class AvatarItemsSetWithRenderedAvatarImages extends record({
  avatarNeutral: one(EquippedItems),
  avatarMale: one(EquippedItems),
  avatarFemale: one(EquippedItems),
  rarity: oneOf(ItemRarity.ALL),
  fullyOwned: flag,
}) {
  private ids: readonly string[] | undefined

  /** What the figures wear, each item once; everybody has the default eyes and gravestone. */
  get avatarItemIds(): readonly string[] {
    const {defaultEyes, defaultGravestone} = config.avatarItemIds
    const worn = [this.avatarNeutral, this.avatarMale, this.avatarFemale].flatMap(figure =>
      SLOTS.filter(({slot, type}) => slot === type).map(({id}) => figure?.[id]),
    )
    return (this.ids ??= [...new Set(worn)].filter(
      id => id !== undefined && id !== defaultEyes && id !== defaultGravestone,
    ) as string[])
  }
}
