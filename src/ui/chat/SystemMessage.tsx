/** What the game says in a chat: a quiet card with a small picture. */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {isPlain} from '~/base/record'
import {strings} from '~/base/texts/strings'
import {stringKeys} from '~/game/protocol/systemLines'
import {findRoleById} from '~/roles/records/all'
import {RoleAura, Team} from '~/roles/records/team'
import {textIn, type Argument, type SystemText} from '~/ui/chat/systemTexts'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

const {PARAM_PLAYER_USERNAME, PARAM_PLAYER_ROLE, PARAM_PLAYER_AURA, PARAM_TEAM, PARAM_DAY, PARAM_REQUIRED_VOTE_COUNT} =
  stringKeys
const Strong = ({children}: {children: ReactNode}) => (
  <ThemedText variant="span" style={styles.strong}>
    {children}
  </ThemedText>
)

/** In the player's language, with the English name beside it where the two differ: players talk about roles in both. */
function roleNames(id: unknown) {
  const role = findRoleById(textIn(id))
  if (!role) return undefined
  return role.name.toLowerCase() === role.nameEn.toLowerCase() ? role.name : `${role.name} / ${role.nameEn}`
}

/** What stands in a gap: a part in bold, a plain one, or both. */
function fillingOf(argument: Argument | undefined): {readonly strong?: string; readonly plain?: string} {
  if (argument === undefined || argument === null) return {}
  if (typeof argument !== 'object') return {strong: String(argument)}
  if (Array.isArray(argument)) return {strong: argument.map(textIn).join(strings.common_comma)}
  const value = argument as {readonly [name: string]: unknown}
  const name = textIn(value[PARAM_PLAYER_USERNAME])
  if (value[PARAM_PLAYER_ROLE]) {
    const roles = roleNames(value[PARAM_PLAYER_ROLE])
    return roles ? {strong: name, plain: ` (${roles})`} : {}
  }
  if (value[PARAM_PLAYER_AURA]) {
    const aura = value[PARAM_PLAYER_AURA]
    const isKnown = aura === 'GOOD' || aura === 'EVIL' || aura === 'UNKNOWN'
    return {strong: name, plain: ` (${isKnown ? RoleAura.getAuraString(aura) : ''})`}
  }
  if (value[PARAM_TEAM]) return {strong: Team.findStringForTeam(textIn(value[PARAM_TEAM]))}
  if (name) return {strong: name}
  if (value[PARAM_DAY]) return {strong: textIn(value[PARAM_DAY])}
  return {plain: textIn(value[PARAM_REQUIRED_VOTE_COUNT])}
}

function Filled({argument}: {readonly argument: Argument | undefined}) {
  const {strong, plain} = fillingOf(argument)
  return (
    <>
      {!!strong && <Strong>{strong}</Strong>}
      {plain}
    </>
  )
}

function countOf(argument: Argument | undefined) {
  const count = isPlain(argument) ? argument[PARAM_REQUIRED_VOTE_COUNT] : argument
  return typeof count === 'object' ? '' : count
}
/** Gaps with plural forms become plain words; the others stay for `Filled`. */
const withPlurals = (text: string, args: NonNullable<SystemText['args']>) =>
  text.replace(/\{\d\|[^{}]*\}/g, gap => strings.formatString(gap, ...args.map(countOf)))

/** The words of a text with its gaps filled, to stand inside a text. */
export const FilledText = ({text, args = []}: Pick<SystemText, 'text' | 'args'>): ReactNode =>
  withPlurals(text, args)
    .split(/\{(\d)\}/)
    .map((part, i) => (i % 2 ? <Filled key={i} argument={args[Number(part)]} /> : part))

/** The same words as a string, for a screen reader. */
export const plainText = ({text, args = []}: Pick<SystemText, 'text' | 'args'>) =>
  withPlurals(text, args).replace(/\{(\d)\}/g, (_, index: string) => {
    const {strong = '', plain = ''} = fillingOf(args[Number(index)])
    return strong + plain
  })

interface SystemMessageProps {
  readonly said: SystemText
  readonly isCompact?: boolean | undefined
}
export function SystemMessage({said: {picture, isInfo, ...words}, isCompact}: SystemMessageProps) {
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
const useStyles = themedStyles(({look}) => ({
  card: {backgroundColor: look.well},
  info: {backgroundColor: 'transparent', paddingHorizontal: 0},
}))
