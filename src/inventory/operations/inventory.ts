/** What the player owns. Every answer of the server goes through `setInventory`, which also keeps it on the device. */
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Dispatch, Operation} from '~/base/store'
import {config} from '~/base/config'
import {forAccount, inOrder, succeeds} from '~/base/answers'
import {carryOut, type Change} from '~/base/carryOut'
import type {Emoji} from '~/core/records/emoji'
import {inventoryApi, type EasterEgg} from '~/inventory/api'
import {
  emojiFavouritesSet,
  inventorySet,
  KEY_EMOJI_FAVOURITES,
  KEY_INVENTORY,
  optimisticInventory,
  storedInventoryShown,
} from '~/inventory/state/inventory'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {Inventory} from '~/inventory/records/inventory'
import {storeInventory, loadStoredInventory} from '~/inventory/storage'
import {setNewBattlePassReward} from '~/shop/battlePass/state'
import {BattlePassReward} from '~/shop/records/battlePass'
import {SOUNDS} from '~assets/out/sounds'

const inventories = inOrder()

export const setInventory =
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
    inventories(answer, storeWith(dispatch), () => dispatch(reload()))

type Claim<A extends unknown[]> = (...args: A) => Operation<Promise<boolean>>
/** A change of the inventory; tells whether it was made. `previous` spares the server what the app knows. */
const claim =
  <A extends unknown[]>(
    ask: (previous: Inventory | undefined, ...args: A) => Promise<Inventory | undefined>,
  ): Claim<A> =>
  (...args) =>
  (dispatch, getState) =>
    succeeds(() => dispatch(receiveInventory(ask(KEY_INVENTORY(getState()), ...args))))

const reload =
  (previous?: Inventory): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(async () => {
      const inventory = await inventories(inventoryApi.getInventory({previous}), storeWith(dispatch))
      const favourites = inventory?.ownedEmojis.filter(({favorite}) => favorite).map(({emojiId}) => emojiId)
      if (favourites) dispatch(emojiFavouritesSet({favourites}))
    })
/** When the first load fails, the inventory of the last visit is shown until a later one works. */
export const loadInventory = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  const id = ownPlayerId(getState())
  const stored = id ? await loadStoredInventory(id) : undefined
  const isLoaded = await dispatch(reload(stored))
  const isStillMissing = ownPlayerId(getState()) === id && !KEY_INVENTORY(getState())
  if (stored && isStillMissing) dispatch(storedInventoryShown({inventory: stored}))
  return isLoaded
}

/** Claims what is given once. The reward's own state tells whether it worked, which the promise resolves to. */
export const claimReward =
  <R>({
    onDone,
    ...change
  }: Omit<Change<R>, 'onDone'> & {onDone?: (answer: R | undefined) => Operation<unknown>}): Operation<
    Promise<boolean>
  > =>
  dispatch =>
    succeeds(() =>
      dispatch(
        carryOut({
          ...change,
          onDone: answer =>
            Promise.all([answer instanceof Inventory || dispatch(loadInventory()), onDone && dispatch(onDone(answer))]),
        }),
      ),
    )

/** The answer does not say what the egg held, so the inventory is fetched again. Fails with the request. */
export const claimEasterEgg =
  (egg: EasterEgg): Operation<Promise<void>> =>
  async dispatch => {
    await forAccount(inventoryApi.claimEasterEgg({egg}))
    await dispatch(loadInventory())
  }

/** Shown at once; a refusal means that the inventory is out of date, so it is fetched again. */
const equip =
  (equipped: boolean) =>
  (talismanId: string): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const previous = KEY_INVENTORY(getState())
    if (!previous) return false
    void SoundEffectsManager.playEffect(SOUNDS.EQUIP)
    const request = equipped ? inventoryApi.equipTalisman : inventoryApi.unequipTalisman
    const isSaved = await dispatch(
      optimisticInventory.change(
        inventory => inventory.withTalismanEquipped(talismanId, equipped),
        () => request({talismanId, previous}),
      ),
    )
    if (!isSaved) await dispatch(reload())
    return isSaved
  }
export const equipTalisman = equip(true)
export const unequipTalisman = equip(false)

export const setTalismanInverted = claim((_, talismanId: string, inverted: boolean) =>
  inventoryApi.setTalismanInverted({talismanId, inverted}),
)
export const unequipAllTalismans = claim(() => inventoryApi.unequipAllTalismans())

/** Found while playing. */
export const claimVoteItem = claim(() => inventoryApi.claimVoteItem())

/** For those who have finished the tutorial, once. */
export const claimTutorialHat = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const {tutorialHat} = config.avatarItemIds
  if (!tutorialHat || KEY_INVENTORY(getState())?.avatarItemIds.includes(tutorialHat)) return
  if (await succeeds(() => dispatch(receiveInventory(inventoryApi.claimTutorialHat())))) {
    dispatch(setNewBattlePassReward(new BattlePassReward({type: 'AVATAR_ITEM', amount: 1, avatarItemId: tutorialHat})))
  }
}

const markEmoji =
  (favourite: boolean) =>
  ({id: emojiId}: Emoji): Operation =>
  (dispatch, getState) => {
    const others = KEY_EMOJI_FAVOURITES(getState()).filter(id => id !== emojiId)
    dispatch(emojiFavouritesSet({favourites: favourite ? [...others, emojiId] : others}))
    void succeeds(() => inventoryApi.updateEmojiFavorite({emojiId, favourite}))
  }
export const addFavouriteEmoji = markEmoji(true)
export const removeFavouriteEmoji = markEmoji(false)
