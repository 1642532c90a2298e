/*
 * Gives the arguments for each request of `playApi` and a check of its answer; `nothing` stands
 * where no answer is expected.
 */
import {playApi} from '~/play/api'
import {ActiveGameModes} from '~/play/records/activeGameModes'
import {OWN_ID, gameServerUrl, here, joinGame, nothing, testRequests} from '../../tests/requests.ts'

testRequests(playApi, {
  getActiveGameModes: [
    () => ({roleIconsById: here.items.roleIcons}),
    ({activeGameModes: {quick, advanced}}: ActiveGameModes) =>
      quick!.allRoles().length > 15 && advanced!.languageGameModes.includes('advanced-de'),
  ],
  getLocalizedGameModeStrings: [{gameModeId: 'crazy-fun'}, (texts: {gameModeName?: string}) => texts.gameModeName],
  isInGame: [
    () => {
      // Joined inside the function that gives the arguments, not while this table is built, so the
      // other requests do not depend on it being evaluated first.
      joinGame()
      return {gameServerUrl}
    },
    (game: {role?: {id: string}}) => game.role!.id === 'seer',
  ],
  queryHeroGame: [
    {gameServerUrl, gameModes: ['de', 'en'], playerId: OWN_ID, seasonSkill: -1},
    (seat: {playerId?: string}) => seat.playerId === 'resident-9',
  ],
  cancelHeroGameReservation: [{gameId: 'game-1', suiciderId: 'resident-9'}, nothing],
})
