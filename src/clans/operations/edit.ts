/** Founding and editing a clan, and its badge. */
import {succeeds} from '~/base/answers'
import {clanApi} from '~/clans/api'
import {loadClanNews} from '~/clans/operations/membership'
import {attempt, changeOwnClan, failureOf, forClan, getOwnClan, type Attempt} from '~/clans/operations/ownClan'
import type {Clan} from '~/clans/records/clan'
import {clanToEditSet, ownedIconsSet, isInClan, KEY_OWNED_CLAN_ICONS} from '~/clans/state/clan'
import {loadInventory} from '~/inventory/operations/inventory'

export const setClanToEdit = (clan?: Clan) => clanToEditSet({clan})
export const cancelUpdateClan = () => setClanToEdit()

/** Resolves to the message of a failure. */
export const createClan = (clan: Clan) =>
  failureOf(async dispatch => {
    await dispatch(changeOwnClan(() => clanApi.createClan(clan.asClanNewOrUpdateRequest())))
    void dispatch(loadInventory())
    void dispatch(loadClanNews())
  })

/** Resolves to the message of a failure. */
export const updateClan = (clan: Clan) =>
  failureOf(async dispatch => {
    await dispatch(changeOwnClan(() => clanApi.updateClan(clan.asClanNewOrUpdateRequest())))
    dispatch(cancelUpdateClan())
  })

/** Once for each membership. */
export const getOwnClanIcons = (): Attempt => async (dispatch, getState) => {
  if (!isInClan(getState()) || KEY_OWNED_CLAN_ICONS(getState())) return true
  return succeeds(() => dispatch(forClan(clanApi.getOwnClanIcons(), icons => dispatch(ownedIconsSet({icons})))))
}

export const claimClanIcon = (icon: string) =>
  attempt(async dispatch => {
    await dispatch(forClan(clanApi.claimClanIcon({icon}), icons => dispatch(ownedIconsSet({icons}))))
    await dispatch(getOwnClan())
  })
