/** Who talks, and about whom. Every number leads to its lines in the chat. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {AbilityDialog} from '~/game/abilities/dialogs/AbilityDialog'
import {filterPublicChat, type ChatFilter} from '~/game/abilities/operations'
import {cardAbilityIds} from '~/game/abilities/records'
import {
  abilityIsDisabled,
  chatStatsMentionCountByPlayer,
  chatStatsSentMessageCountByPlayer,
  chatStatsTier,
} from '~/game/abilities/state'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {playersAsArrayWithoutHeroReplacedPlayers} from '~/game/state/queries/people'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog} from '~/ui/dialog/context'
import {SearchField} from '~/ui/inputs/SearchField'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Each tier keeps what the lower ones offer: tier 1 shows the sent messages, tier 2 adds the
 * mentions and tier 3 the search for a word.
 */
const MENTIONS_TIER = 2
const KEYWORD_TIER = 3

export function ChatStatsModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  // Leads AbilityDialog to replace the whole table with its warning.
  const isDisabled = useQuery(abilityIsDisabled(cardAbilityIds.CHAT_STATS))
  // An unknown tier counts as 1, so no extra column or search appears by mistake.
  const tier = useQuery(chatStatsTier) ?? 1
  const players = useQuery(playersAsArrayWithoutHeroReplacedPlayers)
  const sentCounts = useQuery(chatStatsSentMessageCountByPlayer)
  const mentionCounts = useQuery(chatStatsMentionCountByPlayer)
  const [keyword, setKeyword] = useState('')
  const hasMentions = tier >= MENTIONS_TIER
  // In the order of the seats, so that no row moves under the finger while the chat goes on.
  const seated = players.toSorted((a, b) => (a.gridIdx ?? 0) - (b.gridIdx ?? 0))
  // One scale for both columns, so their bars can be compared. With 6 messages and 3 mentions at
  // most, it is 6, and the bar for 3 fills half. The 1 keeps the division valid when nobody has
  // written yet. Mentions count only if they are shown; a hidden number would otherwise shorten
  // the visible bars.
  const highest = Math.max(1, ...Object.values(sentCounts), ...(hasMentions ? Object.values(mentionCounts) : []))

  // Closes the dialog along with setting the filter, because the result is to be read in the chat
  // behind it.
  function show(filter: ChatFilter) {
    close()
    dispatch(filterPublicChat(filter))
  }
  function search() {
    // The check is needed besides the disabled button, since Enter in the field gets here without
    // it. Spaces alone are no keyword; otherwise the text goes on as typed, untrimmed.
    if (keyword.trim()) show({keyword})
  }
  return (
    <AbilityDialog
      picture="icon_ability_chat_stats"
      title={strings.game_ability_chat_stats_title}
      msg={strings.game_ability_chat_stats_description}
      isDisabled={isDisabled}
      positiveBtnText={strings.common_ok}
    >
      {tier >= KEYWORD_TIER && (
        <View style={[styles.row, styles.section]}>
          <SearchField
            value={keyword}
            onChangeText={setKeyword}
            onSubmit={search}
            placeholder={strings.game_ability_chat_stats_keyword}
            containerStyle={styles.wide}
          />
          <MainButton title={strings.game_ability_chat_stats_filter} disabled={!keyword.trim()} onPress={search} />
        </View>
      )}
      <View style={[styles.row, styles.section]}>
        <View style={styles.wide} />
        <ColumnTitle text={strings.game_ability_chat_stats_sent} />
        {hasMentions && <ColumnTitle text={strings.game_ability_chat_stats_mentions} />}
      </View>
      {seated.map(player => {
        // Both fields are optional on the record, so the defaults keep the lookups and the filter
        // typed.
        const {id = '', gridIdx = 0} = player
        const name = player.getUsernameWithGridIndex()
        // A player who has not written has no entry in the counts, which reads as 0.
        const sent = sentCounts[id] ?? 0
        const mentions = mentionCounts[id] ?? 0
        return (
          <View key={id} style={styles.row}>
            <Name player={player} />
            <CountBar
              count={sent}
              highest={highest}
              label={strings.formatString(strings.game_ability_chat_stats_sent_by, name, sent)}
              onPress={() => show({playerId: id})}
            />
            {hasMentions && (
              <CountBar
                count={mentions}
                highest={highest}
                label={strings.formatString(strings.game_ability_chat_stats_mentions_of, name, mentions)}
                onPress={() => show({mentionedGridIdx: gridIdx})}
              />
            )}
          </View>
        )
      })}
    </AbilityDialog>
  )
}

/**
 * Uses the same column style as the bars, which keeps each title above its numbers.
 */
const ColumnTitle = ({text}: {readonly text: string}) => (
  <ThemedText variant="caption" secondary style={styles.column}>
    {text}
  </ThemedText>
)

/**
 * The dead are struck through and dimmed but stay in the list, as their lines still count. The
 * role icon appears only if the role is known.
 */
const Name = ({player}: {readonly player: Player}) => (
  <View style={[styles.row, styles.wide]}>
    <ThemedText numberOfLines={1} secondary={!player.isAlive} style={[styles.name, !player.isAlive && styles.dead]}>
      {player.getUsernameWithGridIndex()}
    </ThemedText>
    {player.role && <GameRoleIconImage small role={player.role} alt={player.role.name} style={styles.role} />}
  </View>
)

/**
 * The label speaks for the whole bar, since the bare number would not tell a screen reader whose
 * count it is or of what.
 */
interface CountBarProps {
  readonly count: number
  readonly highest: number
  readonly label: string
  readonly onPress: () => void
}
/**
 * With a count of 0 there are no lines to lead to, so the press is disabled. The width is a share
 * of highest, which must be above 0: a count of 2 out of 8 gives 25%.
 */
function CountBar({count, highest, label, onPress}: CountBarProps) {
  const themed = useStyles()
  return (
    <Touchable accessibilityLabel={label} disabled={!count} onPress={onPress} style={[styles.column, themed.track]}>
      <View style={[themed.bar, {width: `${(100 * count) / highest}%`}]} />
      <ThemedText variant="heading" secondary={!count}>
        {count}
      </ThemedText>
    </Touchable>
  )
}

/**
 * The name takes the space that the columns of 25% leave. Its minimum width of 0 lets a long name
 * be cut off instead of pushing the bars aside.
 */
const styles = StyleSheet.create({
  section: {marginTop: 12},
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  wide: {flex: 1, minWidth: 0},
  column: {width: '25%', textAlign: 'center'},
  name: {flexShrink: 1},
  dead: {textDecorationLine: 'line-through'},
  role: {width: 20, height: 20},
})
/**
 * The bar lies outside the layout, so it does not move the centred number, and the track clips it
 * to the rounded corners.
 */
const useStyles = themedStyles(({look}) => ({
  track: {
    height: 32,
    marginVertical: 2,
    borderRadius: 10,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.well,
  },
  bar: {position: 'absolute', top: 0, bottom: 0, start: 0, opacity: 0.35, backgroundColor: look.accent},
}))
