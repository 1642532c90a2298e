/** The book of roles: those of the next quick game, all there are, and what each kind of game is played with. */
import {useEffect, useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {getActiveGameModes, getRankedRoleRotations} from '~/play/operations/gameModes'
import {modeSelectors} from '~/play/state/modes'
import {RoleBook} from '~/roles/dialogs/overview/RoleBook'
import {RoleSetups} from '~/roles/dialogs/overview/RoleSetups'
import {rolesOfBook} from '~/roles/dialogs/overview/rolesOfBook'
import {Dialog} from '~/ui/dialog/Dialog'
import {Tabs} from '~/ui/inputs/Tabs'
import {ThemedText} from '~/ui/Text'
import {useIsLargeWindow} from '~/ui/layout/window'

type Page = 'classic' | 'all' | 'setups'
/** What the dialog's frame, title and button take of the window. */
const FRAME = 210

const INTROS: {readonly [page in Page]: () => string} = {
  classic: () => strings.quick_game_role_rotation_info,
  all: () => strings.roles_modal_description,
  setups: () => strings.roles_modal_setups,
}

export function LearnRoleOverviewModal() {
  const dispatch = useDispatch()
  const [page, setPage] = useState<Page>('classic')
  const isLarge = useIsLargeWindow()
  const {height} = useWindowDimensions()
  const classic = useQuery(modeSelectors.currentQuickGameRoles)
  const all = useQuery(rolesOfBook)
  useEffect(() => {
    const prepare = async () => {
      // Whoever cannot learn what is played today can still read about every role.
      if (!modeSelectors.currentQuickGameRoles(dispatch((_, getState) => getState())).length)
        await dispatch(getActiveGameModes()).catch(() => setPage('all'))
      await dispatch(getRankedRoleRotations())
    }
    void prepare()
  }, [dispatch])
  const isLoading = page === 'classic' && !classic.length
  return (
    <Dialog
      title={strings.common_roles}
      isLoading={isLoading}
      scrollDisabled
      showDivider
      handleNegativeOnBackgroundTouch
      disableAndroidOverscroll
      positiveBtnText={strings.common_ok}
      maxWidth={isLarge && page === 'setups' ? 800 : 560}
    >
      {!isLoading && (
        <View style={{height: Math.min(height - FRAME, 760)}}>
          <ThemedText variant="small" secondary style={styles.intro}>
            {INTROS[page]()}
          </ThemedText>
          <Tabs
            value={page}
            onChange={setPage}
            accessibilityLabel={strings.common_roles}
            tabs={[
              {key: 'classic', title: strings.roles_modal_classic},
              {key: 'all', title: strings.roles_modal_all},
              {key: 'setups', title: strings.common_setups},
            ]}
          />
          {page === 'setups' ? <RoleSetups /> : <RoleBook key={page} roles={page === 'classic' ? classic : all} />}
        </View>
      )}
    </Dialog>
  )
}
const styles = StyleSheet.create({intro: {textAlign: 'center', paddingVertical: 10}})
