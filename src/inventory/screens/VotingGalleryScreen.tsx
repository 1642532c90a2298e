/*
 * Invites the player to the voting gallery with a small centred card: a looping emoji above the
 * invitation. The emoji is looked up in the catalogue, and the window's size picks both the header
 * and the emoji's width. The dark theme applies throughout.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {SCREEN_VOTING_GALLERY} from '~/base/screenIds'
import {emojisById} from '~/core/state/catalogue'
import {NavbarLarge} from '~/dashboard/navbar/NavbarLarge'
import {EmojiView} from '~/inventory/components/EmojiView'
import {VotingGalleryInvitation} from '~/inventory/components/VotingGalleryInvitation'
import {Currencies} from '~/ui/indicators/Currencies'
import {Card} from '~/ui/layout/Card'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemeProvider} from '~/ui/theme'

const ARTIST_EMOJI_ID = 'jmK'

export function VotingGalleryScreen() {
  // The catalogue may be absent; the emoji is then undefined, and the query delivers it once the
  // catalogue is there.
  const emoji = useQuery(state => emojisById(state)?.get(ARTIST_EMOJI_ID))
  const isLarge = useIsLargeWindow()
  const header = isLarge ? (
    <NavbarLarge />
  ) : (
    <Navbar>
      <Currencies style={{marginStart: 'auto'}} />
    </Navbar>
  )
  return (
    <ThemeProvider isDark>
      <Screen id={SCREEN_VOTING_GALLERY} header={header} scenery scrolls style={styles.centre}>
        <Card style={styles.card}>
          <View style={[styles.emoji, {width: isLarge ? 200 : 140}]}>
            <EmojiView emoji={emoji} autoPlay loop />
          </View>
          <VotingGalleryInvitation isFilled />
        </Card>
      </Screen>
    </ThemeProvider>
  )
}

/**
 * The card stops growing at 350, which leaves 302 inside its padding, enough for the 200 wide
 * emoji. `aspectRatio` makes the height follow the width.
 */
const styles = StyleSheet.create({
  centre: {flexGrow: 1, alignItems: 'center', justifyContent: 'center'},
  card: {width: '100%', maxWidth: 350, gap: 12, padding: 24},
  emoji: {aspectRatio: 1, alignSelf: 'center', justifyContent: 'center'},
})
