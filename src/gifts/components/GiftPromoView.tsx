/** The picture of what was given. */
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {lookUp} from '~/core/records/byId'
import {avatarItemsById, emojisById} from '~/core/state/catalogue'
import type {Gift, GiftGroup} from '~/gifts/records'
import {avatarItemName} from '~/inventory/state/itemNames'
import {featureFlag} from '~/settings/featureFlags/state'
import {Motion} from '~/ui/animation/Motion'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Picture} from '~/ui/pictures/Picture'
import {PromotionImage} from '~/ui/pictures/PromotionImage'

/** For those who do not see its picture. */
const giftName =
  ({avatarItemId, emojiId}: Gift): Query<string | undefined> =>
  state => {
    // An avatar item goes before an emoji. If neither is found in the catalogue the name is
    // undefined, and the picture has no alternative text.
    const item = lookUp(avatarItemsById(state), avatarItemId)
    return item ? avatarItemName(item)(state) : lookUp(emojisById(state), emojiId)?.spokenName
  }

const STARTER_CARDS = 'starter_pack_cards_promotion_shop'

/**
 * The keys avatarItem and emoji are also the values of a group's type, so GiftGroupPromoView can
 * pick its lookup with pictures[type]. Renaming one here breaks that. An unknown id gives
 * undefined, which lets callers fall back.
 */
function useItemPictures() {
  const avatarItems = useQuery(avatarItemsById)
  const emojis = useQuery(emojisById)
  return {
    avatarItem: (id?: string) => lookUp(avatarItems, id)?.storeImage?.imageSrc,
    emoji: (id?: string) => lookUp(emojis, id)?.staticImageSource,
  }
}

/**
 * For gifts that are neither an avatar item nor an emoji. A calendar icon wins over role cards; a
 * roleCardCount of 1 gives the single card, 3 the plural one, and 0 nothing.
 */
function otherPicture({calendarIconImageName, roleCardCount}: Gift) {
  if (calendarIconImageName) return {uri: `${config.api.cosmeticsCdnUrl}/calendars/${calendarIconImageName}@3x.png`}
  if (roleCardCount > 0) return pictureSource(roleCardCount > 1 ? 'role_card_plural' : 'role_card_single')
  return undefined
}

export const GiftBanner = () => <Picture name="gift_promotion_shop" resizeMode="cover" style={styles.banner} />

export function GiftPromoView({gift, popsIn}: {readonly gift: Gift; readonly popsIn?: boolean}) {
  const isEnabled = useQuery(featureFlag('season46QoLEnabled'))
  const pictures = useItemPictures()
  const name = useQuery(giftName(gift))
  // Stands below the hooks because React needs them to run in the same order on every render,
  // whether the flag is on or off.
  if (!isEnabled) return null
  // The first picture found wins: avatar item, emoji, then calendar or role cards. An item that is
  // missing from the catalogue therefore falls through to the promotion images below, and at last
  // to the general banner.
  const source = pictures.avatarItem(gift.avatarItemId) ?? pictures.emoji(gift.emojiId) ?? otherPicture(gift)
  if (source) {
    return (
      <View style={styles.window}>
        <BackgroundTile backgroundColor={WRAPPING} />
        <Motion name={popsIn ? 'popIn' : undefined} duration={500} style={styles.item}>
          <Picture source={source} alt={name} style={styles.all} />
        </Motion>
      </View>
    )
  }
  // This one name is drawn as a Picture in the banner's shape; other names go to PromotionImage
  // with their colour.
  if (gift.promoImageName === STARTER_CARDS)
    return <Picture name={STARTER_CARDS} resizeMode="cover" style={styles.banner} />
  if (!gift.promoImageName) return <GiftBanner />
  return <PromotionImage imageName={gift.promoImageName} imagePrimaryColor={gift.promoImagePrimaryColor} />
}

/** Four, nine, sixteen and twenty-five items form squares. */
function getItemSizePercent(count: number) {
  // The widths leave room for just two, three, four, five or six in a row: 2 × 45 is 90 percent,
  // and a third would not fit. Five items get 30, so they stand as three and two.
  if (count <= 4) return 45
  if (count <= 9) return 30
  if (count <= 16) return 22
  return count <= 25 ? 18 : 15
}

export function GiftGroupPromoView({giftGroup: {itemIds, type}}: {readonly giftGroup: GiftGroup}) {
  const isEnabled = useQuery(featureFlag('season46QoLEnabled'))
  const pictures = useItemPictures()
  if (!isEnabled || !itemIds.length) return null
  // Reckoned from all ids, including those for which no picture is found below.
  const width = `${getItemSizePercent(itemIds.length)}%` as const
  return (
    <View style={styles.grid}>
      <BackgroundTile backgroundColor={WRAPPING} />
      {itemIds.map(id => {
        const source = pictures[type](id)
        // An id without a picture is left out, and the others close up.
        return (
          source && (
            <View key={id} style={{width, aspectRatio: 1, padding: 2}}>
              <Picture source={source} style={styles.all} />
            </View>
          )
        )
      })}
    </View>
  )
}

/**
 * Defined below the components that use it, which works because they read it when they render,
 * after the module has run.
 */
const WRAPPING = '#432b73'
const styles = StyleSheet.create({
  banner: {width: '100%', aspectRatio: 2.18},
  window: {width: '100%', aspectRatio: 2.18, alignItems: 'center', justifyContent: 'center'},
  item: {width: '50%', height: '80%'},
  all: {width: '100%', height: '100%'},
  grid: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', padding: 8},
})
