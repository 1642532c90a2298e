import {View} from 'react-native'
import {WebView} from 'react-native-webview'
import {useHtmlPage, type HtmlViewProps} from '~/ui/layout/htmlPage'

/** HTML from the server, shut off from the app: it fetches nothing, stores nothing, and its links lead nowhere. */
export function HtmlView(props: HtmlViewProps) {
  const {page, height, receive} = useHtmlPage(props)
  return (
    <View style={{height, borderRadius: 14, overflow: 'hidden'}}>
      <WebView
        source={{html: page}}
        accessibilityLabel={props.accessibilityLabel}
        // An address outside the whitelist would be handed to the phone's browser, unasked.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={({url}) => url === 'about:blank'}
        setSupportMultipleWindows={false}
        domStorageEnabled={false}
        nestedScrollEnabled
        onMessage={({nativeEvent}) => receive(nativeEvent.data)}
      />
    </View>
  )
}
