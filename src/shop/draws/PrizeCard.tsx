/*
 * Draws a prize as a framed card whose colour follows its rarity, and speaks it when it has just
 * been won. Whatever the prize carries itself wins over what useShownReward looks up, and the
 * lookup fills the gaps. The picture is chosen apart from the card, so it can also be drawn
 * without a frame. The card's measures derive from its width, so a caller decides only that and
 * whether the card stretches.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import type {RewardPreview} from '~/base/modals'
import {useQuery} from '~/base/react'
import {breakableName} from '~/base/texts/breakableName'
import {amountText} from '~/base/texts/formats'
import {RewardPicture, rewardText, useShownReward} from '~/core/components/RewardPicture'
import {ItemRarity} from '~/core/records/rarity'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {useAnnounced} from '~/ui/useAnnounced'
import {painted} from '~/ui/webStyle'
import type {PictureName} from '~assets/out/pictures'

/** What a draw has given. */
export interface Prize {
  readonly reward: RewardPreview
  /**
   * Left out, it counts as 1, and the caption then shows the title without a number.
   */
  readonly amount?: number
  /** These replace what the catalogue says of the reward. */
  readonly picture?: PictureName
  readonly title?: string
  readonly rarity?: string
}

const useStyles = themedStyles(({look}) => ({
  card: {alignItems: 'center', overflow: 'hidden', borderRadius: 18, backgroundColor: look.card},
  filling: {flexGrow: 1},
  window: {alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center'},
  captionPlace: {flexGrow: 1, justifyContent: 'center', paddingHorizontal: 3, paddingVertical: 4},
  caption: {fontSize: 13, lineHeight: 17, fontWeight: '800', textAlign: 'center'},
  largeCaption: {fontSize: 17, lineHeight: 22},
}))

/**
 * The hook runs before the early return because React needs the same hooks on every render. Its
 * title only serves as alt text for an overriding picture that brings no title.
 */
export function PrizePicture({prize, size}: {prize: Prize; size: number}) {
  const {title} = useShownReward(prize.reward)
  if (!prize.picture) return <RewardPicture reward={prize.reward} size={size} unknown="present1" />
  return <Picture name={prize.picture} size={size} alt={prize.title ?? title} />
}

interface PrizeCardProps {
  prize: Prize
  width: number
  /** As high as its parent, so that the cards of a row are equal. */
  fillsHeight?: boolean
  children?: ReactNode
}

/** A prize in the frame of its rarity. */
export function PrizeCard({prize, width, fillsHeight, children}: PrizeCardProps) {
  const styles = useStyles()
  const shown = useShownReward(prize.reward)
  const rarity = prize.rarity ?? shown.rarity
  // With no rarity from either source the accent colour is used. Two hex digits of alpha are
  // appended to this value further down, so it has to be a six-digit hex colour.
  const color = rarity ? colors[ItemRarity.getColorForRarity(rarity)] : colors.accent
  const title = prize.title ?? shown.title
  const {amount = 1} = prize
  // Exactly 130 still gets the thin border and the small caption. A width of 200 gives a border of
  // 6, a window 172 high and a picture of 140.
  const isLarge = width > 130
  return (
    <View
      style={[
        styles.card,
        fillsHeight && styles.filling,
        {width, borderWidth: isLarge ? 6 : 4, borderColor: color, boxShadow: `0px 0px 26px ${color}aa`},
      ]}
    >
      <View
        style={[styles.window, {height: width * 0.86}, painted(`linear-gradient(to bottom, ${color}cc, ${color}22)`)]}
      >
        <PrizePicture prize={prize} size={width * 0.7} />
      </View>
      <View style={styles.captionPlace}>
        <ThemedText numberOfLines={3} style={[styles.caption, isLarge && styles.largeCaption]}>
          {breakableName(amount > 1 ? `${amountText(amount)} ${title}` : title)}
        </ThemedText>
      </View>
      {children}
    </View>
  )
}

/** One that has just been won, which is also spoken. */
export function WonPrize({prize, width}: Pick<PrizeCardProps, 'prize' | 'width'>) {
  // Speaks the reward's own text with its amount; a title or picture that overrides the catalogue
  // does not reach the announcement.
  useAnnounced(useQuery(state => rewardText(state, prize.reward, prize.amount)))
  return <PrizeCard prize={prize} width={width} />
}
