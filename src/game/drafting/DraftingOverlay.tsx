/** The own turn of the drafting: the roles on offer, over the whole screen. */
import {useEffect, type ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {showError} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {useIsCramped, useIsWideLayout, useShape} from '~/game/screen/layouts/shape'
import {quitGame} from '~/game/screen/operations/leaveGame'
import {send} from '~/game/send'
import {KEY_DRAFTING_SECONDS_LEFT, possibleRolesForDrafting} from '~/game/state/drafting'
import type {Role} from '~/roles/records/role'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {Foreground} from '~/ui/dialog/Foreground'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'
import {Card} from '~/ui/layout/Card'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

/**
 * There is no flag for open or closed: the overlay is there as long as the store holds at least
 * one role on offer, and gives null for a missing or empty list. The hooks stand before that
 * return because React needs them in the same order on every render. The offers enter one after
 * another, 100 ms apart, so the third starts after 200 ms.
 */
export function DraftingOverlay() {
  const roles = useQuery(possibleRolesForDrafting)
  const isCramped = useIsCramped()
  const isWide = useIsWideLayout()
  const isRow = useShape() === 'sideways' || isWide
  if (!roles?.length) return null
  return (
    <ThemeProvider isDark>
      <Cover>
        <ScrollView contentContainerStyle={[styles.content, isCramped && styles.tightContent]}>
          <ThemedText variant={isCramped ? 'title' : 'display'} role="heading" style={styles.centered}>
            {strings.reveal_choose_role}
          </ThemedText>
          <TimeLeft />
          <View style={[styles.offers, isRow && styles.wideOffers, isCramped && styles.tightOffers]}>
            {roles.map((role, place) => (
              <Motion key={place} name="fadeInUp" delay={place * 100} style={isRow && styles.grow}>
                <Offer role={role} isWide={isWide} isRow={isRow} />
              </Motion>
            ))}
          </View>
        </ScrollView>
      </Cover>
    </ThemeProvider>
  )
}

/** Takes the focus and the keyboard from whatever lies beneath. The way back is still the way out of the game. */
function Cover({children}: {readonly children: ReactNode}) {
  const dispatch = useDispatch()
  // The empty dependency list makes this run once per mount. Cover is mounted only while there are
  // offers, so the keyboard goes when they appear and is left alone on later renders.
  useEffect(() => {
    hideKeyboard()
  }, [])
  return (
    <Foreground
      role="dialog"
      aria-label={strings.reveal_choose_role}
      onBack={() => dispatch(quitGame())}
      style={styles.cover}
    >
      <Motion name="fadeIn" duration={250} style={styles.layer} testID="drafting-choice">
        {children}
      </Motion>
    </Foreground>
  )
}

/**
 * Subscribes to the seconds in a component of its own, so that a tick does not make the overlay
 * and its offers render again. A missing time is shown as 0.
 */
function TimeLeft() {
  const seconds = useQuery(KEY_DRAFTING_SECONDS_LEFT) ?? 0
  return (
    <ThemedText accent style={styles.centered}>
      {strings.formatString(strings.drafting_seconds_left, seconds)}
    </ThemedText>
  )
}

/**
 * The two flags are not independent: the overlay sets isRow whenever isWide is set. That leaves
 * three cases: wide, side by side without being wide, and stacked.
 */
interface OfferProps {
  readonly role: Role
  readonly isWide: boolean
  /** The offers stand side by side. */
  readonly isRow: boolean
}

/**
 * A wide layout puts the icon above the text at 140, and there isWide is tested first, so no other
 * shape can shrink it. Otherwise the icon stands beside the text, at 44 on a small phone or in a
 * row and at 64 when the offers are stacked with more room.
 */
function Offer({role, isWide, isRow}: OfferProps) {
  const dispatch = useDispatch()
  // The turn is short, so all offers have to be in view at once.
  const isBrief = useShape() === 'smallPhone'
  // A truthy result of send ends it here, and nothing is marked as picked on this device: the
  // offers stay until the store no longer holds them. Otherwise the player is told that the
  // connection is lost, and the button can be pressed again.
  const pick = () => {
    if (send('drafting-pick', {role: role.id})) return
    dispatch(showError(strings.game_error_game_connection_lost))
  }
  return (
    <Card style={[styles.offer, isRow && styles.grow, isBrief && styles.briefOffer]}>
      <View style={isWide ? styles.column : styles.row}>
        <GameRoleIconImage
          role={role}
          style={isWide ? styles.largeIcon : isBrief || isRow ? styles.smallIcon : styles.icon}
        />
        <View style={!isWide && styles.grow}>
          <ThemedText variant={isBrief ? 'heading' : 'title'} style={isWide && styles.centered}>
            {role.name}
          </ThemedText>
          <ThemedText
            variant="small"
            secondary
            numberOfLines={isBrief ? 2 : undefined}
            style={isWide && styles.centered}
          >
            {role.description}
          </ThemedText>
        </View>
      </View>
      <MainButton
        isFilled
        medium={isBrief}
        title={strings.drafting_pick}
        accessibilityLabel={strings.formatString(strings.drafting_pick_role, role.name)}
        onPress={pick}
      />
    </Card>
  )
}

/**
 * The tight and brief styles change only some values and rely on coming later in the arrays. A
 * cramped row, for example, keeps its direction and the width of 960 from wideOffers but takes its
 * gap of 8 from tightOffers instead of 20. In content, flexGrow lets short content fill the height
 * and sit in the middle, while taller content can still scroll.
 */
const styles = StyleSheet.create({
  cover: {position: 'absolute', inset: 0, zIndex: 100_000},
  layer: {flex: 1, backgroundColor: 'rgba(15, 17, 48, 0.97)'},
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 48,
  },
  tightContent: {gap: 2, paddingVertical: 12},
  centered: {textAlign: 'center'},
  offers: {width: '100%', maxWidth: 520, gap: 12, marginTop: 10},
  wideOffers: {maxWidth: 960, flexDirection: 'row', gap: 20},
  tightOffers: {gap: 8, marginTop: 4},
  briefOffer: {gap: 4, padding: 8},
  offer: {gap: 12, justifyContent: 'space-between'},
  grow: {flex: 1},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  column: {alignItems: 'center', gap: 12},
  icon: {width: 64, height: 64},
  smallIcon: {width: 44, height: 44},
  largeIcon: {width: 140, height: 140},
})
