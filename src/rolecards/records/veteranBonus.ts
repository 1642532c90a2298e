import {roles} from '~/roles/records/all'
import type {RoleConstant} from '~/roles/records/catalogue'

const CONSTANTS: readonly RoleConstant[] = [
  'TOUGH_GUY',
  'GUNNER',
  'MARKSMAN',
  'SPIRIT_SEER',
  'SEER_APPRENTICE',
  'SHERIFF',
  'GRUMPY_GRANDMA',
  'FORGER',
  'AVENGER',
  'PACIFIST',
  'GRAVE_ROBBER',
  'NIGHTMARE_WEREWOLF',
  'KITTEN_WOLF',
  'WOLF_PACIFIST',
  'WEREWOLF_BERSERK',
  'SPLIT_WOLF',
  'SORCERER',
  'BOMBER',
  'CANNIBAL',
  'ILLUSIONIST',
  'SECT_LEADER',
  'ZOMBIE',
  'ALCHEMIST',
  'FORTUNE_TELLER',
]
/** Everybody could play these before there were cards. A veteran gets a card for each that they have won with. */
export const VETERAN_BONUS_ROLES = CONSTANTS.map(constant => roles[constant])
