/*
 * Draws the settings screen from the groups of entries that `offeredGroups` returns, in one column
 * or, in a large window, in two. `SettingsScreen` turns each group into a `GroupCard`, which draws
 * an `EntryRow` per entry; a row decides by its own query whether it shows and dispatches its
 * entry's operation when pressed. The sign-out buttons and the footer follow the last card. Guest
 * status is local state filled by a promise, while feature flags, summaries and the username are
 * read from the store through `useQuery`.
 */
import {useEffect, useState} from 'react'
import {View} from 'react-native'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SETTINGS} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useWhenBack} from '~/base/useIsInFront'
import {getGemOffers} from '~/shop/operations/offers'
import {ownUsername} from '~/core/state/ownPlayer'
import {PlatformServices} from '~/platform/current'
import {featureFlag} from '~/settings/featureFlags/state'
import {inColumns, offeredGroups, type Entry, type Group} from '~/settings/screens/entries'
import {askToSignOut, askToSignOutOfAllDevices} from '~/settings/screens/signOut'
import {Card} from '~/ui/layout/Card'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {MainButton} from '~/ui/buttons/MainButton'
import {Navbar} from '~/ui/layout/Navbar'
import {Touchable} from '~/ui/buttons/Touchable'
import {Screen} from '~/ui/layout/Screen'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {useIsLargeWindow} from '~/ui/layout/window'
import {KEY_WRAPPED_DATA} from '~/wrapped/state'

const useStyles = themedStyles(({look}) => ({
  columns: {flexDirection: 'row', gap: 16, alignItems: 'flex-start'},
  column: {flex: 1, minWidth: 0, gap: 14},
  card: {paddingBottom: 6},
  heading: {paddingHorizontal: 16, paddingTop: 14, paddingBottom: 4},
  folded: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 52,
    paddingHorizontal: 16,
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 50, paddingHorizontal: 16, paddingVertical: 8},
  pressed: {backgroundColor: look.well},
  glyph: {width: 24, alignItems: 'center'},
  title: {flex: 1},
  titleBesideValue: {flexGrow: 1},
  value: {flexShrink: 1, textAlign: 'right'},
  leave: {gap: 10, paddingTop: 4},
  footer: {textAlign: 'center'},
}))

/** The player's account, the app, and everything about it. */
export function SettingsScreen() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  // Starts as false and is corrected once `userIsGuest` answers. It decides both which sign-out
  // dialog opens and whether signing out of all devices is offered.
  const [isGuest, setIsGuest] = useState(false)
  const canLeaveAll = useQuery(featureFlag('signOutOfAllDevicesActive'))
  const summaries = useQuery(KEY_WRAPPED_DATA)
  // Runs once on mount, since `dispatch` is its only dependency. Neither promise is awaited: the
  // screen draws at once and redraws when the guest status arrives.
  useEffect(() => {
    void AuthTokenManager.userIsGuest().then(setIsGuest)
    void dispatch(getGemOffers())
  }, [dispatch])
  // From the account's screen with a way to sign in, for example.
  useWhenBack(() => AuthTokenManager.userIsGuest().then(setIsGuest))

  // Built anew on each render, so the group of yearly summaries appears as soon as the store's
  // data for it changes.
  const groups = offeredGroups(summaries)
  // The title doubles as React key, so two groups must not share one. A card's open or folded
  // state hangs on that key and stays with its group when a group above it comes or goes.
  const cards = (some: readonly Group[]) => some.map(group => <GroupCard key={group.title} {...group} />)
  // Kept in a constant because both layouts place it: at the foot of the right column in a large
  // window, below the last card otherwise. The second button needs the feature flag and a player
  // who is not a guest.
  const leave = (
    <View style={styles.leave}>
      <MainButton
        title={strings.settings_logout}
        icon={{name: 'sign-out-alt'}}
        onPress={() => dispatch(askToSignOut(isGuest))}
      />
      {canLeaveAll && !isGuest && (
        <MainButton
          noBorder
          title={strings.settings_logout_of_all_devices}
          onPress={() => dispatch(askToSignOutOfAllDevices())}
        />
      )}
      <Footer />
    </View>
  )
  // `inColumns` returns exactly two slices, even for an empty list, which is why the non-null
  // assertions on `left` and `right` below hold. The narrow layout draws the undivided `groups`
  // instead, in the same order.
  const [left, right] = inColumns(groups)
  return (
    <Screen
      id={SCREEN_SETTINGS}
      panel
      scrolls
      width={isLarge ? 980 : undefined}
      header={<Navbar title={strings.glyph_cog} />}
    >
      {isLarge ? (
        <View style={styles.columns}>
          <View style={styles.column}>{cards(left!)}</View>
          <View style={styles.column}>
            {cards(right!)}
            {leave}
          </View>
        </View>
      ) : (
        <>
          {cards(groups)}
          {leave}
        </>
      )}
    </Screen>
  )
}

/**
 * Reads the username itself, so a change of name redraws this part without involving the screen.
 * With no username the first line is left out and the build number stands alone.
 */
function Footer() {
  const styles = useStyles()
  const username = useQuery(ownUsername)
  const {buildNumber} = PlatformServices.deviceInformation
  return (
    <View>
      {username && (
        <ThemedText variant="small" secondary style={styles.footer}>
          {strings.formatString(strings.settings_signed_in_as, username)}
        </ThemedText>
      )}
      <ThemedText variant="small" secondary style={styles.footer}>
        {strings.formatString(strings.settings_version, String(buildNumber))}
      </ThemedText>
    </View>
  )
}

/**
 * A group that is not folded starts open and has no control to close it; only a folded one gets
 * the touchable heading that flips `isOpen`. `isFolded` sets just the initial state, so changing
 * it later on a mounted card would not open or close it. Rows of a closed card are not mounted,
 * hence their `when` queries do not run until it is opened.
 */
function GroupCard({title, entries, isFolded = false}: Group) {
  const styles = useStyles()
  const [isOpen, setIsOpen] = useState(!isFolded)
  return (
    <Card flush style={!isFolded && styles.card}>
      {isFolded ? (
        <Touchable
          aria-expanded={isOpen}
          accessibilityLabel={strings[title]}
          onPress={() => setIsOpen(!isOpen)}
          style={styles.folded}
          pressedStyle={styles.pressed}
        >
          <ThemedText variant="heading">{strings[title]}</ThemedText>
          <ThemedIcon name={isOpen ? 'angle-up' : 'angle-down'} size={18} disabled />
        </Touchable>
      ) : (
        <ThemedText variant="caption" role="heading" aria-level={2} accent style={styles.heading}>
          {strings[title]}
        </ThemedText>
      )}
      {isOpen && entries.map((entry, index) => <EntryRow key={index} {...entry} />)}
    </Card>
  )
}

/**
 * Stands in for a missing `when`, so that `useQuery` is called on every render as the rules of
 * hooks demand. Being defined outside the component, it also stays the same function from one
 * render to the next.
 */
const always = () => true
/**
 * Renders nothing while `when` yields false. The hiding happens here and not in the list, so the
 * index keys in `GroupCard` do not shift when a row vanishes. `run` is called on press to make the
 * operation, which is then dispatched; its result is ignored.
 */
function EntryRow({title, titleValue, glyph, run, when = always, isLink, value}: Entry) {
  const styles = useStyles()
  const dispatch = useDispatch()
  return (
    useQuery(when) && (
      <Touchable
        role={isLink ? 'link' : 'button'}
        onPress={() => void dispatch(run())}
        style={styles.row}
        pressedStyle={styles.pressed}
      >
        <View style={styles.glyph}>
          <ThemedIcon name={glyph} size={19} accent />
        </View>
        <ThemedText style={value ? styles.titleBesideValue : styles.title}>
          {titleValue ? strings.formatString(strings[title], titleValue) : strings[title]}
        </ThemedText>
        {value && (
          <ThemedText secondary style={styles.value}>
            {value()}
          </ThemedText>
        )}
        <ThemedIcon name={isLink ? 'external-link-alt' : 'chevron-right'} size={13} disabled />
      </Touchable>
    )
  )
}
