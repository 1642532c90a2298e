/*
 * Names in Spanish the rarities, the parts of an avatar, the teams and the occasions for which a
 * player receives something.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The rarities are masculine singular ("Raro", "Mítico") whatever they describe, so they suit a
 * label of their own better than a place beside a feminine noun. In `inventory_talisman_role` the
 * colon before `{0}` spares the role an article or a gender.
 */
export const items: Table = {
  common_rarity_common: 'Común',
  common_rarity_rare: 'Raro',
  common_rarity_epic: 'Épico',
  common_rarity_legendary: 'Legendario',
  common_rarity_mythical: 'Mítico',

  common_avatar_item_shirt: 'Ropa',
  common_avatar_item_hair: 'Pelo',
  common_avatar_item_hat: 'Sombrero',
  common_avatar_item_glasses: 'Gafas',
  common_avatar_item_gravestone: 'Lápida',
  common_avatar_item_front: 'Delante',
  common_avatar_item_back: 'Detrás',
  common_avatar_item_eyes: 'Ojos',
  common_avatar_item_badge: 'Insignia',
  common_avatar_item_mask: 'Máscara',
  common_avatar_item_mouth: 'Boca',
  common_avatar_item_body_paint: 'Pintura corporal',

  common_team_village: 'Aldea',
  common_team_werewolf: 'Hombres lobo',
  common_team_killer: 'Asesinos solitarios',
  common_team_voting: 'Solitarios de votación',
  inventory_talisman_role: 'Talismán: {0}',

  role_cards_gold_reward: 'Oro de tu carta de rol',
  ranked_gold_reward: 'Oro de la temporada clasificatoria',
  loot_box_reason_level_up: 'Subida de nivel',
  common_battle_pass: 'Pase de batalla',
  honor_common: 'Honor',
  join_hero_game_title: 'Partida de héroe',
  webqel_easter_egg_finish_game: 'Primera partida de {0} en el navegador',
  steamqel_easter_egg_finish_game: 'Primera partida de {0} en el escritorio',
}
