/** How a role's team is named and explained to players. */
import {strings} from '~/base/texts/strings'
import {roles, UNKNOWN_ROLE} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'

/**
 * Looks at the record first, for roles whose words differ from what their team would give, and
 * only then at the team. BOMBER has no case of its own in the first switch, so its team falls
 * through to the default and it is called solo.
 */
export function getTeamString(role: Role, headhunterReworkActive = false): string {
  const {formatString} = strings
  // Cases match by identity: another record with the same id goes on to the team.
  switch (role) {
    case roles.CURSED_HUMAN:
      return formatString(strings.common_or_1_2, strings.team_village, strings.team_werewolves)
    case roles.HEADHUNTER:
      return formatString(
        strings.common_or_1_2,
        strings.team_solo,
        headhunterReworkActive ? strings.team_evil_alliance : strings.team_village,
      )
    case roles.CUPID:
      return formatString(strings.common_and_1_2, strings.team_village, strings.team_couple)
    case roles.ZOMBIE:
      return strings.role_zombie_name
    case roles.SECT_LEADER:
      return strings.common_team_sect
    case roles.BANDIT:
    case roles.ACCOMPLICE:
      return strings.common_bandits
    case roles.INSTIGATOR:
      return strings.role_instigator_name
    case roles.LURKER:
      return strings.team_none_yet
    case UNKNOWN_ROLE:
      return strings.common_unknown
  }
  // The team is read at each call, because `updateCatalogue` may have moved the role to another
  // side.
  switch (role.team) {
    case 'VILLAGER':
    case 'RANDOM_VILLAGER':
      return strings.team_village
    case 'WEREWOLF':
    case 'RANDOM_WEREWOLF':
      return strings.team_werewolves
    case 'RANDOM':
      return strings.role_random_all_name
    // Voting teams such as FOOL and ANARCHIST end here as well as the solo killers.
    default:
      return strings.team_solo
  }
}

/** A sentence about the team; nothing for those whose own description says it all. */
export function getTeamDescription(role: Role): string | undefined {
  // Its team string names two sides, so a sentence about one team would tell half.
  if (role === roles.CURSED_HUMAN) return undefined
  switch (role.team) {
    case 'VILLAGER':
    case 'RANDOM_VILLAGER':
      return strings.formatString(strings.common_team, strings.team_info_village)
    case 'WEREWOLF':
    case 'RANDOM_WEREWOLF':
      return strings.formatString(strings.common_team, strings.team_info_werewolves)
    case 'ZOMBIE':
    case 'SECT_LEADER':
      return strings.team_info_solo_team
    case 'SERIAL_KILLER':
    case 'ARSONIST':
    case 'CORRUPTOR':
    case 'BOMBER':
    case 'CANNIBAL':
    case 'ILLUSIONIST':
    case 'RANDOM_KILLER':
    case 'SIREN':
    case 'BLIGHT':
    case 'ALCHEMIST':
    case 'SHAPESHIFTER':
    case 'HEADLESS_HORSEMAN':
    case 'EVIL_SANTA':
      return strings.team_info_solo
    // BANDIT, EVIL_DETECTIVE, INSTIGATOR and the voting teams, among others, get no sentence. A
    // new team lands here too until it is listed above, even if it is in `SOLO_KILLERS`.
    default:
      return undefined
  }
}
