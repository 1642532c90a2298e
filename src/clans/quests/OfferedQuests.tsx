/** The cards of the vote: a quest each, and the wish for other quests. */
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {MODAL_CLAN_QUEST_CLAIM, MODAL_CLAN_QUEST_VOTE} from '~/clans/dialogIds'
import {voteClanQuest} from '~/clans/operations/quests'
import {questPrice} from '~/clans/quests/operations'
import {OutfitMarks, QuestCard, questKindText, QuestPicture} from '~/clans/quests/parts'
import {SHUFFLE_ENTRY, type AvailableClanQuestsOverview, type ClanQuest} from '~/clans/records/quests'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {featureFlag} from '~/settings/featureFlags/state'
import {Mark} from '~/shop/offers/pictureMarks'
import {Price} from '~/shop/purchase/Price'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Two cards of basis 40% plus the gap of 12 fit in a row and then grow to fill it, whereas two of
 * 50% plus the gap would wrap. The maxWidth keeps a last card without a neighbour from spanning
 * the row. The overlay covers the picture but takes no pointer events, so a press on a price still
 * reaches the Touchable beneath.
 */
const useStyles = themedStyles(({look}) => ({
  cards: {flexDirection: 'row', flexWrap: 'wrap', gap: 12},
  whole: {width: '100%'},
  half: {flexGrow: 1, flexBasis: '40%', maxWidth: '50%'},
  overlay: {position: 'absolute', inset: 0, pointerEvents: 'none'},
  or: {color: 'white'},
  votes: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 8,
    paddingTop: 8,
    paddingBottom: 6,
  },
  voters: {flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 40, paddingHorizontal: 2},
  track: {height: 4},
  share: {height: 4, backgroundColor: look.accent},
  shuffle: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14, paddingTop: 12},
  shuffleText: {flex: 1},
}))

/**
 * The whole offer comes along with the quest, because the share of the votes can only be worked
 * out against the other entries.
 */
interface EntryProps {
  offer: AvailableClanQuestsOverview
  quest: ClanQuest
  /** Quests have no names: this tells them apart for screen readers. */
  label: string
}

/**
 * Shows who voted for one entry, the button to vote for it and its share of the votes. It keeps no
 * state of its own: the counts come from the offer and the filled button from the own player's id
 * among the voters. The testID counts from 1 through indexOf, so the quest must be the very object
 * held in offer.quests, otherwise the number would be 0.
 */
function VoteArea({offer, quest, label}: EntryProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const playerId = useQuery(ownPlayerId)
  const isVotingOn = useQuery(featureFlag('season31ClanChangesEnabled'))
  // The hooks all stand above this return, so that the same ones run whether the flag is on or
  // off.
  if (!isVotingOn) return null

  const voters = offer.votersOf(quest)
  const hasVoted = voters.some(id => id === playerId)
  const title = hasVoted ? strings.clan_quest_voted : strings.clan_quest_vote
  // Adds up the votes of all entries, the shuffle entry included if it is offered. With 3, 1 and 0
  // votes the total is 4 and the bars are 75%, 25% and 0% wide. Before the first vote the total is
  // 0, and dividing by 1 instead gives 0% rather than NaN%.
  const total = offer.quests.reduce((sum, entry) => sum + offer.votersOf(entry).length, 0)
  return (
    <>
      <View style={styles.votes}>
        <Touchable
          testID={`quest-voters-${offer.quests.indexOf(quest) + 1}`}
          onPress={() => dispatch(showModal(MODAL_CLAN_QUEST_VOTE, {quest}))}
          style={styles.voters}
        >
          <ThemedIcon name="vote-yea" size={20} accent={hasVoted} />
          <ThemedText variant="heading">{strings.formatString(strings.clan_quest_votes, voters.length)}</ThemedText>
        </Touchable>
        <MainButton
          medium
          isFilled={hasVoted}
          title={title}
          accessibilityLabel={labelled(title, label)}
          onPress={() => dispatch(voteClanQuest(quest))}
        />
      </View>
      <View style={styles.track}>
        <View style={[styles.share, {width: `${(voters.length / (total || 1)) * 100}%`}]} />
      </View>
    </>
  )
}

/**
 * Asks for the price in each currency separately, since a quest may have one, both or neither. The
 * word between them appears only if both are above 0.
 */
function Prices({quest}: {quest: ClanQuest}) {
  const styles = useStyles()
  const gems = useQuery(questPrice(quest, 'gems'))
  const gold = useQuery(questPrice(quest, 'gold'))
  // Without a price there is no mark at all. Further down the prices are compared with 0, because
  // a bare `gems &&` would hand the number 0 to React Native, which fails on text outside a Text.
  if (!gems && !gold) return null
  return (
    <Mark corner="bottomLeft">
      {gems > 0 && <Price price={gems} currency="gems" size={14} color="white" />}
      {gems > 0 && gold > 0 && (
        <ThemedText variant="small" style={styles.or}>
          {strings.common_or}
        </ThemedText>
      )}
      {gold > 0 && <Price price={gold} currency="gold" size={14} color="white" />}
    </Mark>
  )
}

/**
 * The picture opens the claim dialog, and the vote area sits outside its Touchable so that voting
 * does not open it too. The label names both the picture and, joined to the button's title, the
 * vote button.
 */
function QuestEntry({offer, quest, label}: EntryProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  return (
    <QuestCard style={isLarge ? styles.half : styles.whole}>
      <View>
        <Touchable
          accessibilityLabel={label}
          onPress={() => dispatch(showModal(MODAL_CLAN_QUEST_CLAIM, {questToClaim: quest}))}
        >
          <QuestPicture quest={quest} />
        </Touchable>
        <View style={styles.overlay}>
          <Prices quest={quest} />
        </View>
        <OutfitMarks quest={quest} />
      </View>
      <VoteArea offer={offer} quest={quest} label={label} />
    </QuestCard>
  )
}

/**
 * The shuffle entry is told apart by its id and gets only a vote area, with no claim dialog and no
 * prices. The other labels end in the place within offer.quests, so the second entry gets its kind
 * and 2, and a shuffle entry uses up a number as well.
 */
export function OfferedQuests({offer}: {offer: AvailableClanQuestsOverview}) {
  const styles = useStyles()
  return (
    <View style={styles.cards}>
      {offer.quests.map((quest, at) =>
        quest.id === SHUFFLE_ENTRY.id ? (
          <QuestCard key={quest.id} style={styles.whole}>
            <View style={styles.shuffle}>
              <Picture name="clan_quest_shuffle_voucher" size={48} />
              <ThemedText variant="heading" style={styles.shuffleText}>
                {strings.clan_quest_vote_shuffle}
              </ThemedText>
            </View>
            <VoteArea offer={offer} quest={quest} label={strings.clan_quests_swap} />
          </QuestCard>
        ) : (
          <QuestEntry key={quest.id} offer={offer} quest={quest} label={`${questKindText(quest)} ${at + 1}`} />
        ),
      )}
    </View>
  )
}
