/*
 * Explains the ranked season in sections that fold open: skill, leagues, gold and prizes. The
 * modal reads the season info from the store, runs its load, and draws the sections only once the
 * info is there, so they can count on having it. Which of them are open is kept in `details` under
 * the section's key, and the data given to the dialog can open the gold section from the start.
 */
import {useState, type ComponentType} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {numberText} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {FactRow, GoldPrizes, RankedBanner, SeasonCountdown} from '~/ranked/components/season'
import {getItemAwardAsText, getItemAwardColor, leaguesOf} from '~/ranked/components/seasonTexts'
import {MODAL_RANKED_GAMES_INFO} from '~/ranked/dialogIds'
import {getRankedSeasonInfo} from '~/ranked/operations/loads'
import type {RankedSeasonInfo} from '~/ranked/records/season'
import {KEY_CURRENT_RANK, KEY_RANKED_SEASON_INFO} from '~/ranked/state'
import {Price} from '~/shop/purchase/Price'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedDivider} from '~/ui/layout/Divider'
import {LoadState} from '~/ui/layout/LoadState'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

interface SectionProps {
  info: RankedSeasonInfo
}

function Skill({info}: SectionProps) {
  const {formatString} = strings
  // Pairs of label and value. A value of 0 or undefined is dropped below, so a season without
  // placement games shows no row for them. The `?? 0` serves the label alone; whether its row
  // appears depends on startSkillLevel1.
  const facts: [string, number | undefined][] = [
    [strings.ranked_start_skill, info.startSkillDefault],
    [formatString(strings.ranked_start_skill_above, info.startSkillLevel1RequiredSkill ?? 0), info.startSkillLevel1],
    [strings.ranked_placement_village, info.villagePlacementGamesNumber],
    [strings.ranked_placement_werewolf, info.werewolfPlacementGamesNumber],
    [strings.ranked_placement_other, info.otherPlacementGamesNumber],
  ]
  return (
    <>
      <ThemedText secondary>{strings.ranked_skill_info}</ThemedText>
      {facts.map(
        ([label, value]) =>
          !!value && (
            <FactRow key={label} label={label}>
              {numberText(value)}
            </FactRow>
          ),
      )}
    </>
  )
}

function Leagues({info}: SectionProps) {
  // With no leagues the text changes to say so. `picture` is also the row's key, so two leagues
  // must not share one.
  const leagues = leaguesOf(info)
  return (
    <>
      <ThemedText secondary>{leagues.length ? strings.ranked_leagues_info : strings.ranked_no_leagues}</ThemedText>
      {leagues.map(({name, picture, minSkill}) => (
        <FactRow key={picture} label={name} icon={<Picture name={picture} size={32} />}>
          {`${numberText(minSkill)}+`}
        </FactRow>
      ))}
    </>
  )
}

function GoldReward({info}: SectionProps) {
  // A price of 0 or none picks the text for free games; the prizes are shown either way.
  const price = info.goldPricePerGame
  return (
    <>
      <ThemedText secondary>
        {price ? strings.formatString(strings.ranked_gold_info, price) : strings.ranked_gold_info_free}
      </ThemedText>
      <GoldPrizes info={info} />
    </>
  )
}

function Prizes({info}: SectionProps) {
  // Without a rank this becomes 0, and `rank > 0` below then hides the line about the current
  // place. A bare `rank &&` would yield the 0 itself, which React renders.
  const rank = useQuery(KEY_CURRENT_RANK) ?? 0
  return (
    <>
      <ThemedText secondary>{strings.ranked_prizes_info}</ThemedText>
      {info.seasonAwards.map(band => (
        <FactRow key={band.firstRank} label={strings.formatString(strings.ranked_place, band.getRanksString())}>
          <>
            {band.itemType && (
              <View style={styles.tier}>
                <Icon name="tshirt" size={16} color={getItemAwardColor(band.itemType)} />
                <ThemedText variant="caption">{getItemAwardAsText(band.itemType)}</ThemedText>
              </View>
            )}
            <Price price={band.gold} currency="gold" style={styles.gold} />
          </>
        </FactRow>
      ))}
      {rank > 0 && <ThemedText accent>{strings.formatString(strings.ranked_current_place, rank)}</ThemedText>}
    </>
  )
}

/**
 * `key` is also the key in `details`, so GOLD_REWARD has to match the one in the modal's initial
 * state. `Content` is a component, so a section can run its own hooks, as Prizes does.
 */
const SECTIONS: readonly {key: string; title: TextKey; Content: ComponentType<SectionProps>}[] = [
  {key: 'SKILL', title: 'common_skill', Content: Skill},
  {key: 'LEAGUES', title: 'ranked_leagues', Content: Leagues},
  {key: 'GOLD_REWARD', title: 'ranked_gold_title', Content: GoldReward},
  {key: 'PRIZES', title: 'ranked_prizes', Content: Prizes},
]

export function RankedGamesInfoModal() {
  const {showGoldRewardInfo = false} = useDialogData(MODAL_RANKED_GAMES_INFO)
  const info = useQuery(KEY_RANKED_SEASON_INFO)
  const load = useLoad(getRankedSeasonInfo())
  // The initial value counts on the first render only. Sections missing from it read as undefined
  // and so start closed.
  const [details, setDetails] = useState<Readonly<Record<string, boolean>>>({GOLD_REWARD: showGoldRewardInfo})
  // Flips one section and copies the rest, so several can be open together. A key that isn't there
  // yet goes from undefined to true.
  const toggle = (key: string) => setDetails(open => ({...open, [key]: !open[key]}))
  return (
    <Dialog
      title={info ? strings.formatString(strings.ranked_season_title, info.season.number) : strings.ranked_games_title}
      positiveBtnText={strings.common_ok}
    >
      <LoadState load={load} hasData={!!info} failedTitle={strings.ranked_season_failed}>
        {info && (
          <View style={styles.body}>
            <RankedBanner />
            <SeasonCountdown season={info.season} />
            <ThemedText>{strings.ranked_games_info_info1}</ThemedText>
            {SECTIONS.map(({key, title, Content}) => (
              <View key={key} style={styles.body}>
                <ThemedDivider />
                <ShowDetails type={key} title={strings[title]} show={!!details[key]} toggle={toggle}>
                  <Content info={info} />
                </ShowDetails>
              </View>
            ))}
          </View>
        )}
      </LoadState>
    </Dialog>
  )
}

/**
 * The fixed `tier` width and the minimum for `gold` keep the prizes of different bands in line, as
 * long as the gold fits in 72.
 */
const styles = StyleSheet.create({
  body: {gap: 10},
  tier: {flexDirection: 'row', alignItems: 'center', gap: 6, width: 84},
  gold: {minWidth: 72, justifyContent: 'flex-end'},
})
