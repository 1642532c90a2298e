/*
 * Shows the log of skill point changes in a dialog. Opening it runs loadSpLogs, which has no
 * freshness rule and puts the answer into the state, from where the list is drawn. Each entry is a
 * SkillPointsTransaction that supplies its own texts for type, time and result, so the row only
 * decides on layout and colour.
 */
import {View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {loadSpLogs} from '~/ranked/operations/loads'
import type {SkillPointsTransaction} from '~/ranked/records/skillPoints'
import {KEY_RANKED_SP_LOGS} from '~/ranked/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {List} from '~/ui/layout/List'
import {LoadState} from '~/ui/layout/LoadState'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * An entry without a role gets a general picture and no role name. The prefix decides on the gain
 * colour, not the amount: a win of 15 has '+' and is coloured, while the 1200 points of a new
 * season have no prefix and stay neutral. Losses are recognised by their negative amount.
 */
function Entry({entry}: {entry: SkillPointsTransaction}) {
  const styles = useStyles()
  const {role, amount, amountPrefix} = entry
  const result = entry.gameResult?.getWinnerText()
  return (
    // Focusable, so that the keyboard can scroll the log.
    <View tabIndex={0} style={styles.row}>
      {role ? (
        <EquippedRoleIconImage role={role} style={styles.icon} />
      ) : (
        <Picture name="ranked_hall_of_fame" size={40} />
      )}
      <View style={styles.words}>
        <ThemedText variant="heading">
          {role ? `${entry.getTypeText()} · ${role.name}` : entry.getTypeText()}
        </ThemedText>
        {!!result && <ThemedText variant="small">{result}</ThemedText>}
        <ThemedText variant="small" secondary>
          {entry.getTimeText()}
        </ThemedText>
      </View>
      <ThemedText variant="title" style={[!!amountPrefix && styles.gain, amount < 0 && styles.loss]}>
        {`${amountPrefix}${numberText(amount)}`}
      </ThemedText>
    </View>
  )
}

/**
 * The time of an entry may be missing or occur twice, so the list key adds the index to keep keys
 * unique. Undefined logs mean that nothing has been loaded yet, an empty array that there are no
 * entries.
 */
export function RankedSpLogsModal() {
  const styles = useStyles()
  const logs = useQuery(KEY_RANKED_SP_LOGS)
  const load = useLoad(loadSpLogs())
  return (
    <Dialog
      hintImage={pictureSource('ranked_skill_log')}
      title={strings.ranked_sp_logs}
      positiveBtnText={strings.common_ok}
      showDivider
      scrollDisabled
      maxWidth={600}
    >
      <View style={styles.body}>
        <LoadState load={load} hasData={!!logs} isEmpty={!logs?.length} empty={strings.empty_sp_logs}>
          <List
            items={logs ?? []}
            keyOf={({creationTime}, index) => `${creationTime} ${index}`}
            draw={entry => <Entry entry={entry} />}
            accessibilityLabel={strings.ranked_sp_logs}
          />
        </LoadState>
      </View>
    </Dialog>
  )
}

/**
 * The dialog's own scrolling is off, so the body has to give the list a bounded height to scroll
 * in. It takes 480 where there is room, and flexShrink with minHeight 0 lets it become smaller in
 * a low window.
 */
const useStyles = themedStyles(({look}) => ({
  body: {height: 480, flexShrink: 1, minHeight: 0},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingRight: 8,
    borderBottomWidth: 1,
    borderColor: look.line,
  },
  icon: {width: 40, height: 40},
  words: {flex: 1},
  gain: {color: look.success},
  loss: {color: look.danger},
}))
