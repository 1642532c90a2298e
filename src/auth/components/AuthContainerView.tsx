/*
 * Lays out a screen around the children it is given: a scrolling column with a card in the middle,
 * a bar for going back, and optional parts above and below the card. The height of the window
 * decides the arrangement. In a low one, what stands above moves to the left of the card, the
 * medal is dropped and the bar floats, so that the card keeps as much height as possible.
 */
import {type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {TextLink} from '~/auth/components/TextLink'
import {config} from '~/base/config'
import {pictureSource} from '~/base/pictures'
import type {AnyScreenId} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useBackButton} from '~/base/useIsInFront'
import {CardMedal} from '~/ui/dialog/ModalComponent'
import {Card} from '~/ui/layout/Card'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLowWindow} from '~/ui/layout/window'
import {styleConstants} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import type {PictureName} from '~assets/out/pictures'

interface AuthContainerViewProps {
  id: AnyScreenId
  title?: string
  /** Stands on the card's upper edge, as on a dialog. */
  medal?: PictureName
  /** Without it there is no way back. */
  handleBackPressed?: (() => void) | undefined
  /** A narrow column, for forms. */
  fixedWidth?: boolean
  /** Room for two columns. */
  isWide?: boolean
  /**
   * Puts the links inside the card, after the children.
   */
  showLegalUrls?: boolean
  /** Stands above the card. */
  above?: ReactNode
  /** Stands below the card. */
  below?: ReactNode
  children: ReactNode
}

/** The frame of every screen about the account: a card in front of the village. */
export function AuthContainerView({
  id,
  title,
  medal,
  handleBackPressed,
  fixedWidth,
  isWide,
  showLegalUrls,
  above,
  below,
  children,
}: AuthContainerViewProps) {
  const isLow = useIsLowWindow()
  // Needs both: a low window with nothing `above` keeps its single column and the width asked for
  // by `isWide` or `fixedWidth`.
  const isSideBySide = isLow && !!above
  const hasMedal = !!medal && !isLow
  // Called on every render, even without a handler, as hooks may not be called conditionally.
  useBackButton(handleBackPressed)
  // The two arrangements differ only in styles around the same views. The children therefore stay
  // mounted when a phone is turned, and a half-filled form keeps its state.
  return (
    <Screen
      id={id}
      scenery
      scrolls
      width={isSideBySide || isWide ? 800 : fixedWidth ? 440 : 560}
      style={styles.middle}
      header={
        handleBackPressed && (
          <View style={[styles.bar, isLow && styles.floating]}>
            <Navbar handleBackPressed={handleBackPressed} backButtonDarkenBackground />
          </View>
        )
      }
    >
      <View style={isSideBySide && styles.row}>
        <View style={isSideBySide && styles.beside}>{above}</View>
        <View style={[isSideBySide && styles.main, hasMedal && styles.underMedal]}>
          {hasMedal && <CardMedal source={pictureSource(medal)} />}
          <Card style={[styles.card, isLow && styles.lowCard, hasMedal && styles.belowMedal]}>
            {!!title && (
              <ThemedText variant="title" style={styles.title}>
                {title}
              </ThemedText>
            )}
            {children}
            {showLegalUrls && <LegalLinks />}
          </Card>
          {below}
        </View>
      </View>
    </Screen>
  )
}

export const LegalLinks = () => (
  <View style={styles.links}>
    <TextLink title={strings.settings_legal_terms} address={config.legalUrls.termsOfConditions} />
    <TextLink title={strings.settings_legal_privacy_policy} address={config.legalUrls.privacyPolicy} />
  </View>
)

/**
 * Height of the bar with its upper padding of 8. `floating` uses it as height and as negative
 * margin; the two must stay equal, or the card would shift.
 */
const BAR_HEIGHT = 8 + styleConstants.NAVBAR_HEIGHT
/**
 * Side by side, `beside` and `main` share what the gap leaves as 4 to 5: of a row 800 wide, 780
 * remain, about 347 and 433.
 */
const styles = StyleSheet.create({
  bar: {paddingTop: 8, paddingLeft: 4},
  middle: {flexGrow: 1, justifyContent: 'center'},
  card: {gap: 14, padding: 20},
  underMedal: {marginTop: 36},
  belowMedal: {paddingTop: 54},
  title: {textAlign: 'center'},
  lowCard: {gap: 8, paddingVertical: 12},
  // Takes no room from the card.
  floating: {width: 64, height: BAR_HEIGHT, marginBottom: -BAR_HEIGHT, zIndex: 1},
  row: {flexDirection: 'row', alignItems: 'center', gap: 20},
  beside: {flex: 4, minWidth: 0},
  main: {flex: 5, minWidth: 0},
  links: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 20},
})
