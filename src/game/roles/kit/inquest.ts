/** Roles that examine one of the dead each night to learn about the killer: the mortician, the journalist. */
import {sameItems, update, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {killedCauses} from '~/game/protocol/ids'
import {seatAbility} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import {allOf} from '~/game/roles/kit/gates'
import {playerName} from '~/game/roles/kit/names'
import {deadPlayer, except, hasId, listedIn, matchingAll} from '~/game/roles/kit/targets'
import {KEY_VICTIMS} from '~/game/state/deaths'
import {NO_IDS} from '~/game/state/lists'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'

interface InquestOptions {
  readonly send: (playerId: string) => boolean
  readonly when?: Query<boolean>
  /** Asked when there is no warning to give. */
  readonly hint?: () => Question
}

export type Inquest = ReturnType<typeof inquest>

/** `role` is the prefix of the keys and actions. */
export function inquest(role: string, options: InquestOptions) {
  const type = role.toUpperCase()
  const KEY_SELECTION_ID = game.key<string>(`${role}-selection-id`)
  const KEY_CHECKED_PLAYER_IDS = game.key(`${role}-checked-player-ids`, NO_IDS, sameItems)
  // Only players on this list can be examined. While it is empty, `examine` has no targets and
  // there is no open case.
  const KEY_VICTIM_IDS = game.key(`${role}-victim-ids`, NO_IDS, sameItems)

  const targetSelected = game.sets(`${type}_SET_TARGET_PLAYER_ID`, {targetPlayerId: KEY_SELECTION_ID})
  // Choosing a player and recording them as examined are separate steps: `examine` sets only the
  // selection, and the player counts as checked once this action is dispatched.
  const addChecked = game.on<{playerId: string}>(`${type}_ADD_CHECKED_PLAYER`, (state, {playerId}) =>
    update(state, KEY_CHECKED_PLAYER_IDS, ids => [...ids, playerId]),
  )

  const isSelected = hasId(KEY_SELECTION_ID)
  const isChecked = listedIn(KEY_CHECKED_PLAYER_IDS)
  const isVictim = listedIn(KEY_VICTIM_IDS)

  /** An examined player who probably had the same killer. The pack has several killers, so its victims never match. */
  const sameDeathCausePlayerId =
    (playerId: string): Query<string | undefined> =>
    state => {
      // Gives `undefined` for a player who is not among the victims, and the first entry counts if
      // there are several.
      const causeOf = (id: string) => KEY_VICTIMS(state).find(victim => victim.targetPlayerId === id)?.cause
      const cause = causeOf(playerId)
      // Without this test, two players whose causes are both unknown would count as a match.
      if (!cause || cause === killedCauses.WEREWOLVES_VOTE) return undefined
      // Takes the earliest match in the order of the checked list. If p1 was examined and both p1
      // and p2 have the cause 'GUNNER', asking about p2 gives p1. The player asked about is left
      // out, as they may be on the list themselves.
      return KEY_CHECKED_PLAYER_IDS(state).find(id => id !== playerId && causeOf(id) === cause)
    }

  // A stored selection blocks any further examination until it is cleared. A role that passes no
  // `when` adds no condition of its own.
  const examine = seatAbility({
    when: allOf(canPerformNightAction, state => !KEY_SELECTION_ID(state) && (options.when?.(state) ?? true)),
    targets: matchingAll(deadPlayer, isVictim, except(isChecked)),
    // The warning goes before the role's hint. With neither, this returns `undefined` and there is
    // nothing to ask.
    question({playerId}, state) {
      const name = playerName(sameDeathCausePlayerId(playerId))(state)
      if (!name) return options.hint?.()
      return {
        title: strings.role_mortician_known_information_title,
        msg: strings.formatString(strings.role_mortician_known_information_msg, name),
        positiveBtnText: strings.common_ok,
      }
    },
    send: ({playerId}) => options.send(playerId),
    onSent: (_, {playerId}) => targetSelected({targetPlayerId: playerId}),
  })

  // Tells whether there is still somebody to examine, whatever the time of day: with victims p1
  // and p2 and only p1 checked it is true, and once p2 is checked too it is false.
  const hasOpenCase: Query<boolean> = state =>
    !KEY_SELECTION_ID(state) && KEY_VICTIM_IDS(state).some(id => !isChecked(id)(state))

  // `previouslyChecked` leaves out the present selection, so a player who is both selected and
  // checked is reported only by `isSelected`.
  return {
    KEY_SELECTION_ID,
    KEY_CHECKED_PLAYER_IDS,
    KEY_VICTIM_IDS,
    addChecked,
    examine,
    hasOpenCase,
    isSelected,
    sameDeathCausePlayerId,
    previouslyChecked: matchingAll(isChecked, except(isSelected)),
    uncheckable: matchingAll(deadPlayer, except(isVictim)),
  }
}
