/** What lies over the whole game screen, from the bottom up. Each piece decides by itself when it shows. */
import {ChatContainer} from '~/game/chat/ChatContainer'
import {SelfDiedComponent} from '~/game/controls/SelfDiedComponent'
import {DraftingOverlay} from '~/game/drafting/DraftingOverlay'
import {RoleRevealOverlay} from '~/game/reveal/RoleRevealOverlay'
import {RoleDialogs} from '~/game/roles/pieces'
import {Announcer} from '~/game/screen/Announcer'
import type {Layer} from '~/game/screen/layers'
import {showRoleReveal} from '~/game/screen/state'
import {gameIsRunning} from '~/game/state/queries/status'
import {FewPlayersWatcher, waitsAmongFewPlayers} from '~/lobby/components/FewPlayersWatcher'

export const screenLayers: readonly Layer[] = [
  {Piece: ChatContainer, while: state => !showRoleReveal(state)},
  {Piece: RoleDialogs},
  {Piece: SelfDiedComponent, while: gameIsRunning},
  {Piece: DraftingOverlay},
  {Piece: RoleRevealOverlay},
  {Piece: Announcer},
  {Piece: FewPlayersWatcher, while: waitsAmongFewPlayers},
]
