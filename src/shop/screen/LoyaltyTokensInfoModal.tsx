/*
 * Shows the avatar items that loyalty tokens unlock, one page of token amounts at a time. The page
 * table drives it: two helpers turn a player's token count or an item into a page index by
 * counting upper bounds, and the dialog keeps the configured items whose index is that of the page
 * on display. The page follows the token count until an arrow is pressed; from then on the chosen
 * page stays, even if the count changes.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {config, type LoyaltyItem} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {numberText, sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RewardPicture} from '~/core/components/RewardPicture'
import {ownGender} from '~/core/state/ownPlayer'
import {ownInventory} from '~/inventory/state/inventory'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {Mark, PreviewEye} from '~/shop/offers/pictureMarks'
import {Touchable} from '~/ui/buttons/Touchable'
import {Dialog} from '~/ui/dialog/Dialog'
import {Icon, ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** A page holds the items that need more than the page before and at most `to` tokens. */
const PAGES = [
  {from: 8, to: 50, picture: 'dino_promotion'},
  {from: 75, to: 225, picture: 'husky_promotion'},
  {from: 250, to: 400, picture: 'wolf_shaman_promotion'},
  {from: 425, to: 600, picture: 'royal_promotion'},
  {from: 625, to: 850, picture: 'hellinheaven_promotion'},
  {from: 875, to: 1000, picture: 'demonblackwhite_promotion'},
  {from: 1025, to: 1250, picture: 'shadow_promotion'},
  {from: 1325, to: 2000, picture: 'boheme_promotion'},
] as const
const LAST_PAGE = PAGES.length - 1
/**
 * Counts the pages whose upper bound passes the test. As the `to` values rise, that count is also
 * the index of the first page that fails it. The cap matters at the top: with 2,000 tokens all
 * eight bounds pass, and index 8 has no entry, so the last page is used.
 */
const pagesBelow = (isBelow: (to: number) => boolean) => Math.min(LAST_PAGE, PAGES.filter(({to}) => isBelow(to)).length)
/** The page that the player is working on. */
export const pageOfCount = (tokens: number) => pagesBelow(to => to <= tokens)
/**
 * Strict here, but not for players: an item that needs exactly 50 belongs to the first page, while
 * a player who has 50 is done with that page and starts on the second.
 */
export const pageOfItem = ({neededTokens}: Pick<LoyaltyItem, 'neededTokens'>) => pagesBelow(to => to < neededTokens)

const useStyles = themedStyles(({look}) => ({
  picture: {width: '100%', aspectRatio: 2.0646},
  arrow: {
    position: 'absolute',
    top: '50%',
    marginTop: -30,
    width: 42,
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 21,
    backgroundColor: 'rgba(12, 13, 36, 0.6)',
  },
  back: {start: 8},
  forward: {end: 8},
  disabled: {opacity: 0.2},
  items: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8},
  item: {alignItems: 'center', gap: 2, padding: 6, borderRadius: 14, backgroundColor: look.well},
  needed: {flexDirection: 'row', alignItems: 'center', gap: 4},
  lines: {gap: 10},
  bold: {fontWeight: '800'},
}))

/**
 * The caller decides the step and when to disable. Disabling at both ends is what keeps the
 * selected index inside the page table. The arrows are placed by start and end, so they swap sides
 * in a right-to-left layout.
 */
function PageArrow({isForward, disabled, onPress}: {isForward?: boolean; disabled: boolean; onPress: () => void}) {
  const styles = useStyles()
  return (
    <Touchable
      accessibilityLabel={isForward ? strings.loyalty_next_set : strings.loyalty_previous_set}
      disabled={disabled}
      onPress={onPress}
      style={[styles.arrow, isForward ? styles.forward : styles.back, disabled && styles.disabled]}
    >
      <Icon name={isForward ? 'chevron-right' : 'chevron-left'} size={20} color="white" />
    </Touchable>
  )
}

export function LoyaltyTokensInfoModal() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const inventory = useQuery(ownInventory)
  const gender = useQuery(ownGender)
  const [selected, setSelected] = useState<number>()
  // Without an inventory there is no count to pick a page from. The return stays below the hooks,
  // because React needs the same hooks in the same order on each render.
  if (!inventory) return null

  const tokens = inventory.loyaltyTokenCount
  // Index 0 is a valid choice, so `||` would throw the player back to their own page on reaching
  // the first one.
  const page = selected ?? pageOfCount(tokens)
  const {from, to, picture} = PAGES[page]!
  // Only `to` decides where an item goes; `from` is just shown in the text. An item that needs 60
  // would land on the second page although that one says 75.
  const items = config.loyaltyItems.filter(item => pageOfItem(item) === page)
  // Any gender other than 'FEMALE', or none, gives the male item. The pictures and the preview
  // both use this, so they show the same items.
  const idOf = (item: LoyaltyItem) => (gender === 'FEMALE' ? item.avatarItemIdFemale : item.avatarItemIdMale)
  const missing = inventory.getRequiredLoyaltyTokensUntilNextItem()
  const {formatString} = strings
  return (
    <Dialog
      title={strings.common_loyalty_token}
      header={
        <>
          <Picture name={picture} resizeMode="cover" style={styles.picture} />
          <Mark corner="bottomLeft">{formatString(strings.common_items_count, items.length)}</Mark>
          <PreviewEye onPress={() => dispatch(setPreviewAndNavigateToInventory({avatarItemIds: items.map(idOf)}))} />
          <PageArrow disabled={page === 0} onPress={() => setSelected(page - 1)} />
          <PageArrow isForward disabled={page === LAST_PAGE} onPress={() => setSelected(page + 1)} />
        </>
      }
      positiveBtnText={strings.common_ok}
    >
      <View style={styles.lines}>
        <View style={styles.items}>
          {items.map(item => (
            <View key={item.neededTokens} style={styles.item}>
              <RewardPicture reward={{type: 'AVATAR_ITEM', avatarItemId: idOf(item)}} size={60} />
              <View style={styles.needed}>
                <ThemedIcon name={item.neededTokens <= tokens ? 'check' : 'lock'} size={11} />
                <ThemedText variant="small" style={styles.bold}>
                  {numberText(item.neededTokens)}
                </ThemedText>
              </View>
            </View>
          ))}
        </View>
        <ThemedText>{formatString(strings.loyalty_token_by_set, from, to)}</ThemedText>
        <ThemedText>
          {sentences(
            strings.loyalty_token_receive,
            formatString(strings.loyalty_token_no_ads, config.videoAdsToPlay.minLoyaltyTokenCountToAvoid),
          )}
        </ThemedText>
        {missing > 0 && (
          <ThemedText style={styles.bold}>{formatString(strings.loyalty_token_unlock_next, missing)}</ThemedText>
        )}
      </View>
    </Dialog>
  )
}
