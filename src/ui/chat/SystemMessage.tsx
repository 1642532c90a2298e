/** What the game says in a chat: a quiet card with a small picture. */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import type {Argument, SystemText} from '~/ui/chat/systemTexts'
import {fillingOf, withPlurals} from '~/ui/chat/systemWords'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

const Strong = ({children}: {children: ReactNode}) => (
  <ThemedText variant="span" style={styles.strong}>
    {children}
  </ThemedText>
)

/**
 * Fills one gap. The splitting pattern captures the digit, so Hello{3}! becomes Hello, 3 and !,
 * and the odd parts are gap numbers; with no argument at index 3 this gets undefined and must
 * still render.
 */
function Filled({argument}: {readonly argument: Argument | undefined}) {
  const {strong, plain, role} = fillingOf(argument)
  // A role follows the name in brackets, as in 3 Tilda (Seer); a translated one adds the English
  // name, as in (Hellseher / Seer), with its own lang so that a screen reader can pronounce it.
  return (
    <>
      {!!strong && <Strong>{strong}</Strong>}
      {plain}
      {role && (
        <>
          {` (${role.name}`}
          {role.isTranslated && (
            <>
              {' / '}
              <ThemedText variant="span" lang="en">
                {role.nameEn}
              </ThemedText>
            </>
          )}
          {')'}
        </>
      )}
    </>
  )
}

/** The words of a text with its gaps filled, to stand inside a text. */
export const FilledText = ({text, args = []}: Pick<SystemText, 'text' | 'args'>): ReactNode =>
  withPlurals(text, args)
    .split(/\{(\d)\}/)
    .map((part, i) => (i % 2 ? <Filled key={i} argument={args[Number(part)]} /> : part))

interface SystemMessageProps {
  readonly message: SystemText
  readonly isCompact?: boolean | undefined
}
/**
 * picture and isInfo steer the card; whatever else the message holds goes to FilledText as its
 * words.
 */
export function SystemMessage({message: {picture, isInfo, ...words}, isCompact}: SystemMessageProps) {
  const themed = useStyles()
  return (
    <View style={[styles.card, isCompact && styles.compactCard, themed.card, isInfo && themed.info]}>
      <ThemedText variant="small" secondary style={[styles.text, isCompact && styles.compactText]}>
        <FilledText {...words} />
      </ThemedText>
      {picture && <Picture name={picture} size={isCompact ? 18 : 26} />}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginVertical: 3,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderRadius: 12,
  },
  text: {flexShrink: 1, lineHeight: 19},
  compactCard: {gap: 6, marginVertical: 2, paddingVertical: 2, paddingHorizontal: 8},
  compactText: {fontSize: 12, lineHeight: 15},
  strong: {fontWeight: '800'},
})
/**
 * info comes last in the card's style list, so its transparent background and zero side padding
 * win over the card's own and over the compact padding of 8.
 */
const useStyles = themedStyles(({look}) => ({
  card: {backgroundColor: look.well},
  info: {backgroundColor: 'transparent', paddingHorizontal: 0},
}))
