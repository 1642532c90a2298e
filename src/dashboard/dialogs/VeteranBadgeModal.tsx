/*
 * Shows the badge on offer and claims it by its id. Badge and years are read from the store once,
 * on the first render, and then stay as they were, so the dialog looks the same while the claim
 * changes the store beneath it.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useStore} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {claimVeteranBadge} from '~/dailyrewards/operations'
import {KEY_DAILY_REWARDS} from '~/dailyrewards/state'
import {offeredVeteranBadge} from '~/dashboard/state'
import {AvatarItemImage} from '~/inventory/components/AvatarItemImage'
import {useBannerStyle} from '~/ui/dialog/banner'
import {Confirmation} from '~/ui/dialog/Confirmation'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'

export function VeteranBadgeModal() {
  const dispatch = useDispatch()
  const bannerStyle = useBannerStyle()
  // Reading through getState subscribes to nothing, so later changes do not reach this dialog.
  const {getState} = useStore()
  // The offer leaves the store with the claim, before the dialog has closed.
  const [badge] = useState(() => offeredVeteranBadge(getState()))
  // A missing count reads as one year.
  const [years] = useState(() => KEY_DAILY_REWARDS(getState())?.veteranBadgeYearCount ?? 1)
  // Without a badge the panel stays bare, and the button yields false without dispatching
  // anything.
  return (
    <Confirmation
      header={
        <View style={styles.panel}>
          <BackgroundTile />
          <View style={styles.badge}>
            {badge?.storeImage && (
              <AvatarItemImage imageInfo={badge.storeImage.toHighResAvatarItemImageInfo()} style={styles.picture} />
            )}
          </View>
        </View>
      }
      headerStyle={bannerStyle}
      title={strings.veteran_badge_title}
      msg={strings.formatString(strings.veteran_badge_description, 'Brindlemoor', years)}
      positiveBtnText={strings.common_claim}
      run={close => !!badge && dispatch(claimVeteranBadge(badge.id, close))}
      errorMsg={() => strings.dashboard_collect_failed}
    />
  )
}
/**
 * Sizes follow from the width: a panel 362 wide is 175 high, with about 181 by 131 for the badge.
 */
const styles = StyleSheet.create({
  panel: {width: '100%', aspectRatio: 724 / 350, alignItems: 'center', justifyContent: 'center'},
  badge: {width: '50%', height: '75%'},
  picture: {width: '100%', height: '100%'},
})
