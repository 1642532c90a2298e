/*
 * Shows the own reputation on a scale, marks on it where game modes become available, and lists
 * those modes and the transactions behind the number. Reputation and modes are read from the store
 * and appear at once. Only the transactions sit inside the loading state, so a slow or failed load
 * leaves the upper part usable.
 */
import {View} from 'react-native'
import {useQuery} from '~/base/react'
import {changeText, numberText} from '~/base/texts/formats'
import {strings, textOf} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {GameModeCategory} from '~/play/records/gameModes'
import {activeGameModes} from '~/play/state/modes'
import {updateReputationSummary} from '~/profile/operations/load'
import {KEY_REPUTATION_SUMMARY} from '~/profile/state/profile'
import {Dialog} from '~/ui/dialog/Dialog'
import {ProgressBar} from '~/ui/indicators/Progress'
import {LoadState} from '~/ui/layout/LoadState'
import {Icon, ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

/**
 * The scale reaches at least this far, even if no mode asks for that much.
 */
const FULL_REPUTATION = 100

/** The own reputation, the game modes that ask for some, and where it came from. */
export function ReputationModal() {
  const styles = useStyles()
  const {look} = useTheme()
  const load = useLoad(updateReputationSummary())
  // Until the player is known this counts as 0, so the modes listed below appear locked.
  const reputation = useQuery(KEY_PLAYER)?.reputation ?? 0
  const activeModes = useQuery(activeGameModes)
  const transactions = useQuery(KEY_REPUTATION_SUMMARY)
  // Modes without a requirement, or with one of 0, are dropped because they have nothing to mark.
  // The rest run from the lowest requirement to the highest. A name is looked for on the mode
  // first, then among the category texts, and the id is the last resort. Meeting a requirement
  // exactly is enough: 40 unlocks a mode that asks for 40.
  const modes = Object.entries(activeModes)
    .map(([id, mode]) => ({
      id,
      name: mode.gameModeName ?? textOf(GameModeCategory.categoryNameMap[id] ?? '') ?? id,
      icon: mode.fontAwesomeIcon ?? 'trophy',
      required: mode.minReputationRequirement ?? 0,
    }))
    .filter(({required}) => required > 0)
    .toSorted((a, b) => a.required - b.required)
  // A mode asking for more than the usual maximum stretches the scale, so its marker cannot fall
  // outside. Requirements of 60 and 120 give an end of 120 and markers at 50% and 100%; with no
  // modes the end is 100. The bar has to use the same end, or the markers would not line up with
  // it.
  const end = Math.max(FULL_REPUTATION, ...modes.map(({required}) => required))
  return (
    <Dialog
      title={strings.profile_reputation}
      msg={strings.profile_reputation_explained}
      positiveBtnText={strings.common_ok}
    >
      <View style={styles.body}>
        <ThemedText accent variant="display" style={styles.total}>
          {numberText(reputation)}
        </ThemedText>
        <View style={styles.scale}>
          <ProgressBar value={reputation} end={end} label={strings.profile_reputation} style={styles.bar} />
          {modes.map(({id, icon, required}) => (
            <View key={id} style={[styles.marker, {start: `${(required / end) * 100}%`}]}>
              <ThemedIcon name={icon} size={16} />
            </View>
          ))}
        </View>
        {modes.map(({id, name, required}) => (
          <View key={id} style={styles.row}>
            <Icon
              name={reputation >= required ? 'check-circle' : 'lock'}
              size={18}
              color={reputation >= required ? look.success : look.danger}
            />
            <ThemedText style={styles.label}>{name}</ThemedText>
            <ThemedText secondary>{strings.formatString(strings.profile_reputation_required, required)}</ThemedText>
          </View>
        ))}
        <ThemedText variant="caption" secondary>
          {strings.profile_reputation_summary}
        </ThemedText>
        <LoadState load={load} isEmpty={!transactions.length}>
          {transactions.map(({title, amount}, index) => (
            <View key={index} style={styles.row}>
              <ThemedText style={styles.label}>{title}</ThemedText>
              <ThemedText variant="heading" style={{color: amount < 0 ? look.danger : look.success}}>
                {changeText(amount)}
              </ThemedText>
            </View>
          ))}
        </LoadState>
      </View>
    </Dialog>
  )
}

/**
 * A marker is as tall as the scale and 36 wide; the margin of -18 pulls it back by half its width,
 * so that in a left-to-right layout its centre, not its edge, sits at the percentage.
 */
const useStyles = themedStyles(({look}) => ({
  body: {gap: 8, paddingTop: 8},
  total: {textAlign: 'center'},
  scale: {height: 36, justifyContent: 'center', marginHorizontal: 8},
  bar: {height: 18, borderRadius: 9},
  marker: {
    position: 'absolute',
    width: 36,
    height: 36,
    marginLeft: -18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    borderWidth: 2,
    borderColor: look.wellEdge,
    backgroundColor: look.card,
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12, borderRadius: 12, backgroundColor: look.well},
  label: {flex: 1},
}))
