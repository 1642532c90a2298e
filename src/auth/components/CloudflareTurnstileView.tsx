/*
 * Draws a page for each bot check that `botChecks` lists and nothing when the list is empty. A
 * page reports its answer to its own check, so this view only follows the list and hands nothing
 * back.
 */
import {useSyncExternalStore} from 'react'
import {Pressable, StyleSheet, Text, View} from 'react-native'
import {BotCheckPage} from '~/auth/components/BotCheckPage'
import {botChecks, type BotCheck} from '~/auth/operations/botCheckWidget'
import {strings} from '~/base/texts/strings'
import {isWeb} from '~/platform/checks'
import {FONT} from '~/ui/fonts'

/** Shows the bot checks under way: the visible one in the middle of the window, the others out of sight. */
export function CloudflareTurnstileView() {
  // React compares what `now` returns by identity, so it must give the same array until the list
  // changes; a new one at each call would render without end.
  const checks = useSyncExternalStore(botChecks.watch, botChecks.now)
  return checks.map(check =>
    check.visible ? (
      <VisibleCheck key={check.id} check={check} />
    ) : (
      <View key={check.id} style={styles.hidden} aria-hidden pointerEvents="none">
        <BotCheckPage check={check} />
      </View>
    ),
  )
}

/**
 * Covers the whole window, so nothing beneath can be pressed meanwhile. The button below the box
 * restarts a check whose page does not get on.
 */
const VisibleCheck = ({check}: {check: BotCheck}) => (
  <View style={styles.cover} role="dialog" aria-label={strings.bot_check_title} testID="bot-check">
    <View style={[styles.box, {width: isWeb() ? 400 : 340}]}>
      <BotCheckPage check={check} />
    </View>
    <Pressable role="button" onPress={check.restart} style={styles.stuck}>
      <Text style={styles.stuckText}>{strings.bot_check_stuck}</Text>
    </Pressable>
  </View>
)

/**
 * `hidden` keeps a page mounted at one pixel and fully transparent, as it has to load and run to
 * give an answer.
 */
const styles = StyleSheet.create({
  hidden: {position: 'absolute', width: 1, height: 1, opacity: 0, overflow: 'hidden'},
  cover: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center', backgroundColor: '#14122baa'},
  box: {height: 120, maxWidth: '96%', borderRadius: 4, overflow: 'hidden', backgroundColor: 'white'},
  stuck: {marginTop: 16, paddingHorizontal: 16, paddingVertical: 8, borderRadius: 4, backgroundColor: 'white'},
  stuckText: {fontFamily: FONT, fontWeight: 'bold', color: '#1f1b3a'},
})
