/*
 * Shows one challenge in detail, with its description, its progress and, if the server reports
 * seat positions, a grid of the seats already done. The challenge itself arrives as the dialog's
 * data and is shown as it was on opening; only the positions come from a request made here. The
 * content appears through LoadState once that request has an answer.
 */
import {View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {challengeApi} from '~/challenges/api'
import {MODAL_CHALLENGE_DETAILS} from '~/challenges/dialogIds'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {XPBarSimple} from '~/ui/indicators/Progress'
import {LoadState} from '~/ui/layout/LoadState'
import {Icon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

/**
 * Positions count from 0 to 15, as in gridIdxPositions, while players see 1 to 16.
 */
const SEATS = Array.from({length: 16}, (_, position) => position)

/**
 * A seat takes 22% of the width plus 1% margin on either side, so four fill 96% of a row and the
 * 16 seats form four rows. The done background appends two hex digits of opacity to the theme
 * colour, which therefore has to be in the six-digit hex form.
 */
const useStyles = themedStyles(({look}) => ({
  content: {gap: 12},
  description: {textAlign: 'center'},
  grid: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  seat: {
    width: '22%',
    margin: '1%',
    aspectRatio: 1,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: look.wellEdge,
    backgroundColor: look.well,
  },
  done: {borderStyle: 'solid', borderColor: look.success, backgroundColor: `${look.success}22`},
  check: {position: 'absolute', top: 4, right: 4},
  progress: {padding: 12, borderRadius: 14, backgroundColor: look.well},
}))

function SeatGrid({donePositions}: {donePositions: readonly number[]}) {
  const styles = useStyles()
  const {look} = useTheme()
  return (
    <View style={styles.grid}>
      {SEATS.map(position => {
        // Compared by the position from zero: a list of 0 and 5 marks the seats labelled 1 and 6.
        const isDone = donePositions.includes(position)
        const label = isDone ? strings.challenge_seat_done : strings.challenge_seat_open
        return (
          <View
            key={position}
            role="img"
            accessibilityLabel={strings.formatString(label, position + 1)}
            style={[styles.seat, isDone && styles.done]}
          >
            <ThemedText variant="title" secondary={!isDone}>
              {position + 1}
            </ThemedText>
            {isDone && <Icon name="check-circle" size={18} color={look.success} containerStyle={styles.check} />}
          </View>
        )
      })}
    </View>
  )
}

export function ChallengeDetailsModal() {
  const styles = useStyles()
  const {challengeProgress: challenge} = useDialogData(MODAL_CHALLENGE_DETAILS)
  // The cell's button opens this dialog just for challenges that have a type, so the default is
  // there for the type checker.
  const {id, challengeTypeForDetails: challengeType = ''} = challenge
  const load = useLoad(() => challengeApi.getChallengeDetails({id, challengeType}))
  return (
    <Dialog title={strings.challenge_details} positiveBtnText={strings.common_ok} maxWidth={420}>
      <LoadState load={load}>
        {({gridIdxPositions}) => (
          <View style={styles.content}>
            <ThemedText style={styles.description}>{challenge.description}</ThemedText>
            {gridIdxPositions && <SeatGrid donePositions={gridIdxPositions} />}
            <View style={styles.progress}>
              <XPBarSimple currentXP={challenge.challengeProgress} endXP={challenge.challengeTarget} />
            </View>
          </View>
        )}
      </LoadState>
    </Dialog>
  )
}
