/*
 * Shows one loading screen across the full width under a titled bar, in the dark theme whatever
 * theme surrounds it.
 */
import {StyleSheet} from 'react-native'
import {SCREEN_LOADING_SCREEN_PREVIEW} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import type {LoadingScreen} from '~/core/records/scenery'
import {LoadingScreenImageLarge} from '~/inventory/components/LoadingScreenImage'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {ThemeProvider} from '~/ui/theme'

/**
 * The picture comes whole with the route, not from the store. Opened without parameters, the
 * screen still draws its bar and passes undefined to the image.
 */
export function LoadingScreenPreviewScreen({route}: {route: {params?: {loadingScreen?: LoadingScreen}}}) {
  return (
    <ThemeProvider isDark>
      <Screen
        id={SCREEN_LOADING_SCREEN_PREVIEW}
        width="full"
        header={<Navbar title={strings.reward_loading_screen} withBorder />}
      >
        <LoadingScreenImageLarge loadingScreen={route.params?.loadingScreen} style={styles.picture} />
      </Screen>
    </ThemeProvider>
  )
}

const styles = StyleSheet.create({picture: {flex: 1}})
