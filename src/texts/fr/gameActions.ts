/*
 * Explains in French why a player cannot get into a game, or lost the way to it, and gives the
 * hints for the yule wolf's captives.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The unreachable texts are for a server that does not answer, where trying again or changing
 * network may help. The refused ones are for an answer that says no, each with its own reason.
 */
export const gameActions: Table = {
  game_error_game_connection_lost: 'Le chemin vers ta partie est bloqué.',
  game_unreachable_title: 'Ta partie est injoignable',
  game_unreachable_msg: 'Le serveur de jeu ne répond pas. Certains réseaux bloquent les connexions de jeu : essaie un autre réseau, par exemple tes données mobiles.',
  game_unreachable_keep_trying: 'Continuer d’essayer',
  game_refused_kicked: 'L’hôte t’a demandé de quitter le salon.',
  game_refused_password: 'Ce mot de passe n’ouvre pas cette porte.',
  game_refused_full: 'Il n’y a plus une chaise à cette table.',
  game_refused_gone: 'Cette partie est finie, ou a continué sans toi.',
  game_refused_outdated: 'Cette partie demande une version plus récente de Brindlemoor. Mets le jeu à jour.',
  role_yule_wolf_hint_blocked_title: 'Le loup de Noël t’observe',
  role_yule_wolf_hint_blocked_wolf_msg: 'Les rubans ne retiennent pas un loup-garou. Mais les autres captifs surveillent ton vote.',
}
