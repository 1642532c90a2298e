/** The quests that the clan has finished, and the heroes that they have made. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {dateText, numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {MODAL_ALL_CLAN_QUESTS, MODAL_CLAN_QUEST_HEROES} from '~/clans/dialogIds'
import {getClanQuestHistory} from '~/clans/operations/quests'
import {ParticipantRanking, QuestCard, QuestPicture, RankedRow, xpText} from '~/clans/quests/parts'
import type {ClaimedClanQuestOverview} from '~/clans/records/quests'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {
  HERO_POINTS,
  clanQuestHistory,
  clanQuestHistoryLoaded,
  hasClanQuestHistory,
  clanQuestHeroes,
} from '~/clans/state/quests'
import {featureFlag} from '~/settings/featureFlags/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * Whether the entry is open is held by the list's owner, so the entry only reports the press
 * through onToggle.
 */
interface FinishedQuestProps {
  finished: ClaimedClanQuestOverview
  isExpanded: boolean
  onToggle: () => void
  testID: string
}
/**
 * The picture and footer together form the button that opens and closes the entry. The details,
 * with the ranking of the participants, are rendered only while it is open, so closed entries cost
 * little in a long history.
 */
function FinishedQuest({finished, isExpanded, onToggle, testID}: FinishedQuestProps) {
  const {quest, xp, tierStartTime, participantsCount} = finished
  // Empty texts are filtered out before joining, as they would leave two separators in a row.
  // Three facts read as a · b · c, and without the middle one as a · c.
  const facts = [xpText(xp), dateText(tierStartTime), strings.formatString(strings.common_members, participantsCount)]
  return (
    <QuestCard>
      <Touchable testID={testID} aria-expanded={isExpanded} onPress={onToggle}>
        <QuestPicture quest={quest} />
        <Picture name="check_sticker" size={42} style={styles.sticker} />
        <View style={styles.footer}>
          <ThemedText variant="heading">
            {strings.formatString(strings.tiers_finished, finished.getCurrentRewardNumber())}
          </ThemedText>
          <ThemedIcon name={isExpanded ? 'angle-up' : 'angle-down'} size={20} />
        </View>
      </Touchable>
      {isExpanded && (
        <View style={styles.details}>
          <ThemedText secondary style={styles.facts}>
            {facts.filter(Boolean).join(' · ')}
          </ThemedText>
          <ParticipantRanking participants={finished.participantsSortedByXp} />
        </View>
      )}
    </QuestCard>
  )
}

/**
 * Loads the history when shown but reads it from the state, which the heroes dialog uses as well.
 * From here the player gets to the heroes and, with the flag on, to the catalogue of all quests.
 */
export function QuestHistoryModal() {
  const dispatch = useDispatch()
  const history = useQuery(clanQuestHistory)
  // Asked for separately because the length cannot tell an empty history from one that has not
  // arrived. Only a loaded history without entries should lead to the empty state.
  const isLoaded = useQuery(clanQuestHistoryLoaded)
  const hasCatalogue = useQuery(featureFlag('season31ClanChangesEnabled'))
  const load = useLoad(getClanQuestHistory())
  // Holds open entries by their place in the history; a missing place means closed, hence the `!!`
  // where it is read. Several can be open at once. Each toggle makes a new object, since React
  // would skip the render for the same one: a press on the first entry turns {} into {0: true},
  // and another gives {0: false}. The list keys are places too, so both rely on the order staying
  // the same while the dialog is open.
  const [expanded, setExpanded] = useState<Readonly<Record<number, boolean>>>({})
  return (
    <Dialog
      title={strings.clan_quest_history}
      frameLess
      scrollDisabled
      showDivider
      positiveBtnText={strings.common_ok}
      buttons={[
        {title: strings.quest_heroes, onPress: () => dispatch(showModal(MODAL_CLAN_QUEST_HEROES))},
        hasCatalogue && {title: strings.all_quests, onPress: () => dispatch(showModal(MODAL_ALL_CLAN_QUESTS))},
      ]}
    >
      <LoadState
        load={load}
        hasData={isLoaded}
        failedTitle={strings.clan_quests_load_failed}
        isEmpty={!history.length}
        empty={<EmptyState picture="clan_quest_icon_dashboard" text={strings.clan_no_quest_history} />}
      >
        <View style={styles.list}>
          <List
            items={history}
            keyOf={(_, at) => String(at)}
            draw={(finished, at) => (
              <FinishedQuest
                testID={`finished-quest-${at + 1}`}
                finished={finished}
                isExpanded={!!expanded[at]}
                onToggle={() => setExpanded({...expanded, [at]: !expanded[at]})}
              />
            )}
            gap={10}
            padding={14}
            accessibilityLabel={strings.clan_quest_history}
          />
        </View>
      </LoadState>
    </Dialog>
  )
}

/**
 * Ranks the heroes in the order in which clanQuestHeroes gives them; nothing is sorted here, so
 * the places depend on that order. The points in the rules text come from HERO_POINTS and are not
 * repeated in the strings. Both switches are local and start afresh when the component is mounted
 * again.
 */
function HeroRanking() {
  const heroes = useQuery(clanQuestHeroes)
  const ownClan = useQuery(KEY_OWN_CLAN)
  const [showInfoDetails, setShowInfoDetails] = useState(false)
  // On at first, so former members appear only on request.
  const [hideLeftMembers, setHideLeftMembers] = useState(true)
  // Places are counted after this filter, so hidden players leave no gaps: if the second of three
  // has left the clan, the third is shown as 2, and as 3 once the box is unchecked. Without an own
  // clan in the state nobody passes the filter.
  const shown = hideLeftMembers ? heroes.filter(({playerId}) => ownClan?.member(playerId)) : heroes
  return (
    <>
      <ShowDetails
        type="rules"
        title={strings.quest_heroes_headline}
        titleStyle={styles.question}
        containerStyle={styles.rules}
        show={showInfoDetails}
        toggle={() => setShowInfoDetails(!showInfoDetails)}
      >
        <ThemedText secondary>{strings.quest_heroes_info1}</ThemedText>
        <ThemedText secondary>{strings.formatString(strings.quest_heroes_info2, ...HERO_POINTS)}</ThemedText>
        <ThemedText secondary>{strings.quest_heroes_info3}</ThemedText>
      </ShowDetails>
      <View style={styles.columns}>
        <ThemedText variant="caption" secondary>
          {strings.common_rank_single}
        </ThemedText>
        <ThemedText variant="caption" secondary style={styles.wide}>
          {strings.common_player}
        </ThemedText>
        <ThemedText variant="caption" secondary>
          {strings.common_points}
        </ThemedText>
      </View>
      {shown.map(({playerId, username, points}, at) => (
        <RankedRow key={playerId} place={at + 1} playerId={playerId} username={username} score={numberText(points)} />
      ))}
      <ThemedCheckBox
        title={strings.hide_players_not_in_clan}
        checked={hideLeftMembers}
        onPress={() => setHideLeftMembers(!hideLeftMembers)}
      />
    </>
  )
}

/**
 * The heroes are made by finished quests, so this loads the history itself and does not depend on
 * the history dialog having been opened before.
 */
export function ClanQuestHeroesModal() {
  const isLoaded = useQuery(clanQuestHistoryLoaded)
  // Emptiness is judged by the history and not by the rows on display. If the filter hides every
  // hero, the ranking still appears with its checkbox, and the player can turn the filter off.
  const hasHistory = useQuery(hasClanQuestHistory)
  const load = useLoad(getClanQuestHistory())
  return (
    <Dialog title={strings.quest_heroes} positiveBtnText={strings.common_ok}>
      <LoadState
        load={load}
        hasData={isLoaded}
        failedTitle={strings.clan_quests_load_failed}
        isEmpty={!hasHistory}
        empty={
          <EmptyState picture="clan_quest_icon_finished_dashboard" text={strings.quest_heroes_no_quest_finished} />
        }
      >
        <HeroRanking />
      </LoadState>
    </Dialog>
  )
}

/**
 * The sticker is positioned over the corner of the picture and takes no room in the card. In the
 * column heads the player's name takes the free width, which pushes the points to the right edge.
 */
const styles = StyleSheet.create({
  list: {height: 640, flexShrink: 1},
  sticker: {position: 'absolute', top: 8, right: 8},
  footer: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 12},
  details: {paddingHorizontal: 6, paddingBottom: 6},
  facts: {paddingHorizontal: 6, paddingBottom: 6},
  rules: {gap: 6, paddingTop: 11},
  question: {fontSize: 15},
  columns: {flexDirection: 'row', gap: 14, paddingHorizontal: 8, paddingTop: 12, paddingBottom: 4},
  wide: {flex: 1},
})
