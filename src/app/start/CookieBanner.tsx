/*
 * Asks players in the browser for their cookie choice and applies it. Whether the banner shows is
 * derived from the store alone: the permissions must have been read, hold no choice yet, and no
 * start error may be showing. Either answer saves permissions with `essentials` set, and that
 * takes the banner away without any state of its own. The settings button only opens the dialog
 * for a finer choice.
 */
import {StyleSheet, View} from 'react-native'
import {initAnalytics} from '~/app/start/analytics'
import {
  changeCookiePermissions,
  CookiePermissions,
  KEY_COOKIE_PERMISSIONS,
  KEY_COOKIE_PERMISSIONS_READ,
} from '~/app/start/consent'
import {MODAL_COOKIES} from '~/consent/dialogIds'
import {KEY_START_ERROR} from '~/app/start/state'
import {TextLink} from '~/auth/components/TextLink'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {KEY_NO_SERVER_RESPONSE} from '~/core/state/startUp'
import {isWeb, PlatformUtils} from '~/platform/checks'
import {Card} from '~/ui/layout/Card'
import {MainButton} from '~/ui/buttons/MainButton'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useIsLargeWindow} from '~/ui/layout/window'

/**
 * Analytics and ads share one answer, while `essentials` is true both ways because it also marks
 * that a choice was made. Declining saves true, false, false: the banner goes, and nothing
 * optional is allowed.
 */
const choose =
  (allowed: boolean): Operation<Promise<void>> =>
  async dispatch => {
    // Awaited first, so that analytics starts with the new permissions. If saving fails, it is not
    // started from here.
    await dispatch(changeCookiePermissions(new CookiePermissions({essentials: true, analytics: allowed, ads: allowed})))
    await dispatch(initAnalytics())
  }

/** A start that has failed is told first: its words and its button stand where the banner would. */
const hasFailed: Query<boolean> = state => !!KEY_START_ERROR(state) || !!KEY_NO_SERVER_RESPONSE(state)

/** Over every page of the browser build, until the player has chosen. */
export function CookieBanner() {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  // This only postpones the banner: once the errors are cleared, the query renders it again.
  const waits = useQuery(hasFailed)
  const {essentials} = useQuery(KEY_COOKIE_PERMISSIONS)
  // Until the saved choice has been read, a missing `essentials` proves nothing. Without this
  // check, a player who chose long ago could see the banner flash up at the start.
  const isRead = useQuery(KEY_COOKIE_PERMISSIONS_READ)
  // Stands below all the hooks, since React needs the same hooks in every render.
  if (!isWeb() || PlatformUtils.isSteam() || !isRead || essentials || waits) return null
  return (
    <View
      role="region"
      accessibilityLabel={strings.cookie_settings}
      testID="CookieBanner"
      style={[styles.place, isLarge && styles.wide]}
    >
      <Picture name="cookie_wolf" style={isLarge ? styles.large : styles.small} />
      <Card style={styles.card}>
        <ThemedText style={isLarge ? undefined : styles.beside}>{strings.cookie_banner_description_1}</ThemedText>
        <View style={styles.more}>
          <ThemedText variant="small" secondary>
            {strings.cookie_banner_description_2}
          </ThemedText>
          <TextLink title={strings.settings_legal_privacy_policy} address={config.legalUrls.privacyPolicy} />
          <TextLink title={strings.cookie_ad_partners} address={config.legalUrls.adsDataUse} />
        </View>
        <View style={styles.row}>
          <MainButton medium title={strings.decline_all} onPress={() => dispatch(choose(false))} style={styles.half} />
          <MainButton
            medium
            isFilled
            title={strings.accept_all}
            onPress={() => dispatch(choose(true))}
            style={styles.half}
          />
        </View>
        <MainButton
          medium
          noBorder
          isAccent
          title={strings.cookie_settings}
          onPress={() => dispatch(showModal(MODAL_COOKIES))}
          style={styles.settings}
        />
      </Card>
    </View>
  )
}

/**
 * The place lets clicks through beside its contents. In a large window the picture stands above
 * the card and overlaps it by 28, in front thanks to its `zIndex`. In a small one it sits over the
 * top right corner and reaches 10 + 76 = 86 in from the right; the first text keeps 14 + 84 = 98
 * free there, so the two do not touch.
 */
const styles = StyleSheet.create({
  place: {position: 'absolute', left: 8, right: 8, bottom: 8, zIndex: 40, pointerEvents: 'box-none'},
  wide: {right: undefined, width: 346},
  large: {width: '100%', height: 150, marginBottom: -28, zIndex: 1},
  small: {position: 'absolute', top: -26, right: 10, width: 76, height: 76, zIndex: 1},
  beside: {paddingRight: 84},
  card: {gap: 8, padding: 14, marginBottom: 4},
  more: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8},
  row: {flexDirection: 'row', gap: 10},
  half: {flex: 1},
  settings: {marginVertical: -6},
})
