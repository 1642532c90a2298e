/** The own turn of the drafting: the roles on offer, over the whole screen. */
import {ScrollView, StyleSheet, View} from 'react-native'
import {modalActionCreators} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {send} from '~/game/send'
import {draftingSelectors} from '~/game/state/drafting'
import type {Role} from '~/roles/records/role'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {Card} from '~/ui/layout/Card'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

export function DraftingOverlay() {
  const roles = useQuery(draftingSelectors.possibleRolesForDrafting)
  const isWide = useIsLargeWindow()
  if (!roles?.length) return null
  return (
    <ThemeProvider isDark>
      <Motion name="fadeIn" duration={250} style={styles.layer} testID="drafting-choice">
        <ScrollView contentContainerStyle={styles.content}>
          <ThemedText variant="display" role="heading" style={styles.centered}>
            {strings.drafting_your_turn}
          </ThemedText>
          <TimeLeft />
          <View style={[styles.offers, isWide && styles.wideOffers]}>
            {roles.map((role, place) => (
              <Motion key={place} name="fadeInUp" delay={place * 100} style={isWide && styles.grow}>
                <Offer role={role} isWide={isWide} />
              </Motion>
            ))}
          </View>
        </ScrollView>
      </Motion>
    </ThemeProvider>
  )
}

function TimeLeft() {
  const seconds = useQuery(draftingSelectors.timerSecondsLeft) ?? 0
  return (
    <ThemedText accent style={styles.centered}>
      {strings.formatString(strings.drafting_seconds_left, seconds)}
    </ThemedText>
  )
}

function Offer({role, isWide}: {readonly role: Role; readonly isWide: boolean}) {
  const dispatch = useDispatch()
  const pick = () => {
    if (send('drafting-pick', {role: role.id})) return
    dispatch(modalActionCreators.showAlert({title: strings.common_error, msg: strings.game_error_game_connection_lost}))
  }
  return (
    <Card style={[styles.offer, isWide && styles.grow]}>
      <View style={isWide ? styles.column : styles.row}>
        <GameRoleIconImage role={role} style={isWide ? styles.largeIcon : styles.icon} />
        <View style={!isWide && styles.grow}>
          <ThemedText variant="title" style={isWide && styles.centered}>
            {role.name}
          </ThemedText>
          <ThemedText variant="small" secondary style={isWide && styles.centered}>
            {role.description}
          </ThemedText>
        </View>
      </View>
      <MainButton
        isFilled
        title={strings.drafting_pick}
        accessibilityLabel={strings.formatString(strings.drafting_pick_role, role.name)}
        onPress={pick}
      />
    </Card>
  )
}

const styles = StyleSheet.create({
  layer: {position: 'absolute', inset: 0, zIndex: 100_000, backgroundColor: 'rgba(15, 17, 48, 0.94)'},
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 48,
  },
  centered: {textAlign: 'center'},
  offers: {width: '100%', maxWidth: 520, gap: 12, marginTop: 10},
  wideOffers: {maxWidth: 960, flexDirection: 'row', gap: 20},
  offer: {gap: 12, justifyContent: 'space-between'},
  grow: {flex: 1},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  column: {alignItems: 'center', gap: 12},
  icon: {width: 64, height: 64},
  largeIcon: {width: 140, height: 140},
})
