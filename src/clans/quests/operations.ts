/** The questions and checks that stand between a press and the clan's treasury. */
import {clockText} from '~/base/durations'
import {type Alert, rememberFront, showAlert, showError, showModal, showOnFailure} from '~/base/modals'
import type {Operation, Query, RootState} from '~/base/store'
import {numberText, paragraphs, sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {MODAL_CLAN_QUEST_MEMBER} from '~/clans/dialogIds'
import {leaderSetParticipateInClanQuestsForAll} from '~/clans/operations/members'
import type {Attempt} from '~/clans/operations/ownClan'
import {
  claimClanQuest,
  claimClanQuestTime,
  getActiveQuest,
  getAvailableQuests,
  loadQuests,
  setNewQuestReward,
  shuffleQuests,
  skipClanQuestWaitingTime,
} from '~/clans/operations/quests'
import {refundPercent, SHUFFLE_ENTRY, type ClanQuest} from '~/clans/records/quests'
import {KEY_ACTIVE_CLAN_QUEST} from '~/clans/state/activeQuest'
import {mayInClan, KEY_OWN_CLAN} from '~/clans/state/clan'
import {KEY_AVAILABLE_CLAN_QUESTS, hasRunningClanQuest} from '~/clans/state/quests'

/** Runs a change that the player has confirmed, while the view that asked is busy. */
export type Run = (change: Attempt) => Promise<unknown>

/**
 * What a payment has to know. The shuffle and skip costs also carry isFree, which their questions
 * read and askToPay ignores.
 */
interface Cost {
  readonly currency: 'gold' | 'gems'
  readonly price: number
}

/**
 * Counts as 0 while the own clan is not loaded, so that any price above 0 is then refused.
 */
const balance =
  (currency: Cost['currency']): Query<number> =>
  state =>
    KEY_OWN_CLAN(state)?.clan[currency] ?? 0
const balanceText =
  (currency: Cost['currency']): Query<string> =>
  state =>
    strings.formatString(strings[`clans_clan_${currency}`], balance(currency)(state))

/** Says so when the treasury cannot pay. */
const checkTreasury =
  ({currency, price}: Cost): Operation<boolean> =>
  (dispatch, getState) => {
    // A price equal to the balance passes: 500 gold pays for a quest of 500 and leaves 0, and a
    // price of 0 passes an empty treasury.
    if (price <= balance(currency)(getState())) return true
    const priceText =
      currency === 'gems' ? strings.inventory_not_enough_gems : strings.inventory_not_enough_gold_message2
    // Names the price next to what the treasury holds, so that the player sees how much is
    // missing.
    const figures = sentences(strings.formatString(priceText, price), balanceText(currency)(getState()))
    dispatch(showAlert({msg: paragraphs(strings[`clan_claim_quest_not_enough_${currency}`], figures)}))
    return false
  }

/**
 * What differs between the four paid actions; askToPay does the rest in the same way for each.
 */
interface Payment {
  /**
   * A query and not a fixed value, because it is read twice: when the question is shown, and again
   * after the prices are reloaded. Undefined means that the state cannot give a price.
   */
  readonly cost: Query<Cost | undefined>
  /**
   * Dispatched last, after the reload, the price comparison and the treasury check have let it
   * through.
   */
  readonly change: Attempt
  /**
   * Receives the whole checked payment, so the asking view is busy during the reload too, not just
   * during the change itself.
   */
  readonly run: Run
  /** Asks the same question with the present price. */
  readonly askAgain: () => Operation<unknown>
}

/** Prices rise with the members who take part, and the app is not always told of them: the price is loaded again before it is paid. */
const askToPay =
  (question: Alert, {cost, change, run, askAgain}: Payment): Operation =>
  (dispatch, getState) => {
    // Fixed at the moment of the question. The closure below compares against this figure, since
    // it is the one the player agreed to.
    const confirmed = cost(getState())
    // Resolves to false when the reload fails, the price no longer holds or the treasury cannot
    // pay. In these cases the change is not sent.
    const payIfUnchanged: Attempt = async () => {
      // Has to be taken before the first await: the player can open or close dialogs while the
      // prices load, and the later check needs to know what was in front at the press.
      const isStillInFront = dispatch(rememberFront)
      if (!(await dispatch(showOnFailure(loadQuests, showError(strings.friends_action_failed))))) return false
      const current = cost(getState())
      // A fall in price needs no new consent. Confirmed at 500 and now 450, it goes on and pays;
      // at 550, or in the other currency, nothing is paid. A cost that is missing on either side
      // counts as changed.
      if (!confirmed || !current || current.price > confirmed.price || current.currency !== confirmed.currency) {
        // Over another quest's dialog it would be taken for that one's price.
        if (isStillInFront()) await dispatch(askAgain())
        // The new question, if there was one, starts its own payment with the new price, so this
        // one ends here.
        return false
      }
      // checkTreasury shows its own alert when it refuses, and its false then becomes the result
      // without the change being dispatched.
      return dispatch(checkTreasury(current)) && dispatch(change)
    }
    dispatch(
      showAlert({...question, negativeBtnText: strings.common_cancel, handlePositive: () => run(payIfUnchanged)}),
    )
  }

/** The offer holds all prices. Without it, a press only asks for it again. */
const loadPrices = () => showOnFailure(getAvailableQuests(), showError(strings.friends_action_failed))

/**
 * Undefined until both the clan and the offer are loaded. The count is compared with undefined
 * because 0 participants is a valid count, which a plain truth test would drop.
 */
const shuffleCost = (state: RootState) => {
  const members = KEY_OWN_CLAN(state)?.clanQuestParticipationMemberCount
  return members === undefined ? undefined : KEY_AVAILABLE_CLAN_QUESTS(state)?.shuffleCost(members)
}
/**
 * Priced by the participants of the running quest, while a shuffle is priced by those in the clan
 * who take part now.
 */
const skipCost = (state: RootState) => {
  const active = KEY_ACTIVE_CLAN_QUEST(state)
  return active && KEY_AVAILABLE_CLAN_QUESTS(state)?.skipCost(active.participantsCount)
}
/**
 * The offer gives a bare gold price here, so it is wrapped into a Cost. Comparing with undefined
 * keeps a price of 0 a valid cost.
 */
const claimTimeCost: Query<Cost | undefined> = state => {
  const active = KEY_ACTIVE_CLAN_QUEST(state)
  const price = active && KEY_AVAILABLE_CLAN_QUESTS(state)?.goldPriceSkipQuestWait(active.participantsCount)
  return price === undefined ? undefined : {currency: 'gold', price}
}

/**
 * Does nothing while the offer or the member count is missing, unlike the skip and claim time
 * questions, which then load the prices.
 */
export const askToShuffle =
  (run: Run): Operation =>
  (dispatch, getState) => {
    const offer = KEY_AVAILABLE_CLAN_QUESTS(getState())
    const cost = shuffleCost(getState())
    if (!offer || !cost) return
    // The shuffle can be voted for like a quest and has its own entry in the list. It is left out
    // of the count: four quests and that entry are written as 4.
    const count = offer.quests.filter(({id}) => id !== SHUFFLE_ENTRY.id).length
    const {currency, price, isFree} = cost
    const paidText = currency === 'gems' ? strings.clan_quests_shuffle_gems_info : strings.clan_quests_shuffle_info
    const question = isFree
      ? strings.formatString(strings.clan_quests_shuffle_gems_info_free, count)
      : strings.formatString(paidText, price, count)
    // The treasury's balance is added just when the shuffle costs something.
    const alert = {
      title: strings.clan_quests_shuffle,
      msg: paragraphs(
        question,
        strings.clan_quests_shuffle_info_weekly_shuffle,
        !isFree && balanceText(currency)(getState()),
      ),
      positiveBtnText: isFree ? strings.common_shuffle_free : strings.clan_quests_swap,
    }
    dispatch(
      askToPay(alert, {
        cost: shuffleCost,
        change: shuffleQuests(),
        run,
        // Builds the question from the start, so its text, currency and free or paid form follow
        // the reloaded state.
        askAgain: () => askToShuffle(run),
      }),
    )
  }

/**
 * The free skip and the paid one take the same path through askToPay. If the free one has been
 * used up since the question, the price has risen above the confirmed one and the player is asked
 * again.
 */
export const askToSkipWait =
  (run: Run): Operation<unknown> =>
  (dispatch, getState) => {
    const active = KEY_ACTIVE_CLAN_QUEST(getState())
    const cost = skipCost(getState())
    if (!active || !cost) return dispatch(loadPrices())
    // Worked out once for the text. The figure in the open alert does not count down.
    const wait = clockText(Date.parse(active.tierEndTime ?? '') - Date.now())
    const {currency, price, isFree} = cost
    const paidText = currency === 'gems' ? strings.clan_quest_skip_gems_info : strings.clan_quest_skip_info
    const alert = {
      title: strings.common_skip_waiting,
      msg: isFree
        ? strings.formatString(strings.clan_quest_skip_gems_info_free, wait)
        : paragraphs(strings.formatString(paidText, price, wait), balanceText(currency)(getState())),
      positiveBtnText: isFree ? strings.common_skip_waiting_free : strings.common_skip_waiting,
    }
    return dispatch(
      askToPay(alert, {
        cost: skipCost,
        change: skipClanQuestWaitingTime(),
        run,
        askAgain: () => askToSkipWait(run),
      }),
    )
  }

/**
 * Names the gold price and the hours that it buys. The price depends on the participants of the
 * running quest.
 */
export const askToClaimTime =
  (run: Run): Operation<unknown> =>
  (dispatch, getState) => {
    const active = KEY_ACTIVE_CLAN_QUEST(getState())
    const cost = claimTimeCost(getState())
    if (!active || !cost) return dispatch(loadPrices())
    const alert = {
      title: strings.common_claim_time,
      msg: strings.formatString(strings.common_claim_time_info, cost.price, active.quest.hoursPerReward),
      positiveBtnText: strings.common_claim_time,
    }
    return dispatch(
      askToPay(alert, {
        cost: claimTimeCost,
        change: claimClanQuestTime(),
        run,
        askAgain: () => askToClaimTime(run),
      }),
    )
  }

/**
 * Nothing is paid here, so the price is not reloaded and the caller's cancel runs straight from
 * the alert.
 */
export const askToCancelQuest =
  (cancel: () => unknown): Operation =>
  (dispatch, getState) => {
    const active = KEY_ACTIVE_CLAN_QUEST(getState())
    if (!active) return
    // The share falls with each stage reached: of six stages, 0 reached gives 75 percent, 3 give
    // 37 and 6 give 0.
    const percent = refundPercent(active.tier, active.quest.rewards.length)
    dispatch(
      showAlert({
        title: strings.clan_cancel_quest,
        msg: strings.formatString(strings.clan_cancel_quest_info, percent),
        negativeBtnText: strings.common_no,
        positiveBtnText: strings.common_yes,
        handlePositive: cancel,
      }),
    )
  }

export const askToSetParticipationForAll =
  (participate: boolean): Operation =>
  dispatch => {
    const title = participate ? strings.quest_enable_all : strings.quest_disable_all
    dispatch(
      showAlert({
        title,
        msg: participate ? strings.quest_enable_all_msg : strings.quest_disable_all_msg,
        negativeBtnText: strings.common_cancel,
        positiveBtnText: title,
        // Free of charge, so it is dispatched at once without the detour through askToPay.
        handlePositive: () => dispatch(leaderSetParticipateInClanQuestsForAll(participate)),
      }),
    )
  }

/** For those who take part at the moment; 0 when the quest is not sold in that currency. */
export const questPrice =
  (quest: ClanQuest, currency: Cost['currency']): Query<number> =>
  state => {
    const offer = KEY_AVAILABLE_CLAN_QUESTS(state)
    const members = KEY_OWN_CLAN(state)?.clanQuestParticipationMemberCount ?? 0
    // The last fallback also covers an offer that is not loaded yet. A question confirmed at 0 is
    // asked again once the reload brings a higher price.
    return (currency === 'gems' ? offer?.gemPrice(quest, members) : offer?.goldPrice(quest, members)) ?? 0
  }

/** Leads on to the list of participants, or says what stands in the way. */
export const beginClaim =
  (quest: ClanQuest, currency: Cost['currency']): Operation<unknown> =>
  (dispatch, getState) => {
    // Each refusal ends beginClaim, so the player is told one reason at a time: first the missing
    // right, then the running quest, then the treasury.
    const refuse = (msg: string) => dispatch(showAlert({title: strings.clan_claim_quest, msg}))
    if (!mayInClan('manageQuests')(getState())) return refuse(strings.clan_only_leader_can_claim_quest)
    if (hasRunningClanQuest(getState())) return refuse(strings.clan_quest_quest_active)
    // No refuse here, because checkTreasury has already shown its alert.
    if (!dispatch(checkTreasury({currency, price: questPrice(quest, currency)(getState())}))) return undefined
    // Nothing is bought yet. The dialog gets the quest's id and the currency, and the payment
    // itself goes through askToClaim.
    return dispatch(showModal(MODAL_CLAN_QUEST_MEMBER, {questId: quest.id, purchaseWithGems: currency === 'gems'}))
  }

/**
 * Asks for the final yes. The button that confirms bears the price itself instead of a word.
 */
export const askToClaim =
  (quest: ClanQuest, currency: Cost['currency'], run: Run, onDone: (isAwaited: boolean) => unknown): Operation =>
  (dispatch, getState) => {
    const price = questPrice(quest, currency)(getState())
    const treasury = balance(currency)(getState())
    const alert = {
      title: strings.clan_claim_quest,
      msg: strings.formatString(strings[`clan_claim_quest_${currency}`], price, treasury),
      positiveBtnText: numberText(price),
      currency,
    }
    dispatch(
      askToPay(alert, {
        // Gives a cost in any state and keeps the chosen currency, so a rise in price is what
        // leads to a second question here.
        cost: state => ({currency, price: questPrice(quest, currency)(state)}),
        change: claimClanQuest(quest.id, currency === 'gems', onDone),
        run,
        askAgain: () => askToClaim(quest, currency, run, onDone),
      }),
    )
  }

/** After a game that has finished a stage. */
export const showClanQuestReward = (): Operation<Promise<void>> => async (dispatch, getState) => {
  // Stops when the quest could not be loaded, since the state would then not show the stage that
  // was just finished.
  if (!(await dispatch(getActiveQuest()))) return
  const reward = KEY_ACTIVE_CLAN_QUEST(getState())?.getLastClaimedReward()
  // The state is read after the load above. A quest without a claimed reward shows nothing.
  if (reward) dispatch(setNewQuestReward(reward))
}
