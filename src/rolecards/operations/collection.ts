/** Loading, equipping, marking and receiving cards. A failure rejects, unless the operation resolves to whether it worked. */
import {forAccount, inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {shareInFlight} from '~/base/loads'
import {hideModal, reportFailure, showError, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {type Dispatch, type Operation, type RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {questionAsked} from '~/dashboard/state'
import {hintIds} from '~/intros/ids'
import {setShowHint} from '~/intros/operations'
import {hintEnabled} from '~/intros/state'
import {setAutoPickAdvancedRole} from '~/inventory/operations/roleIcons'
import {roleCardApi} from '~/rolecards/api'
import {MODAL_ROLE_CARD_MIGRATION} from '~/rolecards/dialogIds'
import {abilityTable, type AbilityTable} from '~/rolecards/records/ability'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {GetOwnedRoleCardsResponse} from '~/rolecards/records/responses'
import {equippedRoleCards, ownRoleCards, ownRoleCardsById} from '~/rolecards/state/collection'
import * as keys from '~/rolecards/state/keys'
import {oldAutoEquipPreferences, storedEquipMultiple, storeRoleCards, loadStoredRoleCards} from '~/rolecards/storage'
import type {Role} from '~/roles/records/role'

/**
 * The table goes into the state as well as to the caller, so later calls of getRoleCardAbilities
 * find it there without a request.
 */
const loadAbilities = shareInFlight(async (dispatch: Dispatch) => {
  const roleCardAbilities = abilityTable(await roleCardApi.getRoleCardAbilities())
  dispatch(keys.abilitiesSet({roleCardAbilities}))
  return roleCardAbilities
})
/**
 * The API calls that return cards take this table as an argument, so the operations here await it
 * before they send anything.
 */
export const getRoleCardAbilities = (): Operation<Promise<AbilityTable>> => async (dispatch, getState) =>
  keys.KEY_ROLE_CARD_ABILITIES(getState()) ?? loadAbilities(dispatch)

/**
 * Requests the table even when one is in the state, for callers that have met an ability id which
 * the known table lacks.
 */
export const reloadRoleCardAbilities = (): Operation<Promise<AbilityTable>> => dispatch => loadAbilities(dispatch)

/** A device on which nothing was chosen yet allows several cards for the roles that have several equipped. */
const loadEquipMultipleFromStorage =
  (cards: keys.Cards): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // A choice already in the state wins, so loading the collection again does not put the stored
    // one over it.
    if (keys.KEY_EQUIP_MULTIPLE_CARDS_FOR_ROLE_OBJECT(getState())) return
    let equipMultiple = await forAccount(storedEquipMultiple.get())
    if (!equipMultiple) {
      const roleIds = cards.filter(card => card.equipped).map(card => card.baseRole.id)
      // Keeps an id from its second appearance on: for the equipped roles a, b, a only index 2
      // passes, since indexOf gives 0 there. A role with one equipped card gets no entry, and
      // repeats of a third card fall together in the object.
      const repeated = roleIds.filter((id, index) => roleIds.indexOf(id) < index)
      const found = Object.fromEntries(repeated.map(id => [id, true]))
      // The update keeps a choice that was stored in the meantime and writes the derived one only
      // where there is none.
      void storedEquipMultiple.update(old => old ?? found)
      equipMultiple = found
    }
    dispatch(keys.equipMultipleSet({equipMultiple}))
  }

/**
 * The one way by which a whole collection from the server reaches the state and the device, used
 * after loading and after a migration.
 */
const storeCollection =
  (answer: GetOwnedRoleCardsResponse): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const {cards = keys.NO_CARDS, cardMigrations: migrations, lastUpdateTime} = answer
    // Some servers change cards without a new time.
    const hasCards = cards !== keys.KEY_OWNED_ROLE_CARDS(getState())
    // Cards are compared by identity, so a fresh array counts as a change even if its contents are
    // equal. Writing is skipped only for the very same array with a known, unchanged time: the
    // same array with time 5 in both places is skipped, without a time it is written.
    if (hasCards || lastUpdateTime === undefined || lastUpdateTime !== keys.KEY_LAST_UPDATE_TIME(getState())) {
      void storeRoleCards(ownPlayerId(getState())!, answer)
      dispatch(keys.ownedCardsSet({ownedRoleCards: cards, lastUpdateTime}))
    }
    // Set outside the condition above, because the count can change while the cards stay the same.
    dispatch(keys.claimableCountSet({count: answer.freeWeeklyAdvancedRolesClaimableCount}))
    // An answer without this field leaves the known migrations alone, while an empty list replaces
    // them.
    if (migrations) dispatch(keys.migrationsSet({migrations}))

    const hint = hintIds.WEEKLY_FREE_ROLE_CARDS_HIND
    // Owning a weekly card makes the hint pointless, so it is switched off, and only if it is
    // still on.
    if (hintEnabled(hint)(getState()) && cards.some(card => card.weeklyFreeAdvancedRole))
      void dispatch(setShowHint(hint, false))
    // Uses the cards of this answer, because the default choice is derived from which of them are
    // equipped.
    await dispatch(loadEquipMultipleFromStorage(cards))
  }

/** At home it waits its turn, and during a game for home. */
const offerMigration = (): Operation => dispatch => {
  const modalId = MODAL_ROLE_CARD_MIGRATION
  if (NavigationService.isDashboardInForeground() || NavigationService.isGameInForeground())
    dispatch(questionAsked({question: {id: 'card-migration', modalId}}))
  else dispatch(showModal(modalId))
}

/**
 * Loads, mark changes and migrations share this one order. With separate ones, an older load could
 * put back marks that a later request has changed.
 */
const collectionAnswers = inOrder()
/**
 * Starts from the collection that is already known, so the server can be told its time. `onStored`
 * runs after the answer has reached the state.
 */
const loadCollection =
  (onStored?: (answer: GetOwnedRoleCardsResponse) => void): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const playerId = ownPlayerId(getState())
    // Without a player there is nothing to load, and the promise resolves instead of rejecting.
    if (!playerId) return
    const abilities = await dispatch(getRoleCardAbilities())
    // Read after the wait for the abilities, so that cards which arrived meanwhile are used and
    // the device is asked only if there are still none.
    const cards = keys.KEY_OWNED_ROLE_CARDS(getState())
    const previous = cards
      ? new GetOwnedRoleCardsResponse({cards, lastUpdateTime: keys.KEY_LAST_UPDATE_TIME(getState())})
      : await forAccount(loadStoredRoleCards(playerId, abilities))
    // The time is sent only together with the cards it belongs to. Without cards it is undefined,
    // even if a time is known.
    const lastUpdateTime = previous?.cards && previous.lastUpdateTime
    await collectionAnswers(
      roleCardApi.getOwnedRoleCards({lastUpdateTime, abilities, previous}),
      async answer => {
        await dispatch(storeCollection(answer))
        onStored?.(answer)
      },
      // What has overtaken it may have changed marks only.
      () => dispatch(loadCollection(onStored)),
    )
  }
/**
 * The offer is made here and not in loadCollection, so that the reload within migrateRoleCards
 * does not open the dialog again. An empty list of migrations offers nothing.
 */
export const getOwnedRoleCards = (): Operation<Promise<void>> => dispatch =>
  dispatch(loadCollection(({cardMigrations}) => void (cardMigrations?.length && dispatch(offerMigration()))))
/** For callers that go on either way. */
export const refreshRoleCards = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => dispatch(getOwnedRoleCards()))
/**
 * An empty collection counts as loaded and resolves to true without a request; only a missing one
 * is fetched.
 */
export const loadRoleCardsIfMissing = (): Operation<Promise<boolean>> => async (dispatch, getState) =>
  !!keys.KEY_OWNED_ROLE_CARDS(getState()) || dispatch(refreshRoleCards())

/** What the server has agreed to, until the collection has been loaded again. */
const equipLocally =
  (id: string, equipped: boolean, equipMultiple: boolean): Operation =>
  (dispatch, getState) => {
    const cards = keys.KEY_OWNED_ROLE_CARDS(getState())
    const baseRole = cards?.find(card => card.id === id)?.baseRole
    const ownedRoleCards = cards?.map(card => {
      // The card itself has to be handled first, as it also matches its own base role and would be
      // unequipped by the next line.
      if (card.id === id) return card.copy({equipped})
      // With A equipped and B of the same role being equipped, A is switched off, unless several
      // are allowed. Unequipping changes no other card. Base roles are compared by identity, so
      // cards of one role must share the same object.
      return equipped && !equipMultiple && card.baseRole === baseRole ? card.copy({equipped: false}) : card
    })
    dispatch(keys.ownedCardsSet({ownedRoleCards}))
  }

/**
 * Sends the change, applies it locally once it has worked, and then loads the collection to
 * replace the local guess.
 */
export const setRoleCardEquipped =
  (id: string, equip: boolean, equipMultiple = false, onDone?: () => unknown): Operation<Promise<unknown>> =>
  (dispatch, getState) =>
    dispatch(
      carryOut({
        id: `${equip ? 'equip' : 'unequip'} ${id}`,
        queue: 'equipped role cards',
        request: () => (equip ? roleCardApi.equipCard({id, equipMultiple}) : roleCardApi.unequipCard({id})),
        reload: refreshRoleCards(),
        // Judged by the reloaded collection. A card that is no longer there gives undefined, which
        // equals neither value, so it counts as not done.
        hasHappened: (_, now) => keys.KEY_OWNED_ROLE_CARDS(now)?.find(card => card.id === id)?.equipped === equip,
        onDone() {
          // Comes first, so that the details and `onDone` below see the new state without waiting
          // for the refresh.
          dispatch(equipLocally(id, equip, equipMultiple))
          void dispatch(refreshRoleCards())
          const card = ownRoleCardsById(getState()).get(id)
          // The open details hold a card object of their own, which the local change does not
          // touch, so they are given the new one. If the card is gone, they close.
          if (keys.KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD(getState())?.id === id)
            dispatch(card ? keys.showCardDetails(card) : keys.hideCardDetails())
          return onDone?.()
        },
      }),
    )

/** Switched off, the role keeps the rarest of its equipped cards. The choice is stored once that has worked. */
export const enableDisableEquipMultipleCardsForRole =
  (role: Role, enabled: boolean): Operation<Promise<unknown>> =>
  (dispatch, getState) => {
    const choose = () => {
      // Reads the state when it is called, possibly after a request, and replaces this role's
      // entry only.
      const equipMultiple = {...keys.KEY_EQUIP_MULTIPLE_CARDS_FOR_ROLE_OBJECT(getState()), [role.id]: enabled}
      dispatch(keys.equipMultipleSet({equipMultiple}))
      return storedEquipMultiple.set(equipMultiple)
    }
    const equipped = equippedRoleCards(getState()).filter(card => card.baseRole === role)
    // With fewer than two equipped cards nothing has to be unequipped, so the choice is stored
    // without asking the server.
    if (enabled || equipped.length < 2) return choose()
    // The highest rarity number comes first. Between equal ones the sort is stable, so the earlier
    // card stays equipped.
    const [rarest] = equipped.toSorted((a, b) => b.rarityNumber - a.rarityNumber)
    // The card is equipped already. Equipping it again with several not allowed is what takes off
    // the role's other cards.
    return dispatch(setRoleCardEquipped(rarest!.id, true, false, choose))
  }

export const getEquippedRoleCardsForPlayer =
  (playerId: string, force = false): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      // Cards that are known for this player are enough, unless `force` asks for them anew.
      if (!force && keys.KEY_EQUIPPED_ROLE_CARDS_FOR_PLAYERS(getState())[playerId]) return
      const abilities = await dispatch(getRoleCardAbilities())
      const equippedRoleCards = await roleCardApi.getEquippedRoleCardsForPlayer({playerId, abilities})
      dispatch(keys.equippedCardsOfPlayerSet({playerId, equippedRoleCards}))
    })

/** Shows at once. Marks that the server has not taken are gone again, since upgrades choose their cards by them. */
export const markCardsForDestruction =
  (toMark: keys.Cards, toUnmark: keys.Cards): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const idsToMark = toMark.map(card => card.id)
    const idsToUnmark = toUnmark.map(card => card.id)
    // Leads from each id to the mark it shall have. An id in both lists ends up unmarked, as later
    // entries of a Map replace earlier ones.
    const marks = new Map([...idsToMark.map(id => [id, true] as const), ...idsToUnmark.map(id => [id, false] as const)])
    // Used on the state and on the stored copy alike. Cards without an entry are passed on as the
    // same objects.
    const apply = (cards: keys.Cards) =>
      cards.map(card => (marks.has(card.id) ? card.withDestructionMark(marks.get(card.id)!) : card))
    const playerId = ownPlayerId(getState())
    if (!playerId) return false

    const change = carryOut({
      id: `marks ${[...marks]}`,
      queue: 'marks of role cards',
      // The answer itself is not needed. It goes through collectionAnswers so that a load sent
      // earlier counts as overtaken and is repeated, instead of bringing back the old marks.
      request: () => collectionAnswers(roleCardApi.markRoleCardsForDestruction({idsToMark, idsToUnmark}), () => {}),
      reload: refreshRoleCards(),
      // With a to be marked and b untouched, only a can fail the test, since b is compared with
      // its own mark. A listed card that has disappeared does not count against it, but an unknown
      // collection does.
      hasHappened: (_, now) =>
        !!keys
          .KEY_OWNED_ROLE_CARDS(now)
          ?.every(({id, destructionMark}) => (marks.get(id) ?? destructionMark) === destructionMark),
    })
    const isSaved = await dispatch(keys.ownedCards.change(apply, change))
    // The account may have changed during the wait. The stored copy and the error message concern
    // the earlier player only.
    if (ownPlayerId(getState()) !== playerId) return false
    if (isSaved) {
      const copy = await loadStoredRoleCards(playerId, keys.KEY_ROLE_CARD_ABILITIES(getState())!)
      // loadCollection starts from this copy when the state has no cards, so it needs the marks
      // too. Everything but the cards stays as stored, including the time.
      if (copy?.cards) await storeRoleCards(playerId, copy.copy({cards: apply(copy.cards)}))
    } else dispatch(reportFailure(showError(strings.role_card_marks_not_saved)))
    return isSaved
  }

/**
 * Looks at the base role and the first advanced role only. Two missing cards count as the same.
 */
const isSameRole = (a: OwnedRoleCard | undefined, b: OwnedRoleCard | undefined) =>
  a?.baseRole === b?.baseRole && a?.advancedRoles[0] === b?.advancedRoles[0]
/** `selection` leads from card ids to the ids of the chosen options. */
export const migrateRoleCards =
  (selection: Readonly<Record<string, string>>): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    const abilities = await dispatch(getRoleCardAbilities())
    const cardIds = Object.keys(selection)
    return dispatch(
      carryOut({
        id: 'card migration',
        // The answer is a whole collection, so it is stored like a loaded one. If it has been
        // overtaken, the collection is loaded instead.
        request: () =>
          collectionAnswers(
            roleCardApi.migrateRoleCards({selection, abilities}),
            answer => dispatch(storeCollection(answer)),
            () => dispatch(getOwnedRoleCards()),
          ),
        reload: loadCollection(),
        // Each selected card must have got another role or have disappeared. If one is unchanged,
        // the migration has not happened.
        hasHappened(before, now) {
          const [old, current] = [ownRoleCardsById(before), ownRoleCardsById(now)]
          return cardIds.every(id => !isSameRole(old.get(id), current.get(id)))
        },
        onDone() {
          // An answer may leave them out when none are open.
          const open = keys.KEY_AVAILABLE_CARD_MIGRATIONS(getState())
          // Takes out only the migrations that were just answered, so others stay open.
          dispatch(keys.migrationsSet({migrations: open?.filter(({cardId}) => !cardIds.includes(cardId))}))
          dispatch(hideModal(MODAL_ROLE_CARD_MIGRATION))
        },
      }),
    )
  }

/** The stored preferences stay until the server has all of them, so the next start tries again. */
export const migrateAutoPickAdvancedRoles = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    const preferences = await forAccount(oldAutoEquipPreferences.get())
    if (!preferences) return
    // A single rejection skips the removal below. Roles that had already gone through are then
    // sent again next time, with the same value.
    await Promise.all(Object.keys(preferences).map(roleId => dispatch(setAutoPickAdvancedRole(roleId, true))))
    await oldAutoEquipPreferences.remove()
  })

/** Nothing while the earlier collection is not known. */
function receivedCards(before: RootState, now: RootState) {
  // With a and b known before and a, b and c owned now, c has been received. Without the earlier
  // collection every card would look new, hence the empty result.
  const known = keys.KEY_OWNED_ROLE_CARDS(before)
  return known ? ownRoleCards(now).filter(({id}) => !known.some(card => card.id === id)) : keys.NO_CARDS
}
/** `onReceived` is given the new cards. */
const claim =
  (
    id: string,
    request: (args: {abilities: AbilityTable}) => Promise<OwnedRoleCard[]>,
    onReceived?: (cards: keys.Cards) => void,
  ): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    const abilities = await dispatch(getRoleCardAbilities())
    // Taken right before the request, so that cards which arrived while the abilities loaded are
    // not mistaken for claimed ones.
    const before = getState()
    return dispatch(
      carryOut<keys.Cards>({
        id,
        request: () => request({abilities}),
        reload: refreshRoleCards(),
        hasHappened: (earlier, now) => receivedCards(earlier, now).length > 0,
        onDone(cards) {
          // If no cards are handed over, they are found by comparing the collections. The callback
          // runs before the refresh, so the cards it gets may not be in the state yet.
          onReceived?.(cards ?? receivedCards(before, getState()))
          return dispatch(refreshRoleCards())
        },
      }),
    )
  }

export const claimWeeklyFreeAdvancedRoles = (onReceived?: (cards: keys.Cards) => void) =>
  claim('weekly cards', roleCardApi.claimWeeklyFreeAdvancedRoles, onReceived)
export const claimOldPlayerBonus =
  (onReceived?: (cards: keys.Cards) => void): Operation<Promise<unknown>> =>
  dispatch =>
    dispatch(
      claim("veterans' cards", roleCardApi.claimOldPlayerBonus, cards => {
        onReceived?.(cards)
        // Not awaited, and a failure only gives false, so the claim counts as done even if the
        // player could not be loaded.
        void succeeds(() => dispatch(getAndSetPlayer(true)))
      }),
    )
