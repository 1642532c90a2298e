/*
 * Lets the player switch two optional permissions on or off in a dialog and puts the answer into
 * effect. The stored permissions are copied into local state when the dialog mounts, and ticking
 * changes that draft alone, so cancelling merely hides the dialog. Submitting saves the draft,
 * runs analytics on the strength of it, and hides the dialog last. The essentials row uses the
 * same row component but cannot be changed.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {initAnalytics} from '~/app/start/analytics'
import {changeCookiePermissions, CookiePermissions, KEY_COOKIE_PERMISSIONS} from '~/app/start/consent'
import {MODAL_COOKIES} from '~/consent/dialogIds'
import {TextLink} from '~/auth/components/TextLink'
import {config} from '~/base/config'
import {hideModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedDivider} from '~/ui/layout/Divider'
import {ThemedText} from '~/ui/Text'

/** What may be kept and reported, one by one. */
export function CookiesModal() {
  const dispatch = useDispatch()
  const stored = useQuery(KEY_COOKIE_PERMISSIONS)
  // The store gives just the starting values; a change there while the dialog is mounted does not
  // reach this draft.
  const [chosen, setChosen] = useState({analytics: stored.analytics, ads: stored.ads})
  // Stays true once a ticked box has been unticked, even if it is ticked again, so the warning
  // does not vanish.
  const [disabledCookie, setDisabledCookie] = useState(false)
  const toggle = (name: 'analytics' | 'ads') => () => {
    // The draft still holds the value from before the press, so true here means that the
    // permission is being switched off.
    if (chosen[name]) setDisabledCookie(true)
    setChosen({...chosen, [name]: !chosen[name]})
  }
  // The order matters: initAnalytics reads the permissions from the store, so they must be there
  // first. The dialog does not hide on a button touch by itself, and a rejection in either awaited
  // step leaves it open.
  const submit = async () => {
    await dispatch(changeCookiePermissions(new CookiePermissions({essentials: true, ...chosen})))
    await dispatch(initAnalytics())
    dispatch(hideModal(MODAL_COOKIES))
  }
  return (
    <Dialog
      staysOpenOnTouchBeside
      hintImage={pictureSource('cookie_wolf')}
      title={strings.cookie_settings}
      doNotHideOnBtnTouch
      positiveBtnText={strings.common_submit}
      handlePositive={submit}
      negativeBtnText={strings.common_cancel}
      handleNegative={() => dispatch(hideModal(MODAL_COOKIES))}
    >
      <ThemedText>{strings.cookie_modal_description}</ThemedText>
      {disabledCookie && (
        <ThemedText role="status" accent style={styles.warning}>
          {strings.cookie_banner_refresh_warning}
        </ThemedText>
      )}
      <ThemedDivider style={styles.divider} />
      <Choice
        checked
        title={`${strings.cookie_essential_title} (${strings.cookie_always_active})`}
        description={strings.formatString(strings.cookie_essential_description, 'Brindlemoor')}
      />
      <Choice
        checked={chosen.analytics}
        onPress={toggle('analytics')}
        title={strings.cookie_analytical_title}
        description={strings.cookie_analytical_description}
      />
      <Choice
        checked={chosen.ads}
        onPress={toggle('ads')}
        title={strings.cookie_ads_title}
        description={strings.cookie_ads_description}
      />
      <View style={styles.description}>
        <TextLink
          title={strings.cookie_ads_description_ad_technology_providers}
          address={config.legalUrls.privacyPolicyAdTechnologyProviders}
        />
      </View>
    </Dialog>
  )
}

const Choice = ({
  title,
  description,
  checked,
  onPress,
}: {
  title: string
  description: string
  checked: boolean
  /**
   * Left out for a row that must not change: the checkbox is then disabled and faded.
   */
  onPress?: () => void
}) => (
  <View style={styles.choice}>
    <ThemedCheckBox
      title={title}
      checked={checked}
      onPress={onPress}
      disabled={!onPress}
      containerStyle={!onPress && styles.fixed}
    />
    <ThemedText variant="small" secondary style={styles.description}>
      {description}
    </ThemedText>
  </View>
)

const styles = StyleSheet.create({
  warning: {fontWeight: '800', marginTop: 10},
  divider: {marginVertical: 12},
  choice: {marginBottom: 12},
  fixed: {opacity: 0.6},
  description: {marginLeft: 34},
})
