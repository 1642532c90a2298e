/*
 * Lists the player's challenges on the dashboard, in sections that fold. The summary reads the
 * challenges from the store, has them split into groups and draws one section for each; it
 * vanishes if there is no group or the level is too low. Each section keeps its own stored open
 * state and can reload the progress through its timer. If a last game is still stored, a frame and
 * a warning are added, except where talismans cannot be changed.
 */
import {View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ChallengeGroupCells, groupsOf, type ChallengeGroup} from '~/challenges/components/ChallengeGroup'
import {getChallengesProgress} from '~/challenges/operations/load'
import {KEY_CHALLENGES} from '~/challenges/state'
import {ownLevel} from '~/core/state/ownPlayer'
import {useStoredToggle} from '~/dashboard/cards/useStoredToggle'
import {DashboardSummaryCard, summaryCardStyles} from '~/dashboard/components/DashboardSummaryCard'
import {KEY_LAST_GAME} from '~/play/state/modes'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {TimerView} from '~/ui/indicators/TimerView'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

/**
 * Looked up by the kind of a group, so a new kind needs an entry here, or Section fails when it
 * unpacks the result. The storage keys must differ from each other, or two sections would fold
 * together.
 */
const SECTIONS = {
  event: {storageKey: 'opened-event', startsOpen: true},
  daily: {storageKey: 'opened-daily', startsOpen: true},
  weekly: {storageKey: 'opened-weekly', startsOpen: true},
  battlePassGold: {storageKey: 'opened-bp', startsOpen: false},
  battlePassRoleIcon: {storageKey: 'opened-roleicons', startsOpen: false},
}

const useStyles = themedStyles(({look}) => ({
  sections: {gap: 14, paddingHorizontal: 12, paddingBottom: 10},
  warned: {borderRadius: 18, borderWidth: 2, borderColor: look.accent},
  warning: {fontWeight: '800'},
  title: {fontSize: 16, maxWidth: 230},
  cells: {gap: 6},
}))

interface Props {
  /** Beside a new role, where neither talismans nor challenges can be changed any more. */
  readonly disableTalismanClick?: boolean
}

/**
 * One folding group. It is a component of its own because each section needs its own toggle, and
 * hooks cannot be called in a loop whose length changes.
 */
function Section({group, disableTalismanClick}: Props & {readonly group: ChallengeGroup}) {
  const styles = useStyles()
  const {look} = useTheme()
  const {storageKey, startsOpen} = SECTIONS[group.kind]
  // Has three values: open, closed, and undefined while it is not known yet.
  const [isOpen, toggle] = useStoredToggle(storageKey, startsOpen)
  const dispatch = useDispatch()
  // Handed to the timer of the group, which is drawn only if the group has a reset time.
  const reloadChallenges = () => dispatch(getChallengesProgress())
  // Drawn closed first, it would push its neighbours when it opens.
  if (isOpen === undefined) return null
  return (
    <ShowDetails type={group.kind} title={group.title} titleStyle={styles.title} show={isOpen} toggle={toggle}>
      <View style={styles.cells}>
        {!!group.reset && (
          <TimerView endDate={group.reset} fontSize={13} color={look.muted} reload={reloadChallenges} />
        )}
        <ChallengeGroupCells
          group={group}
          isInGame={disableTalismanClick}
          disableTalismanClick={disableTalismanClick}
        />
      </View>
    </ShowDetails>
  )
}

export function DashboardChallengesSummary({disableTalismanClick}: Props) {
  const styles = useStyles()
  // Yields a boolean and not the level, so a rise that does not cross the limit leaves the result
  // the same.
  const hasMinLevel = useQuery(state => ownLevel(state) >= config.minLevelForChallenges)
  const challenges = useQuery(KEY_CHALLENGES)
  // The prop is tested first: with talisman clicks disabled there is no warning, whatever the last
  // game is.
  const warns = useQuery(state => !disableTalismanClick && !!KEY_LAST_GAME(state))
  // Challenges that are not loaded and a level below the minimum both give an empty list, so a
  // single check below covers these cases and that of no groups.
  const groups = challenges && hasMinLevel ? groupsOf(challenges) : []
  if (!groups.length) return null
  return (
    <DashboardSummaryCard>
      <View testID="challenges-summary" style={[summaryCardStyles.content, styles.sections, warns && styles.warned]}>
        {warns && (
          <ThemedText accent variant="small" style={styles.warning}>
            {strings.challenges_previous_game_running}
          </ThemedText>
        )}
        {groups.map(group => (
          <Section key={group.kind} group={group} disableTalismanClick={disableTalismanClick} />
        ))}
      </View>
    </DashboardSummaryCard>
  )
}
