/*
 * Shows a player's role over their picture once, when the seat learns of it while being watched.
 * The decision falls at mounting and is kept, while the role and the player's life are read anew
 * from the store. Passing ends the show. isRevealed is not asked in here; it is there for others
 * to use.
 */
import {useState} from 'react'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {useIsNews} from '~/game/screen/layers'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {seats} from '~/game/board/seats'
import {Passing} from '~/game/board/overlays/Passing'
import {overPicture, SeatPanel} from '~/game/board/overlays/SeatPanel'
import {gameIsRunning} from '~/game/state/queries/status'
import {KEY_ORIGINAL_ROLES} from '~/game/state/results'
import {KEY_REVEALED_PLAYERS, KEY_REVEALED_PLAYERS_LOUDMOUTH, KEY_REVEALED_PLAYERS_VIGILANTE} from '~/game/state/teams'
import type {Role} from '~/roles/records/role'

const lists = [KEY_REVEALED_PLAYERS, KEY_REVEALED_PLAYERS_VIGILANTE, KEY_REVEALED_PLAYERS_LOUDMOUTH]
/**
 * The original role goes before the present one. An empty seat looks up '' and falls back to
 * playerRole.
 */
const roleOf =
  (index: number): Query<Role | undefined> =>
  state =>
    KEY_ORIGINAL_ROLES(state)[seats[index]!.playerId(state) ?? ''] ?? seats[index]!.playerRole(state)

export const isRevealed =
  (index: number): Query<boolean> =>
  state =>
    lists.some(list => list(state).includes(seats[index]!.playerId(state) ?? ''))
/** A living player's mask falls: for a moment the seat shows nothing but the role. */
export function RoleRevealOverlay({index}: {readonly index: number}) {
  const role = useQuery(roleOf(index))
  const isNews = useIsNews()
  const lives = useQuery(state => gameIsRunning(state) && seats[index]!.isPlayerAlive(state))
  // Fixed at the first render, so later news cannot start it. `lives` is asked again below, so a
  // death or the end of the game cuts the reveal short.
  const [isShown] = useState(isNews && lives)
  return (
    isShown &&
    lives &&
    role && (
      <Passing stays={3700} comes="popIn" goes="zoomOut" style={overPicture} testID={`role-reveal-${index}`}>
        <SeatPanel word={role.name}>
          <GameRoleIconImage role={role} style={picture} />
        </SeatPanel>
      </Passing>
    )
  )
}
const picture = {width: '100%', height: '100%'} as const
