/*
 * Explains the level icons by drawing each one with the range of levels it stands for. The ranges
 * are worked out once, when the module loads, by comparing the pictures of neighbouring levels.
 * Opening the dialog also marks its intro as visited.
 */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {EntryVisibilityHint} from '~/profile/components/TextHideInfo'
import {MODAL_LEVEL_ICON_INFO} from '~/profile/dialogIds'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {LevelIcon, rankPicture} from '~/ui/indicators/Progress'
import {ThemedText} from '~/ui/Text'

/**
 * The search for icon changes ends here, so a new picture above this level would not get a band of
 * its own. Level 1 has no predecessor to compare with and is taken as a start outright.
 */
const LAST_BAND_LEVEL = 1000
/** The levels at which the icon changes. */
const BAND_STARTS = Array.from({length: LAST_BAND_LEVEL}, (_, index) => index + 1).filter(
  level => level === 1 || rankPicture(level) !== rankPicture(level - 1),
)

export function LevelIconInfoModal() {
  const dispatch = useDispatch()
  const {isSelf} = useDialogData(MODAL_LEVEL_ICON_INFO)
  useEffect(() => {
    void dispatch(markVisited(introIds.DASHBOARD_LEVEL_ICON_INFO_VISITED))
  }, [dispatch])
  return (
    <Dialog title={strings.common_level_icons} showDivider maxWidth={680} negativeBtnText={strings.common_ok}>
      {isSelf && <EntryVisibilityHint entry="level" />}
      <View style={styles.bands}>
        {BAND_STARTS.map((start, index) => {
          // A band ends one level before the next begins: starts of 1 and 10 would give "1 - 9".
          // The last band has no successor and is left open with ∞.
          const next = BAND_STARTS[index + 1]
          return (
            <View key={start} style={styles.band}>
              <LevelIcon level={start} width={50} />
              <ThemedText variant="small" secondary>{`${start} - ${next ? next - 1 : '∞'}`}</ThemedText>
            </View>
          )
        })}
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  bands: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', rowGap: 12, paddingVertical: 14},
  band: {width: 78, alignItems: 'center', gap: 2},
})
