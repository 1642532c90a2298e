/** The pieces that the shop's sections are laid out with. */
import {Children, type ReactNode} from 'react'
import {View} from 'react-native'
import {breakableName} from '~/base/texts/breakableName'
import {strings} from '~/base/texts/strings'
import {listText, numberText} from '~/base/texts/formats'
import type {ImageSource} from '~/platform/services'
import {Price} from '~/shop/purchase/Price'
import {ShopOfferBanner} from '~/shop/screen/ShopOfferBanner'
import {useBusy} from '~/ui/buttons/busy'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {Card} from '~/ui/layout/Card'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {painted} from '~/ui/webStyle'

/** Where one, two and three copies of a picture stand: x, y and scale. */
// prettier-ignore
const HEAPS = [
  [[0, 0, 1]],
  [[-17, -9, 0.72], [17, 9, 0.72]],
  [[0, -16, 0.62], [-22, 14, 0.62], [22, 14, 0.62]],
] as const

const useStyles = themedStyles(({look, isDark}) => ({
  shelf: {gap: 6},
  cells: {flexDirection: 'row', justifyContent: 'center', marginHorizontal: -5},
  place: {padding: 5},
  card: {flexGrow: 1},
  window: {height: 92, alignItems: 'center', justifyContent: 'center'},
  goods: {position: 'absolute', width: '80%', height: 78},
  amount: {flexGrow: 1, paddingHorizontal: 4, paddingVertical: 5, fontSize: 16, fontWeight: '800', textAlign: 'center'},
  tag: {
    minHeight: 34,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
    backgroundColor: isDark ? look.raised : look.well,
  },
  // Wide enough for three digits: beside each other, all prices go under their titles or none.
  roundTag: {minWidth: 75, borderRadius: 17},
  priceText: {fontWeight: '800'},
  info: {position: 'absolute', top: 2, right: 2, padding: 8},
  // On a narrow card the price stands under the title.
  caption: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    gap: 10,
    minHeight: 54,
    paddingHorizontal: 14,
    paddingVertical: 8,
  },
  title: {flex: 1, minWidth: 110, fontSize: 17, fontWeight: '800'},
}))

/** So many in each row. A last one that would stand alone joins the others. */
export function rowLengths(count: number, columns: number) {
  if (columns === 1 || count <= columns) return columns === 1 ? Array<number>(count).fill(1) : [count]
  const fullRows = Math.ceil(count / columns)
  const rowCount = Math.floor(count / fullRows) > 1 ? fullRows : fullRows - 1
  return Array.from({length: rowCount}, (_, row) => Math.floor((count + rowCount - 1 - row) / rowCount))
}

/** Cells in centred rows, under a banner. */
export function Shelf({title, columns, children}: {title?: string; columns: number; children: ReactNode}) {
  const styles = useStyles()
  const cells = Children.toArray(children)
  const lengths = rowLengths(cells.length, columns)
  const starts = lengths.map((_, row) => lengths.slice(0, row).reduce((sum, length) => sum + length, 0))
  return (
    <View style={styles.shelf}>
      {!!title && <ShopOfferBanner title={title} />}
      {lengths.map((length, row) => (
        <View key={row} style={styles.cells}>
          {cells.slice(starts[row]!, starts[row]! + length).map((cell, place) => (
            <View
              key={place}
              style={[styles.place, {width: `${Math.floor(10_000 / Math.max(columns, length)) / 100}%`}]}
            >
              {cell}
            </View>
          ))}
        </View>
      ))}
    </View>
  )
}

/** A number is a price in gems. */
type Tag = number | string | ReactNode
function PriceTag({price, isRound}: {price: Tag; isRound?: boolean}) {
  const styles = useStyles()
  let content = price
  if (typeof price === 'number') content = <Price price={price} currency="gems" />
  if (typeof price === 'string') content = <ThemedText style={styles.priceText}>{price}</ThemedText>
  return <View style={[styles.tag, isRound && styles.roundTag]}>{content}</View>
}

const priceWords = (price: Tag) =>
  typeof price === 'number' ? strings.formatString(strings.currency_gems, price) : price

interface ShopOfferCellProps {
  /** What is sold, with its amount, for those who do not see the picture. */
  goods?: string
  amount: number | string
  price: Tag
  imgSource: ImageSource | undefined
  /** Of the picture, up to three: larger packs of the same thing look larger. */
  copies?: number
  /** The light behind the goods. */
  glow: string
  /** The cell is busy until a promise has settled. */
  onPress: () => unknown
  onLoyaltyInfo?: () => void
}

/** A pack: an amount of something for a price. */
export function ShopOfferCell({
  goods,
  amount,
  price,
  imgSource,
  copies = 1,
  glow,
  onPress,
  onLoyaltyInfo,
}: ShopOfferCellProps) {
  const styles = useStyles()
  const [isBusy, press] = useBusy(onPress)
  const cost = priceWords(price)
  const label = goods && typeof cost === 'string' ? listText([goods, cost]) : undefined
  return (
    <View style={styles.card}>
      <Card flush onPress={press} accessibilityLabel={label} aria-busy={isBusy} style={styles.card}>
        <View style={[styles.window, painted(`linear-gradient(to bottom, ${glow}88, ${glow}00)`)]}>
          {HEAPS[Math.min(copies, HEAPS.length) - 1]!.map(([translateX, translateY, scale], index) => (
            <Picture
              key={index}
              lazy
              source={imgSource}
              style={[styles.goods, {transform: [{translateX}, {translateY}, {scale}]}]}
            />
          ))}
        </View>
        {/* The space keeps the amount and the price apart for voice control, which reads them as one text. */}
        <ThemedText
          style={styles.amount}
        >{`${typeof amount === 'number' ? numberText(amount) : breakableName(amount)} `}</ThemedText>
        <PriceTag price={isBusy ? <ThemedActivityIndicator accent /> : price} />
      </Card>
      {onLoyaltyInfo && (
        <Touchable accessibilityLabel={strings.common_loyalty_token} onPress={onLoyaltyInfo} style={styles.info}>
          <ThemedIcon name="info-circle" size={18} />
        </Touchable>
      )}
    </View>
  )
}

interface ShopOfferCardProps {
  title: string
  price?: Tag
  onPress: () => unknown
  /** Its picture. */
  children: ReactNode
}

/** A promotion: a wide picture, its title and its price. */
export function ShopOfferCard({title, price, onPress, children}: ShopOfferCardProps) {
  const styles = useStyles()
  return (
    <Card flush onPress={onPress} style={styles.card}>
      {children}
      <View style={styles.caption}>
        <ThemedText numberOfLines={3} style={styles.title}>
          {title}
        </ThemedText>
        {price === undefined ? <ThemedIcon name="chevron-right" size={16} /> : <PriceTag price={price} isRound />}
      </View>
    </Card>
  )
}
