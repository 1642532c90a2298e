/** Founding and editing a clan, and its badge. */
import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import type {Operation} from '~/base/store'
import {clanApi} from '~/clans/api'
import {loadClanNews} from '~/clans/operations/membership'
import {attempt, changeOwnClan, failureOf, forClan, getOwnClan, type Attempt} from '~/clans/operations/ownClan'
import type {Clan} from '~/clans/records/clan'
import {clanToEditSet, ownedIconsSet, isInClan, KEY_CLAN_TO_EDIT, KEY_OWNED_CLAN_ICONS} from '~/clans/state/clan'
import {loadInventory} from '~/inventory/operations/inventory'

/**
 * Called without an argument it stores undefined, which is how cancelUpdateClan ends the editing.
 */
export const setClanToEdit = (clan?: Clan) => clanToEditSet({clan})
export const cancelUpdateClan = () => setClanToEdit()

/** Resolves to the message of a failure. */
export const createClan = (clan: Clan) =>
  failureOf(
    changeOwnClan(
      'found',
      () => clanApi.createClan(clan.asClanNewOrUpdateRequest()),
      dispatch => {
        // Neither load is awaited, so the form learns that the clan exists without waiting for
        // them.
        void dispatch(loadInventory())
        void dispatch(loadClanNews())
      },
    ),
  )

/** Resolves to the message of a failure. */
export const updateClan = (clan: Clan) => {
  // Built once, so the id, which holds the whole request as JSON, and the body that is sent agree.
  // Two different edits thus get two different ids.
  const wanted = clan.asClanNewOrUpdateRequest()
  return failureOf(
    changeOwnClan(
      `edit ${JSON.stringify(wanted)}`,
      () => clanApi.updateClan(wanted),
      (dispatch, getState) => {
        // The player may have written on, or opened the form again.
        if (KEY_CLAN_TO_EDIT(getState()) === clan) dispatch(cancelUpdateClan())
      },
    ),
  )
}

/**
 * Shared by loads and claims, since both are answered with the whole list: an older answer must
 * not replace a newer one.
 */
const ownedIcons = inOrder()
/**
 * Takes a function, not a promise: the request starts when the operation is dispatched, not when
 * claimClanIcon puts its options together.
 */
const storeIcons =
  (request: () => Promise<readonly string[]>, onOvertaken?: Operation<unknown>): Operation<Promise<unknown>> =>
  dispatch =>
    dispatch(forClan(request(), icons => dispatch(ownedIconsSet({icons})), ownedIcons, onOvertaken))
const loadIcons = (): Attempt => dispatch => succeeds(() => dispatch(storeIcons(clanApi.getOwnClanIcons)))

/** Once for each membership. */
export const getOwnClanIcons = (): Attempt => async (dispatch, getState) =>
  !isInClan(getState()) || !!KEY_OWNED_CLAN_ICONS(getState()) || dispatch(loadIcons())

export const claimClanIcon = (icon: string) =>
  attempt(dispatch =>
    dispatch(
      carryOut({
        id: `clan icon ${icon}`,
        request: storeIcons(() => clanApi.claimClanIcon({icon}), loadIcons()),
        reload: loadIcons(),
        // After a reload, the list itself tells whether the claim arrived: with icons a and b
        // stored, a claim of b has happened. A list that is not loaded counts as no.
        hasHappened: (_, now) => !!KEY_OWNED_CLAN_ICONS(now)?.includes(icon),
        onDone: () => dispatch(getOwnClan()),
      }),
    ),
  )
