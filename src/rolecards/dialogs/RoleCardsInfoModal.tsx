/*
 * Explains how role cards work, in sections that fold out one by one. Three of them add a list
 * with one line per rarity: how many cards the player received, what the rarity opens and what
 * reaching it costs. These lists share RarityLines and differ in the function that supplies the
 * text. MYTHICAL is left out everywhere while mythical cards are disabled.
 */
import {useState, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {ItemRarity} from '~/core/records/rarity'
import {roleCardApi} from '~/rolecards/api'
import {CardFan} from '~/rolecards/components/CardFan'
import {colorOfRarity, OwnedRoleCard} from '~/rolecards/records/card'
import {SHOWCASE_CARDS} from '~/rolecards/records/examples'
import {mythicalRoleCardsEnabled} from '~/rolecards/state/collection'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedDivider} from '~/ui/layout/Divider'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedText} from '~/ui/Text'

/**
 * Holds keys into strings rather than the texts, which are looked up on rendering. The const
 * assertion keeps the keys as literal types, so a misspelled key fails to compile. A new rarity
 * needs an entry here.
 */
const OPENS = {
  COMMON: 'role_cards_info_opens_common',
  RARE: 'role_cards_info_opens_rare',
  EPIC: 'role_cards_info_opens_epic',
  LEGENDARY: 'role_cards_info_opens_legendary',
  MYTHICAL: 'role_cards_info_opens_mythical',
} as const

/**
 * Each section keeps its own open state and starts closed, so opening one leaves the others as
 * they are.
 */
function Section({title, text, children}: {title: string; text: string; children?: ReactNode}) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      <ThemedDivider />
      <ShowDetails type={title} title={title} show={isOpen} toggle={() => setIsOpen(!isOpen)}>
        <View style={styles.section}>
          <ThemedText>{text}</ThemedText>
          {children}
        </View>
      </ShowDetails>
    </>
  )
}

/**
 * Draws a colored gem, the rarity's name and the text that textOf returns for it. The lines come
 * back as a plain list, so the spacing is up to the surrounding section.
 */
const RarityLines = ({rarities, textOf}: {rarities: readonly ItemRarity[]; textOf: (rarity: ItemRarity) => string}) =>
  rarities.map(rarity => (
    <View key={rarity} style={styles.line}>
      <View style={[styles.gem, {backgroundColor: colorOfRarity(rarity)}]} />
      <ThemedText variant="caption" style={styles.rarity}>
        {ItemRarity.getStringForRarity(rarity)}
      </ThemedText>
      <ThemedText variant="small" style={styles.fact}>
        {textOf(rarity)}
      </ThemedText>
    </View>
  ))

/**
 * Fetches the counts from the server and keeps them in this component instead of the store. A
 * rarity that is absent from the answer is shown as 0.
 */
function ReceivedCardCounts({rarities}: {rarities: readonly ItemRarity[]}) {
  const load = useLoad(() => roleCardApi.getReceivedCardCounts())
  return (
    <LoadState load={load}>
      {counts => <RarityLines rarities={rarities} textOf={rarity => numberText(counts[rarity] ?? 0)} />}
    </LoadState>
  )
}

/**
 * Gives the price of reaching a rarity, which is paid in cards of the rarity below. For RARE it
 * therefore names COMMON and the number of cards needed to upgrade from there.
 */
function upgradeCost(rarity: ItemRarity) {
  const lower = ItemRarity.getNextLowerRarity(rarity)
  // Asked with the lower rarity, because the requirement belongs to the card being upgraded, not
  // to the result.
  const count = OwnedRoleCard.getCardsRequiredToUpgradeRarity(lower)
  return strings.formatString(strings.role_cards_info_cost, count, ItemRarity.getStringForRarity(lower))
}

export function RoleCardsInfoModal() {
  const hasMythical = useQuery(mythicalRoleCardsEnabled)
  // Keeps the order of ItemRarity.ALL. The cost list below skips the first entry with slice(1),
  // which relies on the lowest rarity coming first, as nothing can be upgraded into it.
  const rarities = ItemRarity.ALL.filter(rarity => hasMythical || rarity !== 'MYTHICAL')
  return (
    <Dialog
      header={<CardFan cards={SHOWCASE_CARDS} />}
      title={strings.role_cards_info_title}
      positiveBtnText={strings.common_ok}
    >
      <View style={styles.sections}>
        <Section title={strings.role_cards_info_unlocking_title} text={strings.role_cards_info_unlocking}>
          <ReceivedCardCounts rarities={rarities} />
        </Section>
        <Section title={strings.role_cards_info_abilities_title} text={strings.role_cards_info_abilities}>
          <RarityLines rarities={rarities} textOf={rarity => strings[OPENS[rarity]]} />
        </Section>
        <Section title={strings.outfits_wishlist_advanced_roles} text={strings.role_card_advanced_roles_help} />
        <Section title={strings.role_cards_info_upgrading_title} text={strings.role_cards_info_upgrading}>
          <RarityLines rarities={rarities.slice(1)} textOf={upgradeCost} />
        </Section>
        <Section
          title={strings.role_cards_info_upgrading_abilities_title}
          text={strings.role_cards_info_upgrading_abilities}
        />
      </View>
    </Dialog>
  )
}

/**
 * The gem is a square of 11 turned by 45 degrees, so its corners span about 15.6 and stick out
 * some 2.3 on each side. The marginLeft of 3 makes up for that. The minWidth of rarity lines up
 * the facts across the rows.
 */
const styles = StyleSheet.create({
  sections: {gap: 10, paddingVertical: 10},
  section: {gap: 8, paddingBottom: 4},
  line: {flexDirection: 'row', alignItems: 'center', gap: 10},
  gem: {width: 11, height: 11, marginLeft: 3, borderRadius: 2, transform: [{rotate: '45deg'}]},
  rarity: {minWidth: 78},
  fact: {flex: 1},
})
