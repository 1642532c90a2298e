/** The queries about the game itself, for those who run all of them after each event. */
import * as after from '~/game/state/queries/after'
import * as bonds from '~/game/state/queries/bonds'
import * as chat from '~/game/state/queries/chat'
import * as effects from '~/game/state/queries/effects'
import * as hotPotato from '~/game/state/queries/hotPotato'
import * as ownPlayer from '~/game/state/queries/ownPlayer'
import * as people from '~/game/state/queries/people'
import * as roles from '~/game/state/queries/roles'
import * as status from '~/game/state/queries/status'
import * as voting from '~/game/state/queries/voting'

export const gameQueries = [after, bonds, chat, effects, hotPotato, ownPlayer, people, roles, status, voting]
