import type {Role} from '~/roles/records/role'

/** The colours of the medals: green for the village, red for werewolves, violet for whoever has plans of their own. */
export function teamTone({team}: Role) {
  if (team === 'VILLAGER' || team === 'RANDOM_VILLAGER') return VILLAGE
  return team === 'WEREWOLF' || team === 'RANDOM_WEREWOLF' ? PACK : ALONE
}
/** `deep` lies under white text, `bright` shows on a night. */
const VILLAGE = {deep: '#2f7a4b', bright: '#8fdda5'}, PACK = {deep: '#a2323f', bright: '#ff9d96'}, ALONE = {deep: '#6a42a6', bright: '#cdb2ff'}
