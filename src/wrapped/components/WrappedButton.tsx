/*
 * Draws the home button that opens the yearly summary, and nothing while no summary is on offer.
 */
import type {StyleProp, ViewStyle} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {showModal} from '~/base/modals'
import {DashboardMainButton} from '~/dashboard/components/DashboardMainButton'
import {MODAL_WRAPPED} from '~/wrapped/dialogIds'
import {activeWrappedData} from '~/wrapped/state'

/** Stands among home's main buttons until the summary's reward is claimed. */
export function WrappedButton({style}: {style: StyleProp<ViewStyle>}) {
  const dispatch = useDispatch()
  const year = useQuery(state => activeWrappedData(state)?.year)
  // Compared with `undefined`, since a plain truth test would also hide a year of 0.
  if (year === undefined) return null
  // Index 0 fits `activeWrappedData`, which looks at the first summary alone.
  return (
    <DashboardMainButton
      title={strings.formatString(strings.wrapped, String(year))}
      icon="star"
      onPress={() => void dispatch(showModal(MODAL_WRAPPED, {selectedIndex: 0}))}
      containerStyle={style}
    />
  )
}
