import type {Table} from '~/base/texts/strings'

export const items: Table = {
  common_rarity_common: 'Común',
  common_rarity_rare: 'Raro',
  common_rarity_epic: 'Épico',
  common_rarity_legendary: 'Legendario',
  common_rarity_mythical: 'Mítico',

  common_team_village: 'Aldea',
  common_team_werewolf: 'Hombres lobo',

  common_battle_pass: 'Pase de batalla',
}
