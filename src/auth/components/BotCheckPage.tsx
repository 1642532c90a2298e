import {WebView} from 'react-native-webview'
import type {BotCheck} from '~/auth/operations/botCheckWidget'
import {strings} from '~/base/texts/strings'

const unreachable = {error: 'unreachable'}

/** The page of a bot check, which says its answer as JSON. */
export const BotCheckPage = ({check}: {check: BotCheck}) => (
  <WebView
    source={{uri: check.address}}
    accessibilityLabel={strings.bot_check_title}
    style={{flex: 1, backgroundColor: 'transparent'}}
    scrollEnabled={false}
    onError={() => check.finish(unreachable)}
    onHttpError={() => check.finish(unreachable)}
    onMessage={({nativeEvent: {url, data}}) => {
      try {
        // Android tells only the page's origin.
        if (new URL(url).origin === new URL(check.address).origin) check.finish(JSON.parse(data))
      } catch {
        /* not meant for us */
      }
    }}
  />
)
