/** During the discussion, chooses a player whose vote is faked. At night, floods the village for the next day. */
import {not, sameItems, type Query} from '~/base/store'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {armedAbility, buttonAbility} from '~/game/roles/kit/ability'
import {ask} from '~/game/roles/kit/ask'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import {openRequests} from '~/game/roles/kit/requests'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {listedIn, livingPlayer, livingPlayerWhile, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {KEY_SWAMP_WOLF_FLOOD_DAY} from '~/game/state/effects'
import {NO_IDS} from '~/game/state/lists'
import {isToday} from '~/game/state/phase'
import {canPerformDayAction, canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameIsRunning, isDayDiscussionOnly, isVotingPhase} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * Both counts have no start value and are undefined until the server's state for the role arrives.
 */
const KEY_FAKE_ABILITY_USES_LEFT = game.key<number>('swamp-wolf-fake-ability-uses-left')
const KEY_FLOOD_ABILITY_USES_LEFT = game.key<number>('swamp-wolf-flood-ability-uses-left')
/**
 * The players whose votes are faked, as the server tells it in an event of its own. This is kept
 * apart from `voter`, the wolf's own pick, which can still change during the discussion.
 */
const KEY_FAKE_VOTE_TARGETS = game.key('swamp-wolf-fake-vote-target', NO_IDS, sameItems)
const KEY_FAKE_VOTE_DAY = game.key<number>('swamp-wolf-fake-vote-day')

/**
 * The wolf's pick for the day. It counts for a living player only while the wolf is alive and the
 * discussion lasts, so the mark on the seat goes away when voting begins.
 */
const voter = playerOfDay('swamp-wolf-target-player-id', 'swamp-wolf-selected-day', 'SET_SWAMP_WOLF_FAKE_TARGET', {
  among: livingPlayerWhile(allOf(selfIsAlive, isDayDiscussionOnly)),
})
/** Known to the player whose vote was faked: whom it went to. */
export const ownFakedVote = playerOfDay(
  'swamp-wolf-faked-target',
  'swamp-wolf-faked-day',
  'SET_SWAMP_WOLF_VOTE_FAKED',
  {
    among: livingPlayerWhile(allOf(selfIsAlive, isVotingPhase, gameIsRunning)),
  },
)

/**
 * Writes straight into the keys of `voter`, player and day together, so that the server's word
 * replaces the pick made in the app and a pick never loses the day it belongs to.
 */
const setState = game.sets('SET_SWAMP_WOLF_STATE', {
  floodAbilityUses: KEY_FLOOD_ABILITY_USES_LEFT,
  fakeAbilityUses: KEY_FAKE_ABILITY_USES_LEFT,
  fakeTargetPlayer: voter.KEY_PLAYER_ID,
  day: voter.KEY_CHOSEN_DAY,
})
const FLOOD = 'flood'
const {requested, isRequested} = openRequests('swamp-wolf', setState)
const setFakeVoteTargets = game.sets('SET_SWAMP_WOLF_FAKE_VOTE_TARGETS', {
  targetPlayerIds: KEY_FAKE_VOTE_TARGETS,
  day: KEY_FAKE_VOTE_DAY,
})

/**
 * Shared by the ability and by the dialog for deselecting, so that both close at the same moment.
 */
const canPickVoter = allOf(canPerformDayAction, isDayDiscussionOnly)
export const fake = armedAbility({
  armed: switchOfDay('swamp-wolf-fake-selection-day', 'SET_SWAMP_WOLF_FAKE_SELECTION_DAY'),
  when: canPickVoter,
  uses: KEY_FAKE_ABILITY_USES_LEFT,
  targets: livingPlayer,
  choice: voter,
  // Taking the pick back is the same message without a player: choosing p3 sends {playerId: 'p3'},
  // and deselecting p3 sends {playerId: undefined}.
  send: ({playerId, isDeselect}) => send('swamp-wolf-fake-vote', {playerId: isDeselect ? undefined : playerId}),
})

/**
 * The dialog behind the icon on the chosen seat. Its confirming button takes the pick back and the
 * other one merely closes it. The `can` query asks for an existing pick in the discussion, as
 * there is nothing to take back otherwise.
 */
export const offerDeselect = () =>
  ask({
    title: strings.role_swamp_wolf_target,
    msg: sentences(strings.role_swamp_wolf_fake_hint_self, strings.role_swamp_wolf_fake_target_hint_2_msg),
    positiveBtnText: strings.common_deselect,
    negativeBtnText: strings.common_ok,
    image: 'swamp_wolf_fake',
    can: allOf(canPickVoter, state => voter.selectedIds(state).length > 0),
    act: () => send('swamp-wolf-fake-vote', {playerId: undefined}),
  })

/**
 * Possible from the second night on. A flood already set for today rules out another, and the open
 * request does the same from the moment of sending until that day is known, even if uses are left.
 */
export const flood = buttonAbility({
  when: allOf(canPerformNightAction, fromNight(2), not(isToday(KEY_SWAMP_WOLF_FLOOD_DAY)), not(isRequested(FLOOD))),
  uses: KEY_FLOOD_ABILITY_USES_LEFT,
  question: () => ({
    title: strings.role_swamp_wolf_flood_hint_title,
    msg: strings.role_swamp_wolf_flood_hint_msg,
    positiveBtnText: strings.role_swamp_wolf_flood_hint_title,
    image: 'swamp_wolf_flood',
    hintId: roleHintIds.SWAMP_WOLF_FLOOD_HINT,
  }),
  send: () => send('swamp-wolf-flood'),
  onSent: () => requested({id: FLOOD}),
})

/**
 * The day check keeps yesterday's list from showing in today's voting, as the list itself is not
 * emptied when the day changes.
 */
export const votesAreFaked = allOf(isToday(KEY_FAKE_VOTE_DAY), isVotingPhase)
/**
 * Looks only at the list and at whether the player lives, not at the day. Use it together with
 * votesAreFaked, as the views do.
 */
export const playerVoteIsFaked = matchingAll(listedIn(KEY_FAKE_VOTE_TARGETS), livingPlayer)
/**
 * Needs both a known target and a selected seat. The second part brings in the limits of
 * `ownFakedVote`: the voting phase of a running game, with oneself and the target alive.
 */
export const ownVoteIsFaked: Query<boolean> = state =>
  ownFakedVote.targetId(state) !== undefined && ownFakedVote.selectedIds(state).length > 0

export const rules = {ownVoteIsFaked}
export const events = {
  'swamp-wolf-state': setState,
  'swamp-wolf-fake-vote-targets': setFakeVoteTargets,
  'swamp-wolf-vote-faked': ownFakedVote.setState,
} satisfies RoleState['events']
