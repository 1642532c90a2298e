/** What random roles can become, and which roles keep their aura to themselves. */
import {labelled, oneOfText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {CustomRandomRole} from '~/play/records/customRandomRole'
import {ALL_ROLES, roles} from '~/roles/records/all'
import {ROLE_CARDS_BASE_ROLES} from '~/roles/records/cardRoles'
import type {Role} from '~/roles/records/role'
import type {RolesMetaData} from '~/roles/records/rolesMetaData'

interface Setting {
  readonly information: RolesMetaData | undefined
  readonly isRanked?: boolean | undefined
  /** The game's own exclusions; ranked games have theirs from the servers. */
  readonly excluded?: readonly Role[] | undefined
  readonly roleCardsDisabled?: boolean | undefined
}
const NO_ROLES: readonly Role[] = []

/** Nothing for a role that stays what it is. The players' own random roles become whatever they were given. */
export function getRandomRolesForRole(
  role: Role,
  {information, isRanked, excluded = NO_ROLES, roleCardsDisabled}: Setting,
): readonly Role[] {
  if (role instanceof CustomRandomRole) return role.roles
  const never = isRanked ? (information?.rankedRandomExcludedRoles ?? NO_ROLES) : excluded
  return (information?.randomRoleMapping.get(role) ?? NO_ROLES).filter(
    each => !never.includes(each) && (!roleCardsDisabled || ROLE_CARDS_BASE_ROLES.includes(each)),
  )
}

/** The roles with an unknown aura that a game with these roles can hold. */
export function unknownAuraRoles(among: readonly Role[], setting: Setting) {
  const known = new Set(
    among.flatMap(role => {
      const become = getRandomRolesForRole(role, setting)
      return become.length ? become : [role]
    }),
  )
  if (known.has(roles.BANDIT)) known.add(roles.ACCOMPLICE)
  return ALL_ROLES.filter(role => role.aura === 'UNKNOWN' && known.has(role))
}

/** Whom aura seers cannot read among these roles; in other languages also by the names that players use everywhere. Empty when they can read everybody. */
export function auraSeerUnknownTargets(among: readonly Role[], setting: Setting) {
  const unknown = unknownAuraRoles(among, setting)
  const [first] = unknown
  if (!first) return ''
  if (unknown.length === 1) return labelled(strings.common_unknown, first.name)
  const english = first.isTranslated
    ? `
(${unknown.map(({nameEn}) => nameEn).join(', ')})`
    : ''
  return `\n\n${strings.formatString(strings.role_aura_seer_unknown_targets, oneOfText(unknown.map(({name}) => name)))}${english}`
}
