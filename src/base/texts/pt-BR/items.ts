import type {Table} from '~/base/texts/strings'

export const items: Table = {
  common_rarity_common: 'Comum',
  common_rarity_rare: 'Raro',
  common_rarity_epic: 'Épico',
  common_rarity_legendary: 'Lendário',
  common_rarity_mythical: 'Mítico',

  common_team_village: 'Vila',
  common_team_werewolf: 'Lobisomens',

  common_battle_pass: 'Passe de batalha',
}
