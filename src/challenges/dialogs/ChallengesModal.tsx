/*
 * Lists the player's challenges by group in a dialog, in one or two columns, with a warning on top
 * when a game affects them. The groups are derived from the store on each render, so a claim or
 * swap that updates the store shows without reopening. Stored challenges are displayed at once,
 * and a request is made on opening only if there are none.
 */
import {View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {ChallengeGroupCells, groupsOf, type ChallengeGroup} from '~/challenges/components/ChallengeGroup'
import {MODAL_CHALLENGES} from '~/challenges/dialogIds'
import {getChallengesProgress} from '~/challenges/operations/load'
import {KEY_CHALLENGES} from '~/challenges/state'
import {KEY_GAME_FINISHED_AWARD} from '~/game/state/results'
import {KEY_LAST_GAME} from '~/play/state/modes'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {TimerView} from '~/ui/indicators/TimerView'
import {LoadState} from '~/ui/layout/LoadState'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

const useStyles = themedStyles(({look}) => ({
  content: {gap: 12, marginVertical: 12},
  warned: {padding: 8, marginHorizontal: -10, borderRadius: 20, borderWidth: 2, borderColor: look.accent},
  warning: {fontWeight: '800', textAlign: 'center'},
  columns: {flexDirection: 'row', gap: 24},
  column: {flex: 1, gap: 20},
  heading: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 12, marginBottom: 8},
  title: {flexGrow: 1, fontSize: 18},
}))

/**
 * A group without a reset time gets no countdown. The reload handed to the timer fetches the
 * progress again, since the listed challenges are outdated once their period ends.
 */
function Column({groups, isInGame}: {groups: readonly ChallengeGroup[]; isInGame?: boolean}) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const {look} = useTheme()
  return (
    <View style={styles.column}>
      {groups.map(group => (
        <View key={group.kind}>
          <View style={styles.heading}>
            <ThemedText variant="heading" style={styles.title}>
              {group.title}
            </ThemedText>
            {!!group.reset && (
              <TimerView
                endDate={group.reset}
                formatString={time => labelled(strings.ban_time_left, time)}
                fontSize={13}
                color={look.muted}
                reload={() => dispatch(getChallengesProgress())}
              />
            )}
          </View>
          <ChallengeGroupCells group={group} isInGame={isInGame} isModal />
        </View>
      ))}
    </View>
  )
}

export function ChallengesModal() {
  const styles = useStyles()
  const {isInGame} = useDialogData(MODAL_CHALLENGES)
  const challenges = useQuery(KEY_CHALLENGES)
  const hasPreviousGame = useQuery(state => !!KEY_LAST_GAME(state))
  // The award of a finished game serves as the sign that the current game is over.
  const isGameOver = useQuery(state => !!KEY_GAME_FINISHED_AWARD(state))
  const isLarge = useIsLargeWindow()
  // The openers refresh the challenges; this load is for when theirs has failed.
  const load = useLoad(async dispatch => !!challenges || dispatch(getChallengesProgress()))

  // At most one warning applies, as the two conditions need opposite values of isInGame. During a
  // running game the first is shown, and it goes away once the award is there. Outside a game the
  // second appears while a last game is stored. An opener that leaves isInGame out counts as
  // outside.
  let warning: string | undefined
  if (isInGame && !isGameOver) warning = strings.challenges_in_game_warning
  if (!isInGame && hasPreviousGame) warning = strings.challenges_previous_game_running
  // Both missing challenges and challenges without any group end up as an empty list; hasData
  // below lets LoadState tell the two apart.
  const groups = challenges ? groupsOf(challenges) : []
  // Takes a large window and at least three groups. Five groups split into two and three, three
  // into two and one, while two stay in a single column and the dialog keeps its default width.
  const hasTwoColumns = isLarge && groups.length > 2
  const columns = hasTwoColumns ? [groups.slice(0, 2), groups.slice(2)] : [groups]
  return (
    <Dialog
      title={strings.common_challenges}
      hintImage={pictureSource('daily_challenges_icon_dashboard')}
      positiveBtnText={strings.common_ok}
      maxWidth={hasTwoColumns ? 920 : undefined}
      showDivider
    >
      <View style={[styles.content, !!warning && styles.warned]}>
        {!!warning && (
          <ThemedText accent variant="small" style={styles.warning}>
            {warning}
          </ThemedText>
        )}
        <LoadState
          load={load}
          hasData={!!challenges}
          failedTitle={strings.challenges_load_failed}
          isEmpty={!groups.length}
          empty={strings.challenges_none}
        >
          <View style={styles.columns}>
            {columns.map((column, index) => (
              <Column key={index} groups={column} isInGame={isInGame} />
            ))}
          </View>
        </LoadState>
      </View>
    </Dialog>
  )
}
