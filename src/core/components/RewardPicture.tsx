/** A reward as it is shown everywhere: what it looks like, and what it is called. */
import {View, type ImageStyle, type StyleProp, type ViewStyle} from 'react-native'
import type {RewardPreview} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import type {RootState} from '~/base/store'
import {amountText, labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {
  avatarItemsById,
  backgroundsById,
  bodyPaintsById,
  emojisById,
  loadingScreensById,
  profileIconBordersById,
  profileIconsById,
  roleIconsById,
  rosePackagesById,
  talismansById,
} from '~/core/state/catalogue'
import {equippedRoseSkin} from '~/inventory/state/inventory'
import {AvatarItemType} from '~/inventory/records/avatarItem'
import {avatarItemName, profileIconName} from '~/inventory/state/itemNames'
import type {RewardType} from '~/core/records/rewards'
import type {ItemRarity} from '~/core/records/rarity'
import type {ImageSource} from '~/platform/services'
import {KEY_BATTLE_PASS_SEASON} from '~/shop/battlePass/state'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'
import type {PictureName} from '~assets/out/pictures'

/**
 * How a reward looks, whatever its kind. `source` is missing when the catalogue has no such item
 * or no picture for it; the component then puts its `unknown` picture there.
 */
interface Shown {
  readonly source?: ImageSource
  readonly title: string
  /** Where the title names only the kind: what tells it apart for those who do not see it. */
  readonly name?: string
  readonly rarity?: ItemRarity
}
/**
 * `id` reads a field of the reward as text and gives an empty string when it is missing, so an
 * entry only has to name the field that holds its id.
 */
type Show = (state: RootState, id: (field: string) => string) => Shown

/**
 * For kinds that look the same whatever the state. The title is a function so that the text is
 * read when the reward is shown and not when the module loads.
 */
const fixed =
  (name: PictureName, title: () => string): Show =>
  () => ({source: pictureSource(name), title: title()})

/**
 * One entry for each `RewardType`; the `Record` makes the compiler ask for an entry when a kind is
 * added. A catalogue may be absent and an item may be unknown, so each lookup uses `?.` and still
 * returns a title.
 */
const shows: Readonly<Record<RewardType, Show>> = {
  // The title is the kind of item, not its own name; `rewardText` looks that name up itself.
  // Without the item not even the kind is known, so it is called a surprise.
  AVATAR_ITEM(state, id) {
    const item = avatarItemsById(state)?.get(id('avatarItemId'))
    return {
      source: item?.storeImage?.imageSrc,
      title: item ? AvatarItemType.typeToString(item.type ?? '') : strings.reward_surprise,
      rarity: item?.rarity,
    }
  },
  // Prefers the small picture and takes the shop's one when there is none. Both are by day: the
  // theme plays no part here.
  BACKGROUND(state, id) {
    const item = backgroundsById(state)?.get(id('backgroundId'))
    return {
      source: (item?.imageSmallDay ?? item?.imageStoreDay)?.imageSrc,
      title: strings.reward_background,
      rarity: item?.rarity,
    }
  },
  LOADING_SCREEN(state, id) {
    const item = loadingScreensById(state)?.get(id('loadingScreenId'))
    return {source: item?.imageStore?.imageSrc, title: strings.reward_loading_screen, rarity: item?.rarity}
  },
  BODY_PAINT(state, id) {
    const item = bodyPaintsById(state)?.get(id('bodyPaintId'))
    return {source: item?.storeImage?.imageSrc, title: strings.common_avatar_item_body_paint, rarity: item?.rarity}
  },
  // The title says only that it is an emoji, so `name` adds what it shows. Without the item `name`
  // is undefined, and `rewardText` falls back to the title.
  EMOJI(state, id) {
    const item = emojisById(state)?.get(id('emojiId'))
    return {
      source: item?.staticImageSource,
      title: strings.common_emoji,
      name: item && labelled(strings.common_emoji, item.spokenName),
      rarity: item?.rarity,
    }
  },
  // `RewardPicture` draws this kind by its id and does not use `source`; title and name still come
  // from here.
  PROFILE_ICON(state, id) {
    const item = profileIconsById(state)?.get(id('profileIconId'))
    return {
      source: item?.image?.imageSrc,
      title: strings.reward_profile_icon,
      name: item && profileIconName(item)(state),
      rarity: item?.rarity,
    }
  },
  PROFILE_ICON_BORDER(state, id) {
    const item = profileIconBordersById(state)?.get(id('profileIconBorderId'))
    return {source: item?.imageLarge?.imageSrc, title: strings.reward_profile_icon_border, rarity: item?.rarity}
  },
  // When the role is not known its name is left empty in the text, so the title stays a string.
  ROLE_ICON(state, id) {
    const item = roleIconsById(state)?.get(id('roleIconId'))
    return {
      source: item?.roleIconImage?.imageSrc,
      title: strings.formatString(strings.reward_role_icon, item?.role?.name ?? ''),
      rarity: item?.getRarity(),
    }
  },
  // The picture depends on the rose skin that the player has equipped, so the same package can
  // look different after a change of skin.
  ROSE_PACKAGE(state, id) {
    const item = rosePackagesById(state)?.get(id('rosePackageId'))
    return {
      source: item && equippedRoseSkin(state).getImageSourceForRosePackage(item),
      title: strings.common_roses,
      rarity: item?.rarity,
    }
  },
  TALISMAN(state, id) {
    const item = talismansById(state)?.get(id('talismanId'))
    return {source: item?.imageSource, title: item?.name ?? strings.reward_talisman, rarity: item?.rarity}
  },
  BATTLE_PASS_COIN: state => ({
    source: KEY_BATTLE_PASS_SEASON(state)?.coinImageSourceLarge ?? pictureSource('battle_pass_coin'),
    title: strings.common_battle_pass_coins,
  }),
  GOLD: fixed('silver_coin', () => strings.reward_gold),
  GEM: fixed('gem', () => strings.reward_gems),
  LOOT_BOX: fixed('loot_box_icon', () => strings.reward_loot_box),
  CARD_LOOT_BOX: fixed('loot_box_cards_icon', () => strings.reward_card_loot_box),
  ROLE_CARD: fixed('icon_cards', () => strings.common_role_card),
  ROLE_CARD_ABILITY_EXCHANGE_VOUCHER: fixed(
    'role_card_ability_exchange_voucher',
    () => strings.role_cards_ability_exchange_voucher,
  ),
  DAILY_CHALLENGE_SHUFFLE_VOUCHER: fixed('daily_challenge_shuffle_voucher', () => strings.reward_shuffle_voucher),
  ROLE: fixed('icon_cards', () => strings.reward_role),
}

/**
 * The entries build a new object on each call, so comparing by identity would report a change
 * every time. Title, rarity and the picture's address are compared instead.
 */
const sameShown = (a: Shown, b: Shown) =>
  a.title === b.title && a.rarity === b.rarity && a.source?.uri === b.source?.uri
/** A kind of reward that this version does not know is a surprise. */
function shownReward(state: RootState, reward: RewardPreview) {
  // `hasOwn` looks at the table's own keys only. With a plain lookup, a type such as `toString`
  // would find an inherited function and call it as if it were an entry.
  const show = Object.hasOwn(shows, reward.type)
    ? shows[reward.type as RewardType]
    : fixed('chest', () => strings.reward_surprise)
  // Ids are compared as text: a 17 in the reward becomes '17', and null or undefined becomes an
  // empty string.
  return show(state, field => String(reward[field] ?? ''))
}
export const useShownReward = (reward: RewardPreview): Shown => useQuery(state => shownReward(state, reward), sameShown)
/** For those who do not see it: "60x Gold", "Hat 17". */
export function rewardText(state: RootState, reward: RewardPreview, amount = 1) {
  // Looked up by id whatever the reward's type is; a reward without `avatarItemId` finds nothing
  // and takes the name from `shownReward`.
  const item = avatarItemsById(state)?.get(String(reward.avatarItemId ?? ''))
  // The title steps in when the entry gave no name of its own.
  const {title, name = title} = shownReward(state, reward)
  const text = item ? avatarItemName(item)(state) : name
  // The amount is put in front only above 1: one piece of gold is just "Gold".
  return amount > 1 ? `${amountText(amount)} ${text}` : text
}
/**
 * Undefined for coins, gold, gems and the other kinds that have no item behind them, so callers
 * must cope with a reward without rarity.
 */
export const rewardRarity = (state: RootState, reward: RewardPreview) => shownReward(state, reward).rarity

interface RewardPictureProps {
  reward: RewardPreview
  size: number
  /** For an item that the catalogue lacks. */
  unknown?: PictureName
  /**
   * For a profile icon this goes to the `View` around it, so pass only what views and images both
   * understand, such as opacity.
   */
  style?: StyleProp<ImageStyle>
}
/**
 * A profile icon is drawn at nine tenths of the size in a box of the full size: with 50 the icon
 * takes 45, and the cell's layout stays the same as for other rewards.
 */
export function RewardPicture({reward, size, unknown = 'chest', style}: RewardPictureProps) {
  // Stays above the branch for profile icons, because a hook has to run on every render, whatever
  // the type.
  const {source, title} = useShownReward(reward)
  // Glyphs and white pictures, which need a ground.
  if (reward.type === 'PROFILE_ICON')
    return (
      <View
        role="img"
        accessibilityLabel={title}
        style={[
          {width: size, height: size, alignItems: 'center', justifyContent: 'center'},
          style as StyleProp<ViewStyle>,
        ]}
      >
        <ProfileIconImage
          profileIconInfo={{iconId: String(reward.profileIconId ?? ''), backgroundColor: colors.xpBarBlue}}
          size={size * 0.9}
        />
      </View>
    )
  // With no source, be it a missing item or a missing picture, the `unknown` one is shown under
  // the same title.
  return <Picture source={source ?? pictureSource(unknown)} size={size} alt={title} style={style} />
}
