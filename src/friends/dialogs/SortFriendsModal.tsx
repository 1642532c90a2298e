/*
 * Lets the player pick the order of the friends list from radio buttons. The choice lives in the
 * dialog's own state and reaches the settings when it is applied, so cancelling leaves the stored
 * order as it was.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {sortTypeNames} from '~/friends/records/friendsSortTypes'
import {friendsSortType} from '~/friends/state/friends'
import {changeSettings} from '~/settings/operations'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'

export function SortFriendsModal() {
  const dispatch = useDispatch()
  const stored = useQuery(friendsSortType)
  // The stored order is just the starting value: if it changes while the dialog is open, the
  // selection stays.
  const [sortType, setSortType] = useState(stored)
  return (
    <Dialog
      title={strings.friends_sort}
      maxWidth={380}
      positiveBtnText={strings.common_apply}
      handlePositive={() => dispatch(changeSettings({friendsSortType: sortType}))}
      negativeBtnText={strings.common_cancel}
    >
      <View role="radiogroup" aria-label={strings.friends_sort}>
        {sortTypeNames.map(([type, name]) => (
          <ThemedCheckBox
            key={type}
            radio
            title={strings[name]}
            checked={type === sortType}
            onPress={() => setSortType(type)}
          />
        ))}
      </View>
    </Dialog>
  )
}
