/*
 * Draws the picture area of an offer: a frame of fixed proportions that holds the goods, then the
 * ribbon and badges, then the caller's children. Later elements lie over earlier ones, so their
 * order in the frame is the stacking order. The goods come from the row that `kindOf` finds for
 * the offer: a shipped picture wins, then a promotion image, and a window of emojis is the last
 * resort.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {emojisById} from '~/core/state/catalogue'
import {EmojiView} from '~/inventory/components/EmojiView'
import type {Offer} from '~/shop/offers/kind'
import {kindOf} from '~/shop/offers/listing'
import {Ribbon} from '~/shop/offers/Ribbon'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Picture} from '~/ui/pictures/Picture'
import {PromotionImage} from '~/ui/pictures/PromotionImage'

/**
 * The catalogue may have no entry for an id, or not be there yet; the cell then keeps its place
 * without a picture. Ids double as keys, so a list must not repeat one.
 */
function EmojiWindow({emojiIds, moves}: {emojiIds: readonly string[]; moves?: boolean}) {
  const emojis = useQuery(emojisById)
  // Aims at two rows: half of the emojis, rounded up, share 92% of the width, and never fewer than
  // three columns are reckoned with, so that a few emojis don't grow too wide. Eight emojis get 92
  // / 4 = 23% each, two get 92 / 3, about 30.7%.
  const width = `${92 / Math.max(3, Math.ceil(emojiIds.length / 2))}%` as const
  return (
    <View style={[styles.fill, styles.emojis]}>
      <BackgroundTile backgroundColor="#432b73" />
      {/* Reviewers of the app stores see offers that the server has not filled. */}
      {!emojiIds.length && (
        <View>
          <Picture name="avatar_item_set" size={96} />
        </View>
      )}
      {emojiIds.map(id => (
        <View key={id} style={[styles.emoji, {width}]}>
          {moves ? (
            <View style={styles.animation}>
              <EmojiView emoji={emojis?.get(id)} autoPlay loop />
            </View>
          ) : (
            <Picture lazy source={emojis?.get(id)?.staticImageSource} style={styles.fill} />
          )}
        </View>
      ))}
    </View>
  )
}

interface OfferPictureProps {
  offer: Offer
  /** There, emojis play their animations. */
  inDialog?: boolean
  children?: ReactNode
}

function Goods({offer, inDialog = false}: OfferPictureProps) {
  const {picture: shipped, promotion} = kindOf(offer)
  // A kind gives either a picture name or a query for one. This hook has to stay above the early
  // returns, since hooks must run in the same order on each render.
  const picture = useQuery(state => (typeof shipped === 'function' ? shipped(state) : shipped))
  // An offer without an image of its own borrows the name and colour of its first item set.
  // Falling back to the offer itself keeps the next line from destructuring `undefined`.
  const ownPicture = offer.imageName ? offer : (offer.itemSets?.[0] ?? offer)
  const {imageName, imagePrimaryColor} = promotion?.(offer, inDialog) ?? ownPicture
  if (picture) return <Picture lazy name={picture} resizeMode="cover" style={styles.fill} />
  if (!imageName || offer.type === 'EMOJIS') return <EmojiWindow emojiIds={offer.emojiIds ?? []} moves={inDialog} />
  return <PromotionImage imageName={imageName} imagePrimaryColor={imagePrimaryColor} />
}

/** An offer's goods with its badges. Children lie over it. */
export function OfferPicture({offer, inDialog, children}: OfferPictureProps) {
  const ribbon = useQuery(state => kindOf(offer).ribbon?.(state))
  return (
    <View style={styles.frame}>
      <Goods offer={offer} inDialog={inDialog} />
      {!!ribbon && <Ribbon text={ribbon} />}
      {offer.type === 'AVATAR_ITEMS_SET_DISCOUNTED' && (
        <Picture name="avatar_item_set_discount" size={56} alt={strings.offer_on_sale} style={styles.sale} />
      )}
      {offer.canOnlyBeGifted && (
        <Picture name="gift_received_outlined" size={56} alt={strings.offer_gift_only} style={styles.gift} />
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: {width: '100%', aspectRatio: 724 / 350, overflow: 'hidden'},
  fill: {position: 'absolute', top: 0, left: 0, width: '100%', height: '100%'},
  emojis: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', alignContent: 'space-evenly'},
  emoji: {height: '40%', alignItems: 'center'},
  animation: {height: '100%', aspectRatio: 1, alignItems: 'center', justifyContent: 'center'},
  sale: {position: 'absolute', top: 6, right: 6},
  gift: {position: 'absolute', top: 36, left: 10, transform: [{rotate: '-20deg'}]},
})
