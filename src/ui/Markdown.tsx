/*
 * Renders a Markdown string as native views and texts. The lexer of marked turns the string into a
 * tree of tokens; blocks walks the block level and hands inline tokens to spans, and both call
 * themselves for nested content. The styles are fetched once in ThemedMarkdown and passed down
 * through every call.
 */
import {lexer, type Token, type Tokens} from 'marked'
import {Fragment, type ReactNode} from 'react'
import {ScrollView, View} from 'react-native'
import {device} from '~/platform/current'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

const useStyles = themedStyles(({look, isDark}) => {
  // Repeated in the text styles because ThemedText gives even a nested span a colour of its own,
  // which only a colour in the passed style replaces.
  const color = look.text
  // iOS has no font called “monospace”, so it needs a real name.
  const code = {
    backgroundColor: isDark ? 'rgba(255, 255, 255, 0.1)' : 'rgba(0, 0, 0, 0.05)',
    fontFamily: device.os === 'ios' ? 'Menlo' : 'monospace',
    fontSize: 14,
  }
  // The bullet has the line height of the text, 23, so that its larger sign stays level with an
  // item's first line. content takes the remaining width of the row, which makes long items wrap
  // beside the bullet.
  return {
    text: {color, fontSize: 16, lineHeight: 23},
    span: {color},
    bold: {color, fontWeight: 'bold'},
    italic: {color, fontStyle: 'italic'},
    struck: {color, textDecorationLine: 'line-through'},
    link: {color: look.link, textDecorationLine: 'underline'},
    heading: {color, fontWeight: '800', marginTop: 10, marginBottom: 4},
    paragraph: {marginVertical: 5},
    list: {marginVertical: 8},
    item: {flexDirection: 'row', alignItems: 'flex-start', marginBottom: 4},
    bullet: {color, fontSize: 20, lineHeight: 23, marginRight: 10},
    number: {color, fontSize: 16, lineHeight: 23, marginRight: 5},
    content: {flex: 1},
    code: {...code, color, paddingHorizontal: 4, paddingVertical: 2, borderRadius: 3},
    block: {backgroundColor: code.backgroundColor, padding: 8, borderRadius: 4, marginVertical: 8},
    quote: {
      backgroundColor: code.backgroundColor,
      borderLeftWidth: 4,
      borderLeftColor: look.link,
      marginVertical: 8,
      paddingLeft: 12,
      paddingRight: 8,
      paddingVertical: 8,
    },
    line: {height: 1, marginVertical: 10, backgroundColor: look.line},
  }
})
/**
 * spans and blocks are plain functions and cannot call the hook, so they take its result as an
 * argument.
 */
type Styles = ReturnType<typeof useStyles>

/** The reader gives texts as they stand in a page. */
const plain = (text: string) =>
  text.replace(
    /&(amp|lt|gt|quot|#39);/g,
    (_, name: string) => ({amp: '&', lt: '<', gt: '>', quot: '"', '#39': "'"})[name]!,
  )

function spans(tokens: readonly Token[] | undefined, styles: Styles): ReactNode {
  return tokens?.map((token, index) => {
    // A token with children recurses, which is how bold inside a link works. A leaf shows its
    // text, or its raw source if it has none.
    const inner = () =>
      'tokens' in token && token.tokens
        ? spans(token.tokens, styles)
        : plain('text' in token ? String(token.text) : token.raw)
    const span = (style: object) => (
      <ThemedText key={index} variant="span" style={style}>
        {inner()}
      </ThemedText>
    )
    switch (token.type) {
      case 'strong':
        return span(styles.bold)
      case 'em':
        return span(styles.italic)
      case 'del':
        return span(styles.struck)
      case 'codespan':
        return span(styles.code)
      // With breaks on, a single line break in the source arrives here; a plain string needs no
      // key.
      case 'br':
        return '\n'
      case 'link':
        return (
          <ThemedText
            key={index}
            variant="span"
            role="link"
            style={styles.link}
            onPress={() => void device.open((token as Tokens.Link).href)}
          >
            {inner()}
          </ThemedText>
        )
      // Plain text lands here, and so does inline HTML, which is shown as words.
      default:
        return <Fragment key={index}>{inner()}</Fragment>
    }
  })
}

function blocks(tokens: readonly Token[], styles: Styles): ReactNode {
  return tokens.map((token, index) => {
    // A block without inline children is wrapped in a list of its own, so that spans can read its
    // text.
    const words = (style?: object) => (
      <ThemedText key={index} style={[styles.text, style]}>
        {spans(('tokens' in token && token.tokens) || [token], styles)}
      </ThemedText>
    )
    switch (token.type) {
      case 'space':
      case 'def':
        return null
      // Level 1 gets size 24 on a line of 31, level 6 size 14 on a line of 21.
      case 'heading':
        return (
          <ThemedText
            key={index}
            role="heading"
            aria-level={token.depth}
            style={[styles.heading, {fontSize: 26 - 2 * token.depth, lineHeight: 33 - 2 * token.depth}]}
          >
            {spans(token.tokens, styles)}
          </ThemedText>
        )
      case 'paragraph':
        return words(styles.paragraph)
      case 'hr':
        return <View key={index} style={styles.line} />
      case 'blockquote':
        return (
          <View key={index} style={styles.quote}>
            {blocks(token.tokens ?? [], styles)}
          </View>
        )
      // Scrolls sideways, so long lines of code keep their shape instead of wrapping.
      case 'code':
        return (
          <ScrollView key={index} horizontal style={styles.block}>
            <ThemedText style={styles.code}>{token.text}</ThemedText>
          </ScrollView>
        )
      // Numbers count up from the list's start: 4 gives “4.”, “5.”, “6.”. Each item goes through
      // blocks again, which allows nested lists.
      case 'list': {
        const {items, ordered, start} = token as Tokens.List
        return (
          <View key={index} role="list" style={styles.list}>
            {items.map((item, at) => (
              <View key={at} role="listitem" style={styles.item}>
                <ThemedText style={ordered ? styles.number : styles.bullet}>
                  {ordered ? `${Number(start || 1) + at}.` : '•'}
                </ThemedText>
                <View style={styles.content}>{blocks(item.tokens, styles)}</View>
              </View>
            ))}
          </View>
        )
      }
      // The text of a tight list item comes here and gets no paragraph margin. A table has no case
      // of its own and appears as its source.
      default:
        return words()
    }
  })
}

export function ThemedMarkdown({children}: {children: string}) {
  const styles = useStyles()
  return <View>{blocks(lexer(children, {breaks: true}), styles)}</View>
}
