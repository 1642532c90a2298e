/** What stands beside the members' table, in the dialog and on the screen. */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {offeredColumns, shownColumns} from '~/clans/members/columns'
import {initMemberDetailSettings, updateMemberDetailSettings} from '~/clans/operations/members'
import {KEY_MEMBER_DETAILS_SETTINGS} from '~/clans/state/memberDetails'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {ThemedText} from '~/ui/Text'

/** Another window may have stored other columns since the start. */
export function useStoredSettings() {
  const dispatch = useDispatch()
  // Runs once for each mount. `void` drops the result of the dispatch, because an effect may
  // return nothing but a clean-up function.
  useEffect(() => void dispatch(initMemberDetailSettings()), [dispatch])
}

/**
 * Each press goes to the settings in the store right away, so there is no draft to apply or to
 * throw away later.
 */
export function ColumnChoice() {
  const dispatch = useDispatch()
  const columns = useQuery(offeredColumns)
  const settings = useQuery(KEY_MEMBER_DETAILS_SETTINGS)
  // A press copies this object with one key flipped and leaves the stored one unchanged. A key
  // that is missing counts as off, so its first press sets it to true.
  const {filter} = settings
  return (
    <View style={styles.choice}>
      {columns.map(({key, label}) => (
        <ThemedCheckBox
          key={key}
          title={label()}
          checked={!!filter[key]}
          onPress={() =>
            dispatch(updateMemberDetailSettings(settings.copy({filter: {...filter, [key]: !filter[key]}})))
          }
          containerStyle={styles.option}
        />
      ))}
    </View>
  )
}

/**
 * `some` gives a boolean, so the result changes only when the first explanation appears or the
 * last one goes.
 */
export const useHasColumnInfo = () => useQuery(state => shownColumns(state).some(({info}) => info))

/**
 * Columns without an explanation yield undefined, which React does not draw.
 */
export function ColumnInfo() {
  return useQuery(shownColumns).map(
    ({key, label, info}) =>
      info && (
        <ThemedText key={key} variant="small" secondary>
          <ThemedText variant="caption">{label()}: </ThemedText>
          {info()}
        </ThemedText>
      ),
  )
}

const styles = StyleSheet.create({choice: {flexDirection: 'row', flexWrap: 'wrap'}, option: {width: 200}})
