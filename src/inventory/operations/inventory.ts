/** What the player owns. Every answer of the server goes through `setInventory`, which also keeps it on the device. */
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Dispatch, Operation, Query} from '~/base/store'
import {config} from '~/base/config'
import {MINUTE} from '~/base/durations'
import {isFresh} from '~/base/loads'
import {inOrder, succeeds} from '~/base/answers'
import {carryOut, type Change} from '~/base/carryOut'
import {ConnectionError} from '~/base/errors'
import {showError, showOnFailure} from '~/base/modals'
import {inTurn, sendUntilAnswered} from '~/base/resend'
import {strings} from '~/base/texts/strings'
import type {Emoji} from '~/core/records/emoji'
import {inventoryApi, type EasterEgg} from '~/inventory/api'
import {KEY_RECEIVED_ITEM_IDS, setReceivedItemIds} from '~/inventory/state/dressing'
import {
  emojiFavouritesSet,
  inventoryOutdated,
  inventorySet,
  KEY_INVENTORY,
  KEY_INVENTORY_IS_CURRENT,
  optimisticFavourites,
  optimisticInventory,
  ownedAvatarItemIds,
  storedInventoryShown,
  ownedGold,
} from '~/inventory/state/inventory'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {Inventory} from '~/inventory/records/inventory'
import {storeInventory, loadStoredInventory} from '~/inventory/storage'
import {setNewBattlePassReward} from '~/shop/battlePass/state'
import {BattlePassReward} from '~/shop/records/battlePass'
import {SOUNDS} from '~assets/out/sounds'

const inventories = inOrder()

const setInventory =
  (inventory: Inventory): Operation =>
  (dispatch, getState) => {
    dispatch(inventorySet({inventory}))
    const id = ownPlayerId(getState())
    if (id) void storeInventory(id, inventory)
  }

const storeWith = (dispatch: Dispatch) => (inventory: Inventory | undefined) => {
  if (inventory) dispatch(setInventory(inventory))
}

/** Stores the inventory that the server answers a change with; fails with the request. An empty answer changes nothing. */
export const receiveInventory =
  (answer: Promise<Inventory | undefined>): Operation<Promise<Inventory | undefined>> =>
  dispatch =>
    inventories(answer, storeWith(dispatch), () => dispatch(loadInventory()))

let loadedAt: number | undefined
const reload =
  (previous?: Inventory): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(async () => {
      await inventories(
        inventoryApi.getInventory({previous}),
        loaded => {
          dispatch(setInventory(loaded))
          const favourites = loaded.ownedEmojis.filter(({favorite}) => favorite).map(({emojiId}) => emojiId)
          dispatch(emojiFavouritesSet({favourites}))
        },
        // What has overtaken it may have brought a part only, such as the role icons.
        async () => {
          if (!(await dispatch(reload(previous)))) throw new ConnectionError('The inventory has not been loaded again')
        },
      )
      loadedAt = Date.now()
    })
/** When it fails, home loads again. Until the first load works, the inventory of the last visit is shown. */
export const loadInventory = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  const id = ownPlayerId(getState())
  const stored = id ? await loadStoredInventory(id) : undefined
  const isLoaded = await dispatch(reload(stored))
  if (isLoaded || ownPlayerId(getState()) !== id) return isLoaded
  if (KEY_INVENTORY(getState())) dispatch(inventoryOutdated())
  else if (stored) dispatch(storedInventoryShown({inventory: stored}))
  return false
}

/** Unless the last load or change has brought it. */
export const ensureInventory = (): Operation<Promise<boolean>> => async (dispatch, getState) =>
  KEY_INVENTORY_IS_CURRENT(getState()) || dispatch(loadInventory())

/** A game that the player has left brings its rewards later, without a word. */
export const refreshInventory = (): Operation<Promise<boolean>> => async (dispatch, getState) =>
  !KEY_INVENTORY_IS_CURRENT(getState()) || isFresh(loadedAt, MINUTE) || dispatch(loadInventory())

interface RewardClaim<R> extends Omit<Change<R>, 'onDone'> {
  /** The inventory is loaded at the same time. */
  readonly onDone?: (answer: R | undefined) => Operation<unknown>
}
/** Claims what is given once. The reward's own state tells whether it worked, which the promise resolves to. */
export const claimReward =
  <R>({onDone, ...change}: RewardClaim<R>): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(() =>
      dispatch(
        carryOut({
          ...change,
          onDone(answer) {
            if (!(answer instanceof Inventory)) void dispatch(loadInventory())
            return onDone && dispatch(onDone(answer))
          },
        }),
      ),
    )

/** The answer does not say what the egg held, so the inventory is fetched again. Fails with the request. */
export const claimEasterEgg =
  (egg: EasterEgg): Operation<Promise<void>> =>
  async dispatch => {
    const claim = carryOut({
      id: `easter egg ${egg}`,
      request: () => inventoryApi.claimEasterEgg({egg}),
      reload: loadInventory(),
      hasHappened: hasRisen(ownedGold),
      onDone: () => dispatch(loadInventory()),
      isSilent: true,
    })
    await dispatch(claim)
  }

type Truth = Change<unknown>['hasHappened']
/** For a change that shows in a number. */
export const hasRisen =
  (amount: Query<number>): Truth =>
  (before, now) =>
    amount(now) > amount(before)

/** Sends a change once, and resolves to whether it was made. `previous` spares the server what the app knows. */
export const changeInventory =
  (
    id: string,
    request: (previous: Inventory | undefined) => Promise<Inventory | undefined>,
    hasHappened: Truth,
    onDone?: Change<unknown>['onDone'],
  ): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(() =>
      dispatch(
        carryOut({
          id,
          request: () => dispatch(receiveInventory(request(KEY_INVENTORY(getState())))),
          reload: loadInventory(),
          hasHappened,
          onDone,
        }),
      ),
    )

let taps = 0
/**
 * For what is switched with an optimistic change, and may be switched back before that is answered: on, off and on again
 * are three changes, and none is sent before the last one is known.
 */
export const tapOn = (queue: string) => ({id: `${queue}, tap ${++taps}`, queue})

const isEquipped =
  (talismanId: string): Query<boolean> =>
  state =>
    !!KEY_INVENTORY(state)?.ownedTalismans.find(held => held.talismanId === talismanId)?.equipped
const equip =
  (equipped: boolean) =>
  (talismanId: string, onDone?: () => unknown): Operation<Promise<boolean>> =>
  (dispatch, getState) => {
    void SoundEffectsManager.playEffect(SOUNDS.EQUIP)
    const request = equipped ? inventoryApi.equipTalisman : inventoryApi.unequipTalisman
    const change = carryOut({
      ...tapOn(`talisman ${talismanId}`),
      request: () => inventories(request({talismanId, previous: KEY_INVENTORY(getState())}), () => {}),
      reload: loadInventory(),
      hasHappened: (_, now) => isEquipped(talismanId)(now) === equipped,
      onDone,
    })
    return dispatch(
      optimisticInventory.change(inventory => inventory.withTalismanEquipped(talismanId, equipped), change),
    )
  }
export const equipTalisman = equip(true)
export const unequipTalisman = equip(false)

export const setTalismanInverted = (talismanId: string, inverted: boolean) =>
  changeInventory(
    `talisman ${talismanId} inverted: ${inverted}`,
    () => inventoryApi.setTalismanInverted({talismanId, inverted}),
    (_, now) => KEY_INVENTORY(now)?.ownedTalismans.find(held => held.talismanId === talismanId)?.inverted === inverted,
  )
export const unequipAllTalismans = () =>
  changeInventory(
    'unequip all talismans',
    () => inventoryApi.unequipAllTalismans(),
    (_, now) => !KEY_INVENTORY(now)?.ownedTalismans.some(({equipped}) => equipped),
  )

export const ownsMoreItems = hasRisen(state => ownedAvatarItemIds(state).size)
/** Found while playing. */
export const claimVoteItem = () => changeInventory('vote item', () => inventoryApi.claimVoteItem(), ownsMoreItems)

/** For those who have finished the tutorial, once. */
export const claimTutorialHat = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const {tutorialHat} = config.avatarItemIds
  if (!tutorialHat || KEY_INVENTORY(getState())?.avatarItemIds.includes(tutorialHat)) return
  const showHat = () => {
    dispatch(setReceivedItemIds([...KEY_RECEIVED_ITEM_IDS(getState()), tutorialHat]))
    dispatch(setNewBattlePassReward(new BattlePassReward({type: 'AVATAR_ITEM', amount: 1, avatarItemId: tutorialHat})))
  }
  await dispatch(changeInventory('tutorial hat', () => inventoryApi.claimTutorialHat(), ownsMoreItems, showHat))
}

const emojiMarks = inTurn()
const markEmoji =
  (favourite: boolean) =>
  ({id: emojiId}: Emoji): Operation =>
  dispatch => {
    const request = () => inventoryApi.updateEmojiFavorite({emojiId, favourite})
    const save = optimisticFavourites.change(
      marked => [...marked.filter(id => id !== emojiId), ...(favourite ? [emojiId] : [])],
      () => emojiMarks(() => inventories(sendUntilAnswered(request), () => {})),
    )
    void dispatch(showOnFailure(save, showError(strings.friends_action_failed)))
  }
export const addFavouriteEmoji = markEmoji(true)
export const removeFavouriteEmoji = markEmoji(false)
