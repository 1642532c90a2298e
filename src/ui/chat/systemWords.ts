/** The words of what the game says, with their gaps filled. */
import {isPlain} from '~/base/record'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {stringKeys} from '~/game/protocol/systemLines'
import {findRoleById} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'
import {RoleAura, Team} from '~/roles/records/team'
import {textIn, type Argument, type SystemText} from '~/ui/chat/systemTexts'

const {PARAM_PLAYER_USERNAME, PARAM_PLAYER_ROLE, PARAM_PLAYER_AURA, PARAM_TEAM, PARAM_DAY, PARAM_REQUIRED_VOTE_COUNT} =
  stringKeys

/** What stands in a gap: a part in bold, a plain one, a player's role, or several of them. */
interface Filling {
  readonly strong?: string
  readonly plain?: string
  readonly role?: Role
}
export function fillingOf(argument: Argument | undefined): Filling {
  if (argument === undefined || argument === null) return {}
  if (typeof argument !== 'object') return {strong: String(argument)}
  if (Array.isArray(argument)) return {strong: listText(argument.map(textIn))}
  const value = argument as {readonly [name: string]: unknown}
  const name = textIn(value[PARAM_PLAYER_USERNAME])
  if (value[PARAM_PLAYER_ROLE]) {
    const role = findRoleById(textIn(value[PARAM_PLAYER_ROLE]))
    return {strong: name, ...(role && {role})}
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

/** Empty when the server sends none, since `formatString` would leave the gap as it is. */
function countOf(argument: Argument | undefined) {
  const count = isPlain(argument) ? argument[PARAM_REQUIRED_VOTE_COUNT] : argument
  return typeof count === 'number' || typeof count === 'string' ? count : ''
}
/** Gaps with plural forms become plain words; the others stay for `Filled`. */
export const withPlurals = (text: string, args: NonNullable<SystemText['args']>) =>
  text.replace(/\{(\d)(\|[^{}]*\})/g, (_, index: string, forms: string) =>
    strings.formatString(`{0${forms}`, countOf(args[Number(index)])),
  )

const asString =
  (nameOf: (role: Role) => string) =>
  ({text, args = []}: Pick<SystemText, 'text' | 'args'>) =>
    withPlurals(text, args).replace(/\{(\d)\}/g, (_, index: string) => {
      const {strong = '', plain = '', role} = fillingOf(args[Number(index)])
      return strong + plain + (role ? ` (${nameOf(role)})` : '')
    })
/** As it reads in the chat. */
export const plainText = asString(role => (role.isTranslated ? `${role.name} / ${role.nameEn}` : role.name))
/** For a screen reader, whose voice speaks the app's language. */
export const spokenText = asString(role => role.name)
