/** The icon beside a player's name: the glyph or picture, how it is coloured, and the border around it. */
import {or, record, text} from '~/base/record'
import {picture} from '~/core/records/imageInfo'
import {pricedInRoses, Purchasable} from '~/core/records/purchasable'

export class ProfileIcon extends record(
  {name: or(text, ''), image: picture('profileIcons'), ...pricedInRoses},
  Purchasable,
) {
  /** A glyph's name also tells its style: "paw_light" and so on. */
  getIcon(): {readonly type: string; readonly name: string | undefined} {
    const [type = '', name] = this.name.split('_')
    return {type, name}
  }
}
export const DEFAULT_PROFILE_ICON = new ProfileIcon({rarity: 'COMMON', name: 'font-awesome-5:paw:light'})
export const DEFAULT_PROFILE_ICON_COLOR = '#0288D1'

export class ProfileIconBorder extends record(
  {imageLarge: picture('profileIconBorders'), imageSmall: picture('profileIconBorders')},
  Purchasable,
) {}

/** How one player's icon is drawn. */
export class ProfileIconInfo extends record({
  iconId: text,
  backgroundColor: text,
  foregroundColor: text,
  mode: text,
  gradientPrimary: text,
  gradientAccent: text,
  gradientDirection: text,
  borderId: text,
}) {}
