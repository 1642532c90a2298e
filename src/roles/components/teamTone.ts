import type {Role} from '~/roles/records/role'
import {Team} from '~/roles/records/team'

/** The colours of the medals: green for the village, red for werewolves, orange for whoever wins by votes, violet for killers of their own. */
export function teamTone({team}: Role) {
  if (team === 'VILLAGER' || team === 'RANDOM_VILLAGER') return VILLAGE
  if (Team.VOTING_TEAMS.includes(team)) return VOTING
  return team === 'WEREWOLF' || team === 'RANDOM_WEREWOLF' ? PACK : ALONE
}
/** `deep` lies under white text, `bright` shows on a night. */
const VILLAGE = {deep: '#2f7a4b', bright: '#8fdda5'}
const PACK = {deep: '#a2323f', bright: '#ff9d96'}
const VOTING = {deep: '#a85f16', bright: '#ffcb85'}
const ALONE = {deep: '#6a42a6', bright: '#cdb2ff'}
