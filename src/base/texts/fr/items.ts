/*
 * Names in French the rarities, the parts of an avatar, the teams and the occasions for which a
 * player receives something.
 */
import type {Table} from '~/base/texts/strings'

/**
 * `{0}` is a role in `inventory_talisman_role` and follows a colon, so no "de" or "d’" has to fit
 * its first letter. In the two texts on a first game it follows "de" and takes a name. The other
 * texts have no placeholder and can be shown as they are.
 */
export const items: Table = {
  common_rarity_common: 'Commun',
  common_rarity_rare: 'Rare',
  common_rarity_epic: 'Épique',
  common_rarity_legendary: 'Légendaire',
  common_rarity_mythical: 'Mythique',

  common_avatar_item_shirt: 'Habits',
  common_avatar_item_hair: 'Cheveux',
  common_avatar_item_hat: 'Chapeau',
  common_avatar_item_glasses: 'Lunettes',
  common_avatar_item_gravestone: 'Tombe',
  common_avatar_item_front: 'Devant',
  common_avatar_item_back: 'Derrière',
  common_avatar_item_eyes: 'Yeux',
  common_avatar_item_badge: 'Insigne',
  common_avatar_item_mask: 'Masque',
  common_avatar_item_mouth: 'Bouche',
  common_avatar_item_body_paint: 'Peinture',

  common_team_village: 'Village',
  common_team_werewolf: 'Loups-garous',
  common_team_killer: 'Tueurs solitaires',
  common_team_voting: 'Chasseurs de voix',
  inventory_talisman_role: 'Talisman : {0}',

  role_cards_gold_reward: 'Or de ta carte de rôle',
  ranked_gold_reward: 'Or de la saison classée',
  loot_box_reason_level_up: 'Nouveau niveau',
  common_battle_pass: 'Passe de combat',
  honor_common: 'Honneur',
  join_hero_game_title: 'Partie de héros',
  webqel_easter_egg_finish_game: 'Première partie de {0} dans le navigateur',
  steamqel_easter_egg_finish_game: 'Première partie de {0} sur ordinateur',
}
