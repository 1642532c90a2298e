import {useEffect, useEffectEvent, useState} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {introIds} from '~/intros/ids'
import {countVisit} from '~/intros/operations'
import {featureFlag} from '~/settings/featureFlags/state'
import {openLootBox} from '~/shop/lootBoxes/operations'
import type {LootBox, LootBoxOpenedItem} from '~/shop/lootBoxes/records'
import {availableLootBoxes, lootBoxOpenedItems, openLootBoxClear} from '~/shop/lootBoxes/state'
import {SOUNDS} from '~assets/out/sounds'

export type ChestPhase = 'closed' | 'shaking' | 'open' | 'empty'

/** From the lid's opening to the next chest. */
const SHOWN_MS = 2600
const FAST_SHOWN_MS = 1300

/** The order of an opening: the chest shakes until its items are there, shows them, and makes way for the next. */
export function useChest(isRedeem: boolean) {
  const dispatch = useDispatch()
  const boxes = useQuery(availableLootBoxes)
  const items = useQuery(lootBoxOpenedItems)
  const hasFastAnimation = useQuery(featureFlag('season36QOLEnabled'))
  const opensAllAtOnce = useQuery(featureFlag('season39QOLEnabled'))
  const [chosenIndex, setChosenIndex] = useState(0)
  const [openingBox, setOpeningBox] = useState<LootBox>()
  const [openAllActive, setOpenAllActive] = useState(false)
  const index = Math.max(0, Math.min(chosenIndex, boxes.length - 1))
  const isFast = hasFastAnimation && openAllActive

  const open = async (box: LootBox | undefined, withAllOthers = false) => {
    if (!box) return
    setOpeningBox(box)
    void SoundEffectsManager.playEffect(SOUNDS.AVATAR_ITEM_EQUIP)
    void dispatch(countVisit(introIds.LOOT_BOX_OPEN))
    if (await dispatch(openLootBox(withAllOthers ? undefined : box.id))) return
    setOpeningBox(undefined)
    setOpenAllActive(false)
  }

  const moveOn = useEffectEvent(() => {
    if (openAllActive && !opensAllAtOnce && boxes.length) return void open(boxes[index])
    setOpeningBox(undefined)
    setOpenAllActive(false)
  })
  const present = useEffectEvent((opened: readonly LootBoxOpenedItem[]) => {
    void SoundEffectsManager.playEffect(SOUNDS.REWARD)
    if (opened.some(item => item.silverPile)) void SoundEffectsManager.playEffect(SOUNDS.COINS)
    return isFast ? FAST_SHOWN_MS : SHOWN_MS
  })
  useEffect(() => {
    if (!items) return
    const timer = setTimeout(() => moveOn(), present(items))
    return () => clearTimeout(timer)
  }, [items])

  // Also runs when another screen covers this one.
  useEffect(
    () => () => {
      dispatch(openLootBoxClear())
      setOpeningBox(undefined)
      setOpenAllActive(false)
    },
    [dispatch],
  )

  let phase: ChestPhase = boxes.length ? 'closed' : 'empty'
  if (isRedeem) phase = items ? 'open' : 'closed'
  else if (openingBox) phase = items ? 'open' : 'shaking'

  return {
    phase,
    box: isRedeem ? undefined : (openingBox ?? boxes[index]),
    boxCount: boxes.length,
    index,
    items,
    isFast,
    openAllActive,
    showBox: setChosenIndex,
    openShown: () => void open(boxes[index]),
    openAll() {
      setOpenAllActive(true)
      if (!openingBox) void open(boxes[index], opensAllAtOnce)
    },
    cancelOpenAll: () => setOpenAllActive(false),
  }
}
