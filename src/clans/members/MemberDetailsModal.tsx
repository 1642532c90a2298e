/*
 * Shows the members' table in a dialog and swaps it for the column checkboxes while showsChoice is
 * set. Table and checkboxes both work on the settings in the store, so nothing has to be handed
 * back from one to the other here.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MemberTable} from '~/clans/members/MemberTable'
import {ColumnChoice, ColumnInfo, useHasColumnInfo, useStoredSettings} from '~/clans/members/tableOptions'
import {isInClan} from '~/clans/state/clan'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'

/** The members' table in small windows. The choice of columns takes its place. */
export function MemberDetailsModal() {
  const close = useCloseDialog()
  const hasClan = useQuery(isInClan)
  const hasInfo = useHasColumnInfo()
  const [showsChoice, setShowsChoice] = useState(false)
  const [showsInfo, setShowsInfo] = useState(false)
  useStoredSettings()
  // Stands after the hooks, because React needs the same hooks in the same order on each render,
  // also without a clan.
  if (!hasClan) return null

  // Both buttons lead from the choice back to the table, and from the table out of the dialog. The
  // table is not mounted during the choice, so figures for newly ticked columns are requested only
  // after the return.
  const leave = showsChoice ? () => setShowsChoice(false) : close
  return (
    <Dialog
      title={strings.common_member_details}
      maxWidth={720}
      scrollDisabled={!showsChoice}
      doNotHideOnBtnTouch
      positiveBtnText={showsChoice ? strings.common_apply : strings.common_ok}
      handlePositive={leave}
      buttons={[!showsChoice && {title: strings.common_filter, onPress: () => setShowsChoice(true)}]}
      handleNegative={leave}
    >
      {showsChoice ? <ColumnChoice /> : <MemberTable style={styles.table} />}
      {!showsChoice && hasInfo && (
        <ShowDetails
          type="info"
          title={strings.common_info}
          show={showsInfo}
          toggle={() => setShowsInfo(!showsInfo)}
          titleStyle={styles.infoTitle}
          containerStyle={styles.info}
        >
          <ColumnInfo />
        </ShowDetails>
      )}
    </Dialog>
  )
}

const styles = StyleSheet.create({
  table: {height: 500, flexShrink: 1, minHeight: 0, marginHorizontal: -10},
  info: {marginTop: 12, gap: 2},
  infoTitle: {fontSize: 15, marginBottom: 0},
})
