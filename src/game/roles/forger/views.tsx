/*
 * Draws both sides of the forger's items. The forger gets two forge buttons, seat choices for
 * giving, icons on the holders' seats and a night text, all driven by the forging state. Holders
 * get their shield and sword buttons from the holder state, through the everybody entries, which
 * do not depend on their role. The two sides share pictures but no abilities.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import * as holder from '~/game/roles/forger/holder'
import * as forge from '~/game/roles/forger/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {ChoiceText, Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice, SeatTargets} from '~/game/roles/kit/SeatChoice'
import {listedIn, livingPlayer, matchingAll} from '~/game/roles/kit/targets'
import {roleHintIds} from '~/intros/ids'

const ShieldControlBarItem = () => (
  <AbilityButton
    ability={forge.shieldButton}
    image="forger_forge_shield"
    label={strings.role_forger_forge_shield}
    caption={strings.role_forger_shield}
  />
)

const SwordControlBarItem = () => (
  <AbilityButton
    ability={forge.swordButton}
    image="forger_forge_sword"
    label={strings.role_forger_forge_sword}
    caption={strings.role_forger_sword}
  />
)

/**
 * Both choices are placed on the seat, but they do not compete: giveSword is closed while a shield
 * is in stock.
 */
const ForgerSeat = ({playerId}: SeatPieceProps) => (
  <>
    <SeatChoice
      ability={forge.giveShield}
      playerId={playerId}
      image="forger_given_shield"
      label={strings.role_forger_seat_give_shield}
    />
    <SeatChoice
      ability={forge.giveSword}
      playerId={playerId}
      image="forger_give_sword"
      label={strings.role_forger_seat_give_sword}
    />
  </>
)

/**
 * Requires a living player, so the icon goes when the holder dies even though the id stays in the
 * list. Building the test outside the component gives every seat the same one.
 */
const swordHolder = matchingAll(livingPlayer, listedIn(forge.KEY_SWORD_PLAYER_IDS))
const SwordSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={swordHolder}
    imgSrc="forger_give_sword"
    hintTitle={strings.role_forger_name}
    hintMsg={strings.role_forger_info_give_sword_2}
    gameGridHintId={roleHintIds.FORGER_SWORD_GIVEN_HINT}
  />
)

/**
 * The shield's counterpart, reading its own list; a player who holds both items passes both tests
 * and gets both icons.
 */
const shieldHolder = matchingAll(livingPlayer, listedIn(forge.KEY_SHIELD_PLAYER_IDS))
const ShieldSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={shieldHolder}
    imgSrc="forger_given_shield"
    hintTitle={strings.role_forger_name}
    hintMsg={strings.role_forger_info_give_shield_2}
    gameGridHintId={roleHintIds.FORGER_SHIELD_GIVEN_HINT}
  />
)

function ForgerNightControlView() {
  // The three queries run before the first return, because hooks have to be called in the same
  // order on every render.
  const forgedToday = useQuery(forge.forgedToday)
  const hasShield = useQuery(forge.hasShield)
  const hasSword = useQuery(forge.hasSword)
  // Comes before the stock tests, so on a day when a forge was started this text shows whatever is
  // in stock.
  if (forgedToday) return `${strings.role_forger_info_finished}\n${strings.role_jailer_no_target_selected2}`
  if (!hasShield && !hasSword) return <Invitation invites={strings.role_forger_night_view_forge} />
  // Past the previous test at least one item exists, so no shield means a sword.
  const finished = hasShield ? strings.role_forger_night_view_shield : strings.role_forger_night_view_sword
  // Uses the same preference as the line above. With both items in stock, text and target speak of
  // the shield, which is also the one that can be given first.
  const {targetId} = hasShield ? forge.shieldTarget : forge.swordTarget
  return (
    <ChoiceText
      target={targetId}
      invites={`${finished}\n${strings.role_forger_night_view_give}`}
      tells={strings.role_forger_night_view_given}
    />
  )
}

const PlayerOwnsShieldBarItem = () => (
  <AbilityButton ability={holder.shieldButton} image="forger_given_shield" label={strings.role_forger_shield} />
)

const PlayerOwnsSwordBarItem = () => (
  <AbilityButton ability={holder.swordButton} image="forger_given_sword" label={strings.role_forger_sword} />
)

/**
 * Has no test of its own; the everybody entry mounts it only while the strike is active.
 */
const PlayerOwnsSwordSeatOverlay = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={holder.strike} playerId={playerId} image="forger_given_sword" label={strings.role_seat_kill} />
)

/**
 * The everybody pieces appear by condition rather than by role. The two buttons follow ownership
 * and not usability, so a spent item keeps its button, which lets a used sword still explain
 * itself. The seat overlay follows the armed strike.
 */
export const forger: RoleViews = {
  controlItem: [ShieldControlBarItem, SwordControlBarItem],
  seatOverlay: ForgerSeat,
  seatIcon: [SwordSeatIcon, ShieldSeatIcon],
  nightText: ForgerNightControlView,
  everybody: {
    PlayerOwnsShieldBarItem: {Piece: PlayerOwnsShieldBarItem, while: holder.shield.KEY_OWNS},
    PlayerOwnsSwordBarItem: {Piece: PlayerOwnsSwordBarItem, while: holder.sword.KEY_OWNS},
    PlayerOwnsSwordSeatOverlay: {Piece: PlayerOwnsSwordSeatOverlay, while: holder.strike.isActive},
  },
}
