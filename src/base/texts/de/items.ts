/*
 * Names in German what players can own and where it came from: rarities, parts of an avatar, teams
 * and the reasons for a reward.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The prefixes of the keys do not follow the file, so look for a key in the whole table before
 * adding it: `items` overrides the files spread before it in `de.ts` and yields to those after it.
 * "von {0}" takes a name as it is, without a genitive ending.
 */
export const items: Table = {
  common_rarity_common: 'Gewöhnlich',
  common_rarity_rare: 'Selten',
  common_rarity_epic: 'Episch',
  common_rarity_legendary: 'Legendär',
  common_rarity_mythical: 'Mythisch',

  common_avatar_item_shirt: 'Kleidung',
  common_avatar_item_hair: 'Haare',
  common_avatar_item_hat: 'Hut',
  common_avatar_item_glasses: 'Brille',
  common_avatar_item_gravestone: 'Grabstein',
  common_avatar_item_front: 'Davor',
  common_avatar_item_back: 'Dahinter',
  common_avatar_item_eyes: 'Augen',
  common_avatar_item_badge: 'Abzeichen',
  common_avatar_item_mask: 'Maske',
  common_avatar_item_mouth: 'Mund',
  common_avatar_item_body_paint: 'Körperfarbe',

  common_team_village: 'Dorf',
  common_team_werewolf: 'Werwölfe',
  common_team_killer: 'Mörder',
  common_team_voting: 'Stimmenjäger',
  inventory_talisman_role: 'Talisman: {0}',

  role_cards_gold_reward: 'Gold von deiner Rollenkarte',
  ranked_gold_reward: 'Gold aus der Ranglisten-Saison',
  loot_box_reason_level_up: 'Neues Level',
  common_battle_pass: 'Battle-Pass',
  honor_common: 'Ehre',
  join_hero_game_title: 'Heldenspiel',
  webqel_easter_egg_finish_game: 'Erstes Spiel von {0} im Browser',
  steamqel_easter_egg_finish_game: 'Erstes Spiel von {0} am Computer',
}
