/*
 * Explains clan quests in a few paragraphs and then lists each price as a base plus an amount per
 * member. The amounts are read from the offer, where one flag each decides whether shuffling and
 * skipping the wait are shown in gems or in gold. A row component turns a base and a member amount
 * into text with the picture of the currency. No total is worked out here: the member count
 * appears as words, not as a number.
 */
import {View} from 'react-native'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {AvailableClanQuestsOverview} from '~/clans/records/quests'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

const useStyles = themedStyles(({look}) => ({
  rules: {gap: 10, paddingVertical: 12},
  formula: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 10,
    borderRadius: 12,
    backgroundColor: look.well,
  },
  words: {flex: 1},
}))

/**
 * Callers may pass `flag && text` as the note, since false draws nothing.
 */
interface FormulaProps {
  title: string
  /** How often it is free. */
  note?: string | false
  /**
   * Left out, the amounts are shown as gold.
   */
  inGems?: boolean
  base: number
  perMember: number
}
function Formula({title, note, inGems, base, perMember}: FormulaProps) {
  const styles = useStyles()
  // An amount per member of 0 drops the whole second part. A base of 100 with 20 per member reads
  // as 100 + 20 × and the words for the member count, and with 0 per member just as 100.
  const share = perMember > 0 ? ` + ${numberText(perMember)} × ${strings.common_member_count}` : ''
  return (
    <View style={styles.formula}>
      <View style={styles.words}>
        <ThemedText variant="caption">
          {title}
          {note && <ThemedText variant="span" secondary>{` (${note})`}</ThemedText>}
        </ThemedText>
        <ThemedText>{numberText(base) + share}</ThemedText>
      </View>
      <Picture
        name={inGems ? 'gem' : 'silver_coin'}
        alt={inGems ? strings.reward_gems : strings.reward_gold}
        size={30}
      />
    </View>
  )
}

/** How quests work, and what each thing costs. */
export function QuestRules({offer}: {offer: AvailableClanQuestsOverview}) {
  const styles = useStyles()
  // Currency, base and member amount are chosen together in one object, so that the picture cannot
  // belong to one currency and the numbers to the other. The object is spread into the row, so its
  // keys must match the props of Formula.
  const shuffle = offer.shuffleQuestsWithGemsEnabled
    ? {inGems: true, base: offer.baseGemPriceShuffleQuests, perMember: offer.memberGemPriceShuffleQuests}
    : {base: offer.baseGoldPriceShuffleQuests, perMember: offer.memberGoldPriceShuffleQuests}
  // Has a name of its own because the last row shows these gold amounts even when skipping the
  // wait is shown in gems.
  const skipForGold = {base: offer.baseGoldPriceSkipQuestWait, perMember: offer.memberGoldPriceSkipQuestWait}
  const skip = offer.skipQuestWaitWithGemsEnabled
    ? {inGems: true, base: offer.baseGemPriceSkipQuestWait, perMember: offer.memberGemPriceSkipQuestWait}
    : skipForGold
  return (
    <View style={styles.rules}>
      <ThemedText>{strings.clan_quests_info_1}</ThemedText>
      <ThemedText>{strings.formatString(strings.clan_quests_info_2, 18, 24)}</ThemedText>
      <ThemedText>{strings.clan_quests_info_3}</ThemedText>
      <ThemedText>{strings.formatString(strings.clan_quests_info_4, 6, 8)}</ThemedText>
      <ThemedText>{strings.clan_quests_info_5}</ThemedText>
      <ThemedText variant="heading">{strings.clan_quest_calculation_how}</ThemedText>
      <ThemedText>{strings.clan_quest_calculation_info}</ThemedText>
      <Formula title={strings.clan_quest_gold_price} base={offer.baseGolPrice} perMember={offer.memberGoldPrice} />
      <Formula title={strings.clan_quest_gem_price} inGems base={offer.baseGemPrice} perMember={offer.memberGemPrice} />
      <Formula
        title={strings.clan_quests_shuffle}
        note={offer.freeShuffleQuestsAvailable && strings.formatString(strings.common_free_per_week, 1)}
        {...shuffle}
      />
      <Formula
        title={strings.clan_quest_skip_wait}
        note={offer.freeSkipQuestWaitAvailable && strings.formatString(strings.common_free_per_day, 1)}
        {...skip}
      />
      <Formula title={strings.common_claim_time} {...skipForGold} />
    </View>
  )
}
