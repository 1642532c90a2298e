/*
 * Draws inherited investigation results as pages, each a square-like grid with one cell per
 * displayed seat. The modal picks a result by page and passes it to the cells, and each cell finds
 * its player by index and asks the result for that player's picture. Cells on a marked row or
 * column show a placeholder if they have no picture of their own. The grid's side length serves
 * both the layout and this row and column check, so the two must agree.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ANSWER_BACKGROUND} from '~/game/roles/kit/SeatAnswer'
import type {InformationRoleResult} from '~/game/roles/seerApprentice/records'
import {ResultsOverlay} from '~/game/roles/seerApprentice/ResultsOverlay'
import {KEY_INFORMATION_RESULTS} from '~/game/roles/seerApprentice/state'
import {playersForGameGrid, playersToDisplayCount} from '~/game/state/queries/people'
import {equippedBackground} from '~/inventory/state/inventory'
import {Roles} from '~/roles/records/roles'
import {Touchable} from '~/ui/buttons/Touchable'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedBackground} from '~/ui/pictures/ThemedBackground'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider, useTheme} from '~/ui/theme'

interface CellProps {
  readonly result: InformationRoleResult
  readonly index: number
  readonly side: number
}

/**
 * A picture takes the place of the veiled background, and the oracle's counts lie on top of
 * either. The seat number is drawn last so that it stays readable, and only where a player sits.
 */
function Cell({result, index, side}: CellProps) {
  const {look} = useTheme()
  const background = useQuery(equippedBackground)
  // Undefined when the grid has no player at this index; the cell is then drawn fainter and
  // without a number.
  const playerId = useQuery(state => playersForGameGrid(state)[index]?.id)
  // Turns the index into a position counted from 0: with side 4, index 6 is row 1, column 2. A row
  // or column of -1 matches no cell.
  const isInLine = result.row === Math.floor(index / side) || result.column === index % side
  // The player's own picture wins over the line marker, so a target on the marked row still shows
  // its answer.
  const image = result.getImageSourceForPlayerId(playerId) ?? (isInLine ? 'role_unknown' : undefined)
  // The oracle's counts speak about the suspects as a group, so the same two numbers appear on
  // each suspect's cell.
  const hasCounts = result.seerRole === Roles.PUMPKIN_ORACLE && !!result.suspectIds?.includes(playerId ?? '')
  return (
    <View style={[styles.place, {width: `${100 / side}%`}]}>
      <View style={[styles.cell, (!!image || hasCounts) && {borderColor: look.accent}]}>
        {image ? (
          <Picture {...(typeof image === 'string' ? {name: image} : {source: image})} style={styles.image} />
        ) : (
          <>
            <ThemeProvider isDark>
              <ThemedBackground background={background} small />
            </ThemeProvider>
            <View style={[styles.veil, !playerId && styles.empty]} />
          </>
        )}
        {hasCounts && <ResultsOverlay villagersCount={result.team1Count} nonVillagersCount={result.team2Count} />}
        {!!playerId && (
          <ThemedText variant="caption" style={styles.number}>
            {index + 1}
          </ThemedText>
        )}
      </View>
    </View>
  )
}

interface ArrowProps {
  readonly icon: 'angle-left' | 'angle-right'
  readonly label: string
  readonly disabled: boolean
  readonly onPress: () => void
}

const Arrow = ({icon, label, disabled, onPress}: ArrowProps) => (
  <Touchable accessibilityLabel={label} disabled={disabled} onPress={onPress} style={styles.arrow}>
    <ThemedIcon name={icon} size={32} disabled={disabled} />
  </Touchable>
)

/** The inherited results, one night per page, each on a small copy of the board. */
export function InformationRoleResultModal() {
  // Until results have arrived the list is empty, `result` is undefined and the dialog shows its
  // loading state.
  const results = useQuery(KEY_INFORMATION_RESULTS) ?? []
  const seatCount = useQuery(playersToDisplayCount)
  // Page 0 is the newest night, because the results are stored newest first. The left arrow
  // therefore adds one to reach an earlier night. Each arrow is disabled at its end of the list,
  // which keeps the page in range.
  const [page, setPage] = useState(0)
  const result = results[page]
  // The smallest square that holds all seats: 16 seats give 4, and 13 give 4 as well, with the
  // last row left partly empty. Each cell is then 25% wide.
  const side = Math.ceil(Math.sqrt(seatCount))
  return (
    <Dialog
      title={result && strings.formatString(strings.seer_app_info_results_title, result.day ?? 0)}
      isLoading={!result}
      positiveBtnText={strings.common_ok}
    >
      {result && (
        <View style={styles.row}>
          <Arrow
            icon="angle-left"
            label={strings.seer_app_earlier}
            disabled={page === results.length - 1}
            onPress={() => setPage(page + 1)}
          />
          <View style={styles.grid}>
            {Array.from({length: seatCount}, (_, index) => (
              <Cell key={index} result={result} index={index} side={side} />
            ))}
          </View>
          <Arrow
            icon="angle-right"
            label={strings.seer_app_later}
            disabled={page === 0}
            onPress={() => setPage(page - 1)}
          />
        </View>
      )}
    </Dialog>
  )
}

/**
 * The 2 points of padding sit inside the percentage width of `place`. A margin would add to it and
 * push the last cell of a row onto the next line.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  arrow: {width: 36, height: 88, alignItems: 'center', justifyContent: 'center'},
  grid: {flex: 1, maxWidth: 340, flexDirection: 'row', flexWrap: 'wrap'},
  place: {padding: 2},
  cell: {
    aspectRatio: 0.9,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 10,
    borderWidth: 2,
    borderColor: ANSWER_BACKGROUND,
    backgroundColor: ANSWER_BACKGROUND,
  },
  veil: {position: 'absolute', inset: 0, backgroundColor: 'rgba(28, 31, 75, 0.7)'},
  empty: {opacity: 0.7},
  image: {width: '72%', height: '72%'},
  number: {position: 'absolute', bottom: 0, left: 4, color: 'white'},
})
