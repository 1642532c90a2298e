import {useEffect, useRef, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {TextLink} from '~/auth/components/TextLink'
import {config} from '~/base/config'
import type {AnyScreenId} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {PlatformServices} from '~/platform/current'
import {Card} from '~/ui/layout/Card'
import {KeyboardAvoidingViewPadded} from '~/ui/layout/layout'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'

export interface AuthContainerViewProps {
  id: AnyScreenId
  /** Without it there is no way back. */
  handleBackPressed?: (() => void) | undefined
  /** A narrow column, for forms. */
  fixedWidth?: boolean
  showLegalUrls?: boolean
  /** Stands above the card. */
  above?: ReactNode
  /** And below it. */
  below?: ReactNode
  children: ReactNode
}

/** The frame of every screen about the account: a card in front of the village. */
export function AuthContainerView({
  id,
  handleBackPressed,
  fixedWidth,
  showLegalUrls,
  above,
  below,
  children,
}: AuthContainerViewProps) {
  const back = useRef(handleBackPressed)
  const hasBack = !!handleBackPressed
  useEffect(() => {
    back.current = handleBackPressed
  })
  useEffect(
    () =>
      hasBack
        ? PlatformServices.backButton.addListener(() => {
            back.current?.()
            return true
          })
        : undefined,
    [hasBack],
  )
  return (
    <KeyboardAvoidingViewPadded style={styles.fill}>
      <Screen
        id={id}
        scenery
        scrolls
        width={fixedWidth ? 440 : 560}
        style={styles.middle}
        header={
          handleBackPressed && (
            <View style={styles.bar}>
              <Navbar handleBackPressed={handleBackPressed} backButtonDarkenBackground />
            </View>
          )
        }
      >
        <View>
          {above}
          <Card style={styles.card}>
            {children}
            {showLegalUrls && <LegalLinks />}
          </Card>
          {below}
        </View>
      </Screen>
    </KeyboardAvoidingViewPadded>
  )
}

export const LegalLinks = () => (
  <View style={styles.links}>
    <TextLink title={strings.settings_legal_terms} address={config.legalUrls.termsOfConditions} />
    <TextLink title={strings.settings_legal_privacy} address={config.legalUrls.privacyPolicy} />
  </View>
)

const styles = StyleSheet.create({
  fill: {flex: 1},
  bar: {paddingTop: 8, paddingLeft: 4},
  middle: {flexGrow: 1, justifyContent: 'center'},
  card: {gap: 14, padding: 20},
  links: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 20},
})
