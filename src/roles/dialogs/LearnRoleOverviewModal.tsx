/** The book of roles: those of the next quick game, all there are, and what each kind of game is played with. */
import {useEffect, useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {succeeds} from '~/base/answers'
import {clamp} from '~/base/numbers'
import {useQuery, useStore} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {getActiveGameModes, getRankedRoleRotations} from '~/play/operations/gameModes'
import {currentQuickGameRoles} from '~/play/state/modes'
import {RoleBook} from '~/roles/dialogs/overview/RoleBook'
import {RoleSetups} from '~/roles/dialogs/overview/RoleSetups'
import {rolesOfBook} from '~/roles/dialogs/overview/rolesOfBook'
import {Dialog} from '~/ui/dialog/Dialog'
import {SearchField} from '~/ui/inputs/SearchField'
import {Tabs} from '~/ui/inputs/Tabs'
import {ThemedText} from '~/ui/Text'
import {useIsLowWindow} from '~/ui/layout/window'

type Page = 'classic' | 'all' | 'setups'
/** The least width of a role's card, with its share of the margins. */
const CARD = 370

/**
 * Functions rather than texts, so a string is looked up at each render instead of once when the
 * module loads.
 */
const INTROS: {readonly [page in Page]: () => string} = {
  classic: () => strings.quick_game_role_rotation_info,
  all: () => strings.roles_modal_description,
  setups: () => strings.roles_modal_setups,
}

export function LearnRoleOverviewModal() {
  const {dispatch, getState} = useStore()
  const [page, setPage] = useState<Page>('classic')
  const [wanted, setWanted] = useState('')
  const isLow = useIsLowWindow()
  const {width} = useWindowDimensions()
  // A width of 800 gives 2 columns (800 / 370 = 2.16), 300 gives 0 and is raised to 1, and 1500
  // gives 4 and is cut to 3. A low window keeps to one column.
  const columns = isLow ? 1 : clamp(Math.floor(width / CARD), 1, 3)
  const classic = useQuery(currentQuickGameRoles)
  const all = useQuery(rolesOfBook)
  useEffect(() => {
    const prepare = async () => {
      // Reads the store anew at each call. The value of `classic` from the render would still be
      // the old one after the await.
      const isKnown = () => currentQuickGameRoles(getState()).length > 0
      // The result is ignored: what counts is whether the roles are known afterwards.
      if (!isKnown()) await succeeds(() => dispatch(getActiveGameModes()))
      // Whoever cannot learn what is played today can still read about every role.
      if (!isKnown()) setPage('all')
      // Comes last, so the choice of the page does not wait for the ranked rotations.
      await dispatch(getRankedRoleRotations())
    }
    void prepare()
  }, [dispatch, getState])
  // Counts on the classic page alone, so the fallback to 'all' also ends the loading state.
  const isLoading = page === 'classic' && !classic.length
  // Empties the search, so that a word typed for one list does not filter the next. `RoleBook` is
  // keyed by the page and starts afresh as well.
  const turnTo = (next: Page) => {
    setPage(next)
    setWanted('')
  }
  const intro = (
    <ThemedText variant="small" secondary style={styles.intro}>
      {INTROS[page]()}
    </ThemedText>
  )
  // Puts the tabs and the search side by side. A low window has one column however wide it is, so
  // it has a width limit of its own.
  const isInRow = columns > 1 || (isLow && width > 760)
  // The greatest width of the dialog follows the columns: 640 for one, 820 for two, 1230 for
  // three.
  return (
    <Dialog
      title={strings.common_roles}
      isLoading={isLoading}
      scrollDisabled
      showDivider
      disableAndroidOverscroll
      positiveBtnText={strings.common_ok}
      maxWidth={columns > 1 ? columns * 410 : 640}
    >
      {!isLoading && (
        <View style={[styles.book, isLow && styles.low]}>
          <View style={[styles.tools, isInRow && styles.row]}>
            <Tabs
              value={page}
              onChange={turnTo}
              accessibilityLabel={strings.common_roles}
              style={isInRow && styles.tabs}
              tabs={[
                {key: 'classic', title: strings.roles_modal_classic},
                {key: 'all', title: strings.roles_modal_all},
                {key: 'setups', title: strings.common_setups},
              ]}
            />
            {page !== 'setups' && (
              <SearchField
                placeholder={strings.roles_search}
                value={wanted}
                onChangeText={setWanted}
                containerStyle={isInRow && styles.search}
              />
            )}
          </View>
          {page === 'setups' ? (
            <RoleSetups header={intro} opensFirst />
          ) : (
            <RoleBook
              key={page}
              roles={page === 'classic' ? classic : all}
              wanted={wanted}
              columns={columns}
              header={intro}
            />
          )}
        </View>
      )}
    </Dialog>
  )
}
/**
 * The book asks for a height of 860 but may shrink to what the window leaves; `minHeight: 0` lets
 * it go below the height of its content. In a row, tabs and search take 58% and 40%, and the
 * remaining 2% is the gap.
 */
const styles = StyleSheet.create({
  book: {height: 860, flexShrink: 1, minHeight: 0, paddingTop: 10},
  low: {paddingTop: 0},
  tools: {gap: 8, paddingBottom: 4},
  row: {flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center'},
  tabs: {width: '58%'},
  search: {width: '40%'},
  intro: {textAlign: 'center', paddingTop: 4, paddingBottom: 10},
})
