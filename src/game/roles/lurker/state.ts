/** Has no ability; learns which team has taken them in, and who belongs to it. */
import {sameItems} from '~/base/store'
import type {RoleState} from '~/game/roles/kit/role'
import {listedIn} from '~/game/roles/kit/targets'
import {NO_IDS} from '~/game/state/lists'
import {game} from '~/game/state/slice'

/**
 * Undefined until the server names the team that took the lurker in.
 */
export const KEY_CONVERTER_TEAM = game.key<string>('lurker-converter-team')
/**
 * Starts empty, so lurkerIsConverterTeamMember is false for everybody until the list arrives.
 */
const KEY_CONVERTER_TEAM_MEMBERS = game.key('lurker-converter-team-members', NO_IDS, sameItems)

export const lurkerIsConverterTeamMember = listedIn(KEY_CONVERTER_TEAM_MEMBERS)

/**
 * The two events fill separate keys and neither reads the other, so they may come in either order.
 * A new member list replaces the old one.
 */
export const events = {
  'lurker-converter-team': game.sets('SET_CONVERTER_TEAM', {converterTeam: KEY_CONVERTER_TEAM}),
  'lurker-converter-team-members': game.sets('SET_LURKER_CONVERTER_TEAM_MEMBERS', {
    playerIds: KEY_CONVERTER_TEAM_MEMBERS,
  }),
} satisfies RoleState['events']
