/*
 * Lays out a step of sending a gift: a bar at the top, a headline with a picture, and the step's
 * own content below. The bar shows either the shop's title or the player's currencies, whose
 * buttons lead to the matching section of the shop. What is not used here, such as the footer and
 * the width, passes straight on to Screen.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {SCREEN_SHOP} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {Currencies} from '~/ui/indicators/Currencies'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen, type ScreenProps} from '~/ui/layout/Screen'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

interface SendGiftStepProps extends Pick<ScreenProps, 'id' | 'scrolls' | 'width' | 'footer'> {
  readonly title: string
  readonly msg?: string
  readonly showCurrencies?: boolean
  readonly children: ReactNode
}

/**
 * Called while rendering with a section, it returns the handler for the press. The void drops the
 * navigation's promise, so the handler returns nothing.
 */
const openShop = (section: 'gems' | 'gold') => () => void NavigationService.push(SCREEN_SHOP, {section})

/** The frame of every step. */
export function SendGiftStepComponent({title, msg, showCurrencies, children, ...screen}: SendGiftStepProps) {
  // The headline gets its own padding only if the screen does not scroll.
  return (
    <Screen
      {...screen}
      header={
        <Navbar title={showCurrencies ? undefined : strings.gift_shop_title} withBorder>
          {showCurrencies && (
            <Currencies style={styles.purse} handleGemsPressed={openShop('gems')} handleBuyGold={openShop('gold')} />
          )}
        </Navbar>
      }
    >
      <View style={[styles.headline, !screen.scrolls && styles.padded]}>
        <Picture name="gift_received" size={52} />
        <View style={styles.words}>
          <ThemedText variant="title">{title}</ThemedText>
          {!!msg && <ThemedText secondary>{msg}</ThemedText>}
        </View>
      </View>
      {children}
    </Screen>
  )
}

const styles = StyleSheet.create({
  purse: {marginStart: 'auto'},
  headline: {flexDirection: 'row', alignItems: 'center', gap: 12},
  padded: {padding: 16},
  words: {flex: 1, minWidth: 0},
})
