/*
 * Splits a string at the web addresses that linkify-it finds and renders each as a pressable span
 * between the plain pieces. `onLinkPress` wins over `linkDefault`; with neither, links look like
 * links but have no press handler.
 */
import {LinkifyIt} from 'linkify-it'
import type {ReactNode} from 'react'
import {device} from '~/platform/current'
import {ThemedText, type ThemedTextProps} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/**
 * Addresses written without a scheme count as links too, bare email addresses do not.
 */
const linkify = new LinkifyIt({fuzzyLink: true, fuzzyEmail: false})

interface ThemedHyperlinkProps extends Omit<ThemedTextProps, 'children'> {
  children: string
  /** Opens links by itself. */
  linkDefault?: boolean
  /** Told of a tapped link in place of opening it. */
  onLinkPress?: (address: string) => void
}
/** A text whose web addresses can be tapped. */
export function ThemedHyperlink({children, linkDefault, onLinkPress, ...rest}: ThemedHyperlinkProps) {
  const {look} = useTheme()
  const follow =
    onLinkPress ??
    (linkDefault
      ? (address: string) => {
          void device.open(address)
        }
      : undefined)
  const parts: ReactNode[] = []
  // End of the last link so far. With one match from 4 to 12 in 20 characters, the pieces are 0–4,
  // the link, and 12–20 after the loop. Without a match the whole text is that last piece.
  let from = 0
  for (const {index, lastIndex, text, url} of linkify.match(children) ?? []) {
    parts.push(
      children.slice(from, index),
      <ThemedText
        key={index}
        variant="span"
        role="link"
        style={{color: look.link, textDecorationLine: 'underline'}}
        onPress={follow && (() => follow(url))}
      >
        {text}
      </ThemedText>,
    )
    from = lastIndex
  }
  return (
    <ThemedText {...rest}>
      {parts}
      {children.slice(from)}
    </ThemedText>
  )
}
