/*
 * Lets the player pick seats at night and shows the shared answer on them by day. Everything turns
 * on `playerMayHaveKilled`: while it is undefined the seat offers the choice, and once it is a
 * boolean the seat shows a passing result and a small icon. The result's look, text and hint id
 * all come from that one boolean, so the overlay and the icon agree.
 */
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ExplainedAnswer} from '~/game/roles/kit/ExplainedAnswer'
import {ExplainedIcon} from '~/game/roles/kit/SeatIcon'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatAnswer} from '~/game/roles/kit/SeatAnswer'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {playerMayHaveKilled, watch} from '~/game/roles/spiritSeer/state'
import {Passing} from '~/game/board/overlays/Passing'
import {KEY_ALIVE_JAILING_PLAYERS_COUNT} from '~/game/state/effects'
import {roleHintIds} from '~/intros/ids'
import {gameGridHints} from '~/intros/state'

/**
 * `as const` keeps the picture names as literal types; otherwise they would widen to plain
 * strings.
 */
const resultLook = (hasKilled: boolean) =>
  hasKilled
    ? ({image: 'spirit_seer_killed', word: strings.role_suspect} as const)
    : ({image: 'spirit_seer_not_killed', word: strings.role_spirit_seer_innocent} as const)

const resultText = (hasKilled: boolean) =>
  hasKilled ? strings.role_spirit_seer_sus : strings.role_spirit_seer_no_killer
/**
 * Each outcome has its own hint, so switching off the one for a suspicious result leaves the other
 * on.
 */
const resultHintId = (hasKilled: boolean) =>
  hasKilled ? roleHintIds.SPIRIT_SEER_SUS_HINT : roleHintIds.SPIRIT_SEER_NO_KILLER_HINT

/** Once the player has switched the result's hint off, a tap on it is a tap on the seat. */
function SpiritSeerResult({playerId, hasKilled}: {readonly playerId: string; readonly hasKilled: boolean}) {
  const isHintOn = useQuery(state => gameGridHints(state).includes(resultHintId(hasKilled)))
  // Here the query itself is handed over, with `resultLook` to turn its answer into a picture and
  // a word. The explained version below takes the finished look instead.
  if (!isHintOn) return <SeatAnswer playerId={playerId} answer={playerMayHaveKilled} show={resultLook} />
  return (
    <ExplainedAnswer
      playerId={playerId}
      {...resultLook(hasKilled)}
      title={strings.role_spirit_seer_name}
      msg={resultText(hasKilled)}
    />
  )
}

function SpiritSeerSeat({playerId}: SeatPieceProps) {
  const result = useQuery(playerMayHaveKilled(playerId))
  // Compared with undefined and not tested for truth, because false is a valid result: neither
  // player has killed.
  if (result === undefined)
    return (
      <SeatChoice
        ability={watch}
        playerId={playerId}
        image="spirit_seer_select_target"
        label={strings.role_seat_watch}
      />
    )
  // The key is "true" or "false", so a changed result mounts a new `Passing` and its timing starts
  // again. The same result keeps the running one.
  return (
    <Passing key={String(result)} stays={4000} takes={1000} style={styles.result}>
      <SpiritSeerResult playerId={playerId} hasKilled={result} />
    </Passing>
  )
}

function SpiritSeerSeatIcon({playerId}: SeatPieceProps) {
  const result = useQuery(playerMayHaveKilled(playerId))
  // The icon stands outside `Passing`, so the outcome can still be read after the large answer has
  // gone.
  if (result === undefined) return null
  return (
    <ExplainedIcon
      imgSrc={result ? 'spirit_seer_killed_small' : 'spirit_seer_not_killed_small'}
      hintTitle={strings.role_spirit_seer_name}
      hintMsg={resultText(result)}
      gameGridHintId={resultHintId(result)}
      alwaysClickable
    />
  )
}

function SpiritSeerNightControlView() {
  // The hint about jailing is added after an empty line, and only while at least one jailing
  // player is alive.
  const hasJailers = useQuery(state => KEY_ALIVE_JAILING_PLAYERS_COUNT(state) > 0)
  const jailHint = hasJailers ? `\n\n${strings.role_spirit_seer_jailed_hint}` : ''
  return <Invitation invites={strings.role_spirit_seer_select_targets + jailHint} />
}

/**
 * Covers the whole seat, but `box-none` leaves touches to the children, so the layer itself does
 * not block the seat.
 */
const styles = StyleSheet.create({result: {position: 'absolute', inset: 0, pointerEvents: 'box-none'}})

export const spiritSeer: RoleViews = {
  seatOverlay: SpiritSeerSeat,
  seatIcon: SpiritSeerSeatIcon,
  nightText: SpiritSeerNightControlView,
}
