/*
 * Names what a player can own or be given: rarities, the parts of an avatar, teams, and the
 * occasions on which a reward is earned. The entries are labels without a sentence around them, so
 * they can stand alone in a list or a heading.
 */
import type {Table} from '~/base/texts/strings'

/**
 * Three texts take a value for `{0}`: the talisman's label and the two about a first game. The
 * others are complete as they stand.
 */
export const items: Table = {
  common_rarity_common: 'Comum',
  common_rarity_rare: 'Raro',
  common_rarity_epic: 'Épico',
  common_rarity_legendary: 'Lendário',
  common_rarity_mythical: 'Mítico',

  common_avatar_item_shirt: 'Roupas',
  common_avatar_item_hair: 'Cabelo',
  common_avatar_item_hat: 'Chapéu',
  common_avatar_item_glasses: 'Óculos',
  common_avatar_item_gravestone: 'Lápide',
  common_avatar_item_front: 'Na frente',
  common_avatar_item_back: 'Atrás',
  common_avatar_item_eyes: 'Olhos',
  common_avatar_item_badge: 'Insígnia',
  common_avatar_item_mask: 'Máscara',
  common_avatar_item_mouth: 'Boca',
  common_avatar_item_body_paint: 'Pintura corporal',

  common_team_village: 'Vila',
  common_team_werewolf: 'Lobisomens',
  common_team_killer: 'Matadores solitários',
  common_team_voting: 'Solitários de votação',
  inventory_talisman_role: 'Talismã: {0}',

  role_cards_gold_reward: 'Ouro da sua carta de papel',
  ranked_gold_reward: 'Ouro da temporada ranqueada',
  loot_box_reason_level_up: 'Subida de nível',
  common_battle_pass: 'Passe de batalha',
  honor_common: 'Honraria',
  join_hero_game_title: 'Partida de herói',
  webqel_easter_egg_finish_game: 'Primeira partida de {0} no navegador',
  steamqel_easter_egg_finish_game: 'Primeira partida de {0} no computador',
}
