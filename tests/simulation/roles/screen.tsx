/** The parts of the game screen that roles fill, without layout, figures and scenery. */
import type {FunctionComponent} from 'react'
import {renderToStaticMarkup} from 'react-dom/server'
import type {Store} from '~/base/createStore'
import {frontDialog} from '~/base/modals'
import {Provider, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {SeatPointer} from '~/game/chat/SeatPointer'
import {panelChat, panelChatType} from '~/game/chat/state'
import {GameNightControlContainer} from '~/game/controls/night/GameNightControlContainer'
import {INFO_AUTHOR_ID} from '~/game/records/chatMessage'
import {RoleControlItems, RoleDialogs} from '~/game/roles/pieces'
import {roleDialogs} from '~/game/roles/shown'
import {views} from '~/game/roles/views'
import {VoteRing} from '~/game/board/votes/VoteRing'
import {stackedOnSeats} from '~/game/screen/layers'
import {emptySeatLayers, seatLayers} from '~/game/board/seatLayers'
import {seats} from '~/game/board/seats'
import {DeathAnimations} from '~/game/board/overlays/DeathAnimations'
import {CurtainOverlay} from '~/game/board/overlays/CurtainOverlay'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'

export const PLAYER_COUNT = 10
/** One place stays empty, for the roles that use empty seats. */
const PLACE_COUNT = PLAYER_COUNT + 1

/** Mounted on every seat and of no concern to roles: leaving them out makes the check much faster. */
const SKIPPED: readonly unknown[] = [CurtainOverlay, DeathAnimations, SeatPointer, VoteRing]
/**
 * Pieces are told apart by identity, so a skipped one must be the very component that the layer
 * list holds.
 */
const SeatLayers = stackedOnSeats(seatLayers.filter(({Piece}) => !SKIPPED.includes(Piece)))
const EmptySeatLayers = stackedOnSeats(emptySeatLayers)
/**
 * A view without `everybody` adds nothing, and slots that are not functions fall out. The cast is
 * unchecked: whatever function a view puts there is rendered below with a `rowNumber` and nothing
 * else.
 */
const boardPieces = Object.values(views)
  .flatMap(({everybody = {}}) => Object.values(everybody))
  .filter(slot => typeof slot === 'function') as FunctionComponent<{rowNumber: number}>[]

/**
 * The index must lie within `seats`. The word "dead" is plain text in the markup, so
 * `describeScreen` picks it up like any other text of the seat.
 */
function Place({index}: {readonly index: number}) {
  const playerId = useQuery(seats[index]!.playerId)
  const isAlive = useQuery(seats[index]!.isPlayerAlive)
  const life = {killedCause: undefined, heroJoining: false, animatingPresidentReveal: false}
  return (
    <div data-place={`seat ${index}`}>
      {playerId ? <SeatLayers index={index} playerId={playerId} {...life} /> : <EmptySeatLayers index={index} />}
      {playerId && !isAlive && 'dead'}
    </div>
  )
}

const showsNightText: Query<boolean> = state => isNight(state) && selfIsAlive(state)
/**
 * The chat type stands in front even when nobody has written, so an empty team chat still differs
 * from having none. Two lines "a" and "b" in a chat of type X give "X: a,b"; a line without `msg`
 * shows its key instead.
 */
const teamChatText: Query<string> = state => {
  if (panelChatType(state) === 'PUBLIC') return ''
  const lines = panelChat(state).filter(line => line.authorId !== INFO_AUTHOR_ID)
  return `${panelChatType(state)}: ${lines.map(line => line.msg ?? line.msgKey).join()}`
}
const NightPanel = () => useQuery(showsNightText) && <GameNightControlContainer />
const TeamChat = () => useQuery(teamChatText)

const Pieces = () => (
  <>
    {Array.from({length: PLACE_COUNT}, (_, index) => (
      <Place key={index} index={index} />
    ))}
    <div data-place="board">
      {boardPieces.map((Piece, index) => (
        <Piece key={index} rowNumber={4} />
      ))}
    </div>
    <div data-place="bar">
      <RoleControlItems />
    </div>
    <div data-place="night panel">
      <NightPanel />
    </div>
    <div data-place="chat">
      <TeamChat />
    </div>
  </>
)

/** Standard questions are answered through the store, which is much faster than rendering them. */
export const hasRoleDialog: Query<boolean> = state => (frontDialog(state)?.modalId ?? '') in roleDialogs
const OwnDialogs = () => useQuery(hasRoleDialog) && <RoleDialogs />

export const Screen = ({store}: {readonly store: Store}) => (
  <Provider store={store}>
    <Pieces />
    <OwnDialogs />
  </Provider>
)

/**
 * Three kinds of match: the mark of a place, a telling attribute, and text between tags. React
 * escapes quotes in attributes and `<` in texts, so neither can end a match too early; the texts
 * found are still escaped. With the `g` flag, `match` returns whole matches and no groups.
 */
const VISIBLE = /data-place="[^"]*"|(?:aria-(?:label|selected|disabled)|src|data-testid)="[^"]*"|(?<=>)[^<]+/g

/** What a newly mounted screen shows for this store: its labels, pictures and texts, by place. */
export function describeScreen(store: Store) {
  // Static rendering runs no effects, so this is the first render for the present state.
  // `OwnDialogs` is left out here, unlike in `Screen`.
  const html = renderToStaticMarkup(
    <Provider store={store}>
      <Pieces />
    </Provider>,
  )
  const places = new Map<string, string[]>()
  // Whatever comes before the first place lands in this list, which the map does not hold, and is
  // dropped.
  let current: string[] = []
  for (const item of html.match(VISIBLE) ?? []) {
    // From `data-place="seat 3"` the slice keeps `seat 3`. The new list goes into the map and
    // becomes the current one at once, so later items fill that entry; a place that shows nothing
    // keeps an empty list.
    if (item.startsWith('data-place')) places.set(item.slice('data-place="'.length, -1), (current = []))
    else current.push(item)
  }
  return places
}
