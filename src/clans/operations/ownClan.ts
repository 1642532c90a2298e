/** Keeping the own clan current, and the two ways in which the other operations reach the server. */
import {inOrder, succeeds} from '~/base/answers'
import {carryOut, UnknownOutcomeError} from '~/base/carryOut'
import {AccountLeftError} from '~/base/errors'
import {ServerError} from '~/base/http/requests'
import {Logger} from '~/base/logger'
import {type Alert, KEY_OPEN_DIALOGS, hideModal, isDialogOpen, showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_CLAN_CHAT,
  SCREEN_CLAN_MEMBER_DETAILS,
  SCREEN_CLAN_SEARCH_PLAYER,
  SCREEN_CLANS,
  SCREEN_HOME,
} from '~/base/screenIds'
import type {Operation, RootState} from '~/base/store'
import {paragraphs} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {clanApi} from '~/clans/api'
import * as dialogIds from '~/clans/dialogIds'
import type {ClanWithDetails} from '~/clans/records/clan'
import {clanLogSet, ownClanSet, KEY_OWN_CLAN, ownClanId, isInClan} from '~/clans/state/clan'
import {ledgerPageSet} from '~/clans/state/treasury'
import {getAndSetPlayer} from '~/core/operations/player'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {questionAsked} from '~/dashboard/state'
import {closeDrawerChat} from '~/friends/operations/drawer'
import {isClanChatInDrawer} from '~/friends/state/drawer'

/** Resolves to whether it worked. */
export type Attempt = Operation<Promise<boolean>>

const CLAN_SCREENS = [SCREEN_CLANS, SCREEN_CLAN_CHAT, SCREEN_CLAN_MEMBER_DETAILS, SCREEN_CLAN_SEARCH_PLAYER]
const isClanDialog = (id: string) => Object.values<string>(dialogIds).includes(id)

const isOnClanScreen = () => CLAN_SCREENS.some(id => NavigationService.isScreenInForeground(id))
/** Home, unless a game or its lobby lies below: that goes on. */
function leaveClanScreens() {
  if (!NavigationService.isPlaying()) return void NavigationService.reset(SCREEN_HOME)
  while (isOnClanScreen()) NavigationService.back()
}

/** Closes what shows the own clan. Gives whether the player was looking at any of it. */
export const closeClanViews = (): Operation<boolean> => (dispatch, getState) => {
  const state = getState()
  const wasOnClanScreen = isOnClanScreen()
  const dialogs = KEY_OPEN_DIALOGS(state).filter(({modalId}) => isClanDialog(modalId))
  const isInDrawer = isClanChatInDrawer(state)
  for (const dialog of dialogs) dispatch(hideModal(dialog))
  if (isInDrawer) dispatch(closeDrawerChat())
  if (wasOnClanScreen) leaveClanScreens()
  return wasOnClanScreen || dialogs.length > 0 || isInDrawer
}

/**
 * For a player who was removed, or whose clan was deleted. Whoever is not looking at it then is told only what the
 * clan's message says, at home.
 */
const leaveClanViews =
  (clanName: string, reason?: string): Operation =>
  dispatch => {
    if (!dispatch(closeClanViews())) {
      const question = {id: 'clan-left', title: clanName, msg: reason, positiveBtnText: strings.common_ok}
      if (reason) dispatch(questionAsked({question}))
      return
    }
    dispatch(
      showAlert({
        title: strings.common_clan,
        msg: paragraphs(strings.formatString(strings.clan_no_longer_member, clanName), reason),
      }),
    )
  }

const ownClans = inOrder()

/** Stores the own clan that a request resolves to, unless a newer one has arrived. Failures reach the caller. */
export const storeOwnClan =
  (
    request: Promise<ClanWithDetails | undefined>,
    {isLeaving = false, isChange = false, message}: {isLeaving?: boolean; isChange?: boolean; message?: string} = {},
  ): Operation<Promise<unknown>> =>
  (dispatch, getState) =>
    ownClans(
      request,
      clan => {
        const before = KEY_OWN_CLAN(getState())?.clan
        if (before && !clan && !isLeaving) dispatch(leaveClanViews(before.name, message))
        dispatch(ownClanSet({clan}))
        // The clan's tag is part of the own name.
        if ((clan?.clan.tag ?? '') !== (KEY_PLAYER(getState())?.clanTag ?? ''))
          void succeeds(() => dispatch(getAndSetPlayer(true)))
      },
      () => isChange && dispatch(getOwnClan()),
    )

/** `message` is what the clan has just sent: it says why somebody is no longer a member. */
export const getOwnClan =
  (message?: string): Attempt =>
  (dispatch, getState) =>
    succeeds(async () => {
      await dispatch(storeOwnClan(clanApi.getOwnClan(), {message}))
      if (!isDialogOpen(dialogIds.MODAL_CLAN_GOLD_TRANSACTIONS)(getState()))
        dispatch(ledgerPageSet({transactions: [], page: 0}))
    })

/** Drops the cached log, so that it is loaded afresh. */
export const clearClanLogEntries = () => clanLogSet({})

/** As `inOrder`, but stores every response. */
async function asTheyCome<R>(request: Promise<R>, store: (answer: R) => unknown) {
  const answer = await request
  await store(answer)
  return answer
}

/**
 * Hands over the answer unless the player has changed clans meanwhile. Failures reach the caller. With an `order`, a
 * change also takes what loads the truth, for when a load that may be older than the change was answered before it.
 */
export const forClan =
  <R>(
    request: Promise<R>,
    store: (answer: R) => unknown,
    order: ReturnType<typeof inOrder> = asTheyCome,
    onOvertaken?: Operation<unknown>,
  ): Operation<Promise<R>> =>
  async (dispatch, getState) => {
    const clanId = ownClanId(getState())
    try {
      return await order(
        request,
        answer => (clanId === ownClanId(getState()) ? store(answer) : undefined),
        onOvertaken && (() => dispatch(onOvertaken)),
      )
    } catch (error) {
      await dispatch(checkMembership(error))
      throw error
    }
  }

/** A refusal may mean that the player has lost a rank or the clan. */
const checkMembership =
  (error: unknown): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    if (error instanceof ServerError && error.code === 403 && isInClan(getState())) await dispatch(getOwnClan())
  }

/** The server's own words for a refusal. */
const failureText = (error: unknown) =>
  error instanceof ServerError && error.isRefusal ? error.message : strings.friends_action_failed

/** Runs a change, and tells the player when it fails. `explain` words the refusals that have texts of their own. */
export const attempt =
  (
    change: Operation<Promise<unknown>>,
    explain?: (error: ServerError, state: RootState) => Alert | undefined,
  ): Attempt =>
  async (dispatch, getState) => {
    const hadClan = isInClan(getState())
    try {
      await dispatch(change)
      return true
    } catch (error) {
      Logger.logFailure(error)
      const wasToldOfRemoval = hadClan && !isInClan(getState())
      if (error instanceof AccountLeftError || error instanceof UnknownOutcomeError || wasToldOfRemoval) return false
      const explanation = error instanceof ServerError ? explain?.(error, getState()) : undefined
      const usual = {title: strings.common_error, msg: failureText(error)}
      dispatch(showAlert({...(explanation ?? usual), explainsFailure: true}))
      return false
    }
  }

/** What leaders change in a clan, apart from its treasury. */
function managedPart(state: RootState) {
  const own = KEY_OWN_CLAN(state)
  const entries = own?.members.map(member =>
    [member.playerId, member.status, member.coLeader, member.participateInClanQuests, member.flair].join(),
  )
  return JSON.stringify([own?.clan.leaderId, own?.clan.asClanNewOrUpdateRequest(), entries?.sort()])
}

/** A change that the server answers with the own clan, and notes in its log. Failures reach the caller. */
export const changeOwnClan =
  (id: string, request: () => Promise<ClanWithDetails>, onDone?: Operation<unknown>): Operation<Promise<void>> =>
  async dispatch => {
    try {
      await dispatch(
        carryOut({
          id: `own clan: ${id}`,
          queue: 'own clan',
          request: () => dispatch(storeOwnClan(request(), {isChange: true})),
          reload: getOwnClan(),
          hasHappened: (before, now) => managedPart(before) !== managedPart(now),
          onDone() {
            dispatch(clearClanLogEntries())
            if (onDone) dispatch(onDone)
          },
        }),
      )
    } catch (error) {
      await dispatch(checkMembership(error))
      throw error
    }
  }

/** Resolves to the message of a failure, for a form to show. It is empty when an alert has said that nobody knows yet. */
export const failureOf =
  (change: Operation<Promise<unknown>>): Operation<Promise<string | undefined>> =>
  async dispatch => {
    try {
      await dispatch(change)
      return undefined
    } catch (error) {
      Logger.logFailure(error)
      return error instanceof UnknownOutcomeError ? '' : failureText(error)
    }
  }
