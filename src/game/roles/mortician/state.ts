/** Examines one body each night, and learns two suspects. */
import {sameItems, set} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {inquest} from '~/game/roles/kit/inquest'
import type {RoleState} from '~/game/roles/kit/role'
import {listedIn, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * `inquest` supplies the keys for selection, victims and checked players. The actions below write
 * to those same keys instead of keeping copies.
 */
export const autopsy = inquest('mortician', {
  send: playerId => send('mortician-examine', {playerId}),
  hint: () => ({
    title: strings.role_mortician_autopsy_title,
    msg: `${strings.role_mortician_autopsy_info_1}\n${strings.role_mortician_autopsy_info_2}`,
    positiveBtnText: strings.common_ok,
    image: 'icon_mortician_autopsy',
    hintId: roleHintIds.MORTICIAN_AUTOPSY_HINT,
    ignoresHintSetting: true,
  }),
})
export const KEY_SUSPECT_IDS = game.key('mortician-suspect-ids', NO_IDS, sameItems)

/**
 * Writes the suspects alone, so that a result leaves the victims and the selection untouched,
 * unlike `setState`.
 */
const setSuspects = game.sets('MORTICIAN_SET_SUSPECTS', {suspectIds: KEY_SUSPECT_IDS})
const setState = game.sets('MORTICIAN_SET_STATE', {
  targetPlayerId: autopsy.KEY_SELECTION_ID,
  suspectIds: KEY_SUSPECT_IDS,
  victimIds: autopsy.KEY_VICTIM_IDS,
  checkedPlayerIds: autopsy.KEY_CHECKED_PLAYER_IDS,
})
/**
 * Clears suspects and selection in a single action, so last night's names never stand beside a new
 * body. Victims and checked players are kept.
 */
export const newNightStarted = game.on('MORTICIAN_NEW_NIGHT_STARTED', state =>
  set(set(state, KEY_SUSPECT_IDS, NO_IDS), autopsy.KEY_SELECTION_ID, undefined),
)

/**
 * Suspects are marked only at night, though their ids remain stored by day.
 */
export const playerIsSuspect = matchingAll(listedIn(KEY_SUSPECT_IDS), () => isNight)

/**
 * A result also adds the examined player to the checked ones, while 'mortician-state' replaces all
 * four values.
 */
export const events = {
  'mortician-state': setState,
  'mortician-result': ({suspectIds, targetPlayerId}) => [
    setSuspects({suspectIds}),
    autopsy.addChecked({playerId: targetPlayerId}),
  ],
} satisfies RoleState['events']
