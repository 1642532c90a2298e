import {StyleSheet, View} from 'react-native'
import {ThemedText} from '~/ui/Text'

interface BoardCaptionProps {
  readonly title: string
  readonly detail?: string | undefined
}

/** The words under a picture on the board. It brings its own background, so it is readable over any seat. */
export function BoardCaption({title, detail}: BoardCaptionProps) {
  return (
    <View role="status" style={styles.plate}>
      <ThemedText variant="heading" style={styles.title}>
        {title}
      </ThemedText>
      {detail && (
        <ThemedText variant="small" style={styles.detail}>
          {detail}
        </ThemedText>
      )}
    </View>
  )
}

export const PLATE = {backgroundColor: '#1c1f4b', borderWidth: 1.5, borderColor: '#8f93d6', borderRadius: 16} as const

const styles = StyleSheet.create({
  plate: {...PLATE, maxWidth: 300, paddingHorizontal: 14, paddingVertical: 6, pointerEvents: 'none'},
  title: {color: 'white', textAlign: 'center'},
  detail: {color: '#d5d7ff', textAlign: 'center'},
})
