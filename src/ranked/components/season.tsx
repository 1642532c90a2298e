/** Pieces that several ranked dialogs show of the season. */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownGender} from '~/core/state/ownPlayer'
import {countdownText} from '~/ranked/components/seasonTexts'
import type {RankedSeason, RankedSeasonInfo} from '~/ranked/records/season'
import {Price} from '~/shop/purchase/Price'
import {useEachSecond} from '~/ui/indicators/clock'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * The corners are rounded unless `isFlush` is set, for a banner that meets the edges around it.
 */
export function RankedBanner({isFlush}: {isFlush?: boolean}) {
  // Any other gender, or none known yet, gets the male picture.
  const isFemale = useQuery(ownGender) === 'FEMALE'
  return (
    <View style={[styles.banner, !isFlush && styles.rounded]}>
      <Picture
        name={isFemale ? 'ranked_promotion_female' : 'ranked_promotion_male'}
        resizeMode="cover"
        style={styles.fill}
      />
    </View>
  )
}

/**
 * The clock hands in the current time and the text is worked out from it anew, so no remaining
 * time is stored that could drift. It is empty for a season without an end.
 */
export function SeasonCountdown({season}: {season: RankedSeason}) {
  const text = useEachSecond(now => countdownText(season, now))
  return (
    <ThemedText variant="caption" secondary style={styles.countdown}>
      {text}
    </ThemedText>
  )
}

/** A line of a two-column table. */
export function FactRow({label, icon, children}: {label: string; icon?: ReactNode; children: ReactNode}) {
  // React Native accepts bare text only inside a text element, so a string is wrapped here. Other
  // children are placed as they are; a number therefore has to come as a string or in an element
  // of its own.
  return (
    <View style={styles.row}>
      {icon}
      <ThemedText style={styles.label}>{label}</ThemedText>
      {typeof children === 'string' ? <ThemedText variant="heading">{children}</ThemedText> : children}
    </View>
  )
}

/**
 * Each row names a field of the season info, the key of its label and a picture. `as const` keeps
 * the exact names, so the compiler can check the lookups in `strings` and `info`.
 */
const PRIZES = [
  ['goldPrizeWinAsVillage', 'ranked_win_as_village', 'icon_villager_filled'],
  ['goldPrizeWinAsWerewolf', 'ranked_win_as_werewolf', 'icon_werewolf_filled'],
  ['goldPrizeWinAsVoting', 'ranked_win_as_voting', 'icon_fool_filled'],
  ['goldPrizeWinAsSolo', 'ranked_win_as_solo', 'icon_serial_killer_filled'],
] as const

/**
 * Returns the bare rows without a container, so the caller decides on the layout around them.
 */
export function GoldPrizes({info}: {info: RankedSeasonInfo}) {
  return PRIZES.map(([field, label, picture]) => (
    <FactRow key={field} label={strings[label]} icon={<Picture name={picture} size={30} />}>
      <Price price={info[field]} currency="gold" />
    </FactRow>
  ))
}

/**
 * The banner's height follows from its width by the aspect ratio, so the picture, which is laid
 * over it absolutely, has an area to fill. Digits of equal width keep the countdown from shifting
 * as it ticks.
 */
const styles = StyleSheet.create({
  banner: {width: '100%', aspectRatio: 349 / 140},
  rounded: {borderRadius: 14, overflow: 'hidden'},
  fill: {position: 'absolute', width: '100%', height: '100%'},
  countdown: {flexShrink: 1, fontVariant: ['tabular-nums']},
  row: {flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 36},
  label: {flex: 1, textAlign: 'left'},
})
