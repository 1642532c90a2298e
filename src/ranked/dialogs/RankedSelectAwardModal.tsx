/*
 * Lets the player choose what to take for a season award: one of the item sets still to be had, or
 * gold. The award and the owned items come from the state, and itemSetsToChoose turns them into
 * the list of tiles. Each tile's button calls claim, which only opens the confirmation of
 * confirmRankedAward; the request is sent after that. Claiming without a tier stands for the gold.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {getItemAwardAsText} from '~/ranked/components/seasonTexts'
import {confirmRankedAward, itemSetsToChoose} from '~/ranked/operations/award'
import {KEY_RANKED_SEASON_AWARD} from '~/ranked/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {Dialog} from '~/ui/dialog/Dialog'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Width to height, about 2.07 to 1. The gold tile and the promotion images share it, so the tiles
 * in a row have pictures of equal height.
 */
const ASPECT_RATIO = 362 / 175

/**
 * One tile, with the picture passed as children above a footer of title and button. The button's
 * visible text is the same on every tile, so its accessibility label carries the title as well.
 */
function Option({title, onClaim, children}: {title: string; onClaim: () => void; children: ReactNode}) {
  const styles = useStyles()
  const isLarge = useIsLargeWindow()
  return (
    <View style={[styles.option, isLarge && styles.third]}>
      {children}
      <View style={styles.footer}>
        <ThemedText variant="heading" style={styles.title}>
          {title}
        </ThemedText>
        <MainButton
          isFilled
          medium
          title={strings.common_claim}
          accessibilityLabel={strings.formatString(strings.ranked_claim_option, title)}
          onPress={onClaim}
        />
      </View>
    </View>
  )
}

export function RankedSelectAwardModal() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const award = useQuery(KEY_RANKED_SEASON_AWARD)
  const ownedItemIds = useQuery(ownedAvatarItemIds)
  // Nothing is drawn without an award. A successful claim removes it from the state, so the
  // content goes away then too. The check has to stay below the hooks, which must run in the same
  // order on every render.
  if (!award) return null
  // skillRank counts from zero, so the text adds one: 0 is shown as place 1.
  const {season, skillRank, gold, itemType} = award
  const claim = (tier?: string) => dispatch(confirmRankedAward(season.id ?? '', tier))
  return (
    <Dialog
      title={strings.ranked_games_claim_award}
      negativeBtnText={strings.common_later}
      showDivider
      maxWidth={isLarge ? 1020 : undefined}
    >
      <ThemedText style={styles.text}>
        {strings.formatString(strings.ranked_chose_award_info_1, season.number, skillRank + 1)}{' '}
        {strings.ranked_chose_award_info_2}
      </ThemedText>
      <View style={styles.options}>
        {itemSetsToChoose(itemType, ownedItemIds).map(({type, imageName, imagePrimaryColor}) => (
          <Option
            key={type}
            title={strings.formatString(strings.ranked_item_set, getItemAwardAsText(type))}
            onClaim={() => claim(type)}
          >
            <PromotionImage imageName={imageName} imagePrimaryColor={imagePrimaryColor} aspectRatio={ASPECT_RATIO} />
          </Option>
        ))}
        <Option title={strings.formatString(strings.common_gold_amount, gold)} onClaim={() => claim()}>
          <View style={styles.gold}>
            <Picture name="ranked_award_gold" resizeMode="cover" style={styles.ground} />
            <View>
              <Picture name="gold_pile_3" size={130} />
            </View>
          </View>
        </Option>
      </View>
    </Dialog>
  )
}

/**
 * On large windows three tiles of 32% fill 96% of a row, and the remaining 4% has to hold two gaps
 * of 14. That works from a row width of 700, where 4% is 28; in a narrower row the third tile
 * would wrap.
 */
const useStyles = themedStyles(({look}) => ({
  text: {textAlign: 'center', marginTop: 8},
  options: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 14, paddingVertical: 14},
  third: {width: '32%'},
  option: {width: '100%', borderRadius: 16, overflow: 'hidden', backgroundColor: look.well},
  gold: {aspectRatio: ASPECT_RATIO, alignItems: 'center', justifyContent: 'center'},
  ground: {position: 'absolute', width: '100%', height: '100%'},
  footer: {flexDirection: 'row', alignItems: 'center', gap: 10, padding: 10, paddingLeft: 14},
  title: {flex: 1},
}))
