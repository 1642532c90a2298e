import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import type {Emoji} from '~/core/records/emoji'
import {isWeb} from '~/platform/checks'
import {VectorAnimation} from '~/ui/animation/VectorAnimation'
import {Picture} from '~/ui/pictures/Picture'

interface EmojiViewProps {
  emoji: Emoji | undefined
  /** In the browser an emoji always moves. */
  autoPlay?: boolean
  loop?: boolean
  opacity?: number
  showStaticImagePreview?: boolean
  /** As large as chats show it; elsewhere its size follows its parent's width. */
  chatEmoji?: boolean
}
/** An emoji that moves, or its still picture. */
export function EmojiView({emoji, autoPlay = false, loop, opacity, showStaticImagePreview, chatEmoji}: EmojiViewProps) {
  const [failed, setFailed] = useState<Emoji>()
  if (!emoji) return null
  // The drawing has a wide margin, so that it can jump.
  const style = [chatEmoji ? styles.chat : ({width: `${emoji.width / 5}%`} as const), styles.square, {opacity}]
  const alt = emoji.spokenName
  return showStaticImagePreview || failed === emoji ? (
    <View style={style}>
      <Picture source={emoji.staticImageSource} alt={alt} style={styles.all} />
    </View>
  ) : (
    <VectorAnimation
      source={emoji.animationSource}
      autoPlay={autoPlay || isWeb()}
      loop={loop}
      onFailed={() => setFailed(emoji)}
      alt={alt}
      style={style}
    />
  )
}

const styles = StyleSheet.create({
  chat: {width: 150},
  square: {aspectRatio: 1, alignSelf: 'center'},
  all: {width: '100%', height: '100%'},
})
