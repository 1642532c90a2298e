import {useEffect, useEffectEvent, useState} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {useIsInFront} from '~/base/useIsInFront'
import {introIds} from '~/intros/ids'
import {countVisit} from '~/intros/operations'
import {featureFlag} from '~/settings/featureFlags/state'
import {openLootBox} from '~/shop/lootBoxes/operations'
import type {LootBox, LootBoxOpenedItem} from '~/shop/lootBoxes/records'
import {availableLootBoxes, lootBoxOpenedItems, openLootBoxClear} from '~/shop/lootBoxes/state'
import {SOUNDS} from '~assets/out/sounds'

export type ChestPhase = 'closed' | 'shaking' | 'open' | 'empty'

/** While all are opened one by one, from one lid to the next. */
const BETWEEN_MS = 1300
const FAST_BETWEEN_MS = 700
const NOTHING: readonly LootBoxOpenedItem[] = []

/** The order of an opening: the chest shakes until its items are there, and shows them until the player has seen them. */
export function useChest(isRedeem: boolean) {
  const dispatch = useDispatch()
  const boxes = useQuery(availableLootBoxes)
  const items = useQuery(lootBoxOpenedItems)
  const hasFastAnimation = useQuery(featureFlag('season36QOLEnabled'))
  const opensAllAtOnce = useQuery(featureFlag('season39QOLEnabled'))
  const [chosenIndex, setChosenIndex] = useState(0)
  const [openingBox, setOpeningBox] = useState<LootBox>()
  const [openAllActive, setOpenAllActive] = useState(false)
  /** Of the chests before, while all are opened one by one. */
  const [earlier, setEarlier] = useState(NOTHING)
  const index = Math.max(0, Math.min(chosenIndex, boxes.length - 1))

  const open = async (box: LootBox | undefined, withAllOthers = false) => {
    if (!box) return
    setOpeningBox(box)
    void SoundEffectsManager.playEffect(SOUNDS.AVATAR_ITEM_EQUIP)
    void dispatch(countVisit(introIds.LOOT_BOX_OPEN))
    if (await dispatch(openLootBox(withAllOthers ? undefined : box.id))) return
    // The player may have gone elsewhere, come back and begun with another.
    setOpeningBox(opening => (opening?.id === box.id ? undefined : opening))
    setOpenAllActive(false)
  }

  const goesOn = openAllActive && !opensAllAtOnce && boxes.length > 0
  const openNext = useEffectEvent(() => {
    if (!openAllActive) return
    setEarlier(all => [...all, ...(items ?? NOTHING)])
    void open(boxes[index])
  })
  const present = useEffectEvent(() => {
    void SoundEffectsManager.playEffect(SOUNDS.REWARD)
    if (!goesOn) return undefined
    return hasFastAnimation ? FAST_BETWEEN_MS : BETWEEN_MS
  })
  useEffect(() => {
    const pause = items && present()
    if (!pause) return
    const timer = setTimeout(() => openNext(), pause)
    return () => clearTimeout(timer)
  }, [items])

  const collect = () => {
    dispatch(openLootBoxClear())
    setEarlier(NOTHING)
    setOpeningBox(undefined)
    setOpenAllActive(false)
  }

  // Also when another screen covers this one, which may open chests of its own.
  const isInFront = useIsInFront()
  const putAway = useEffectEvent(collect)
  useEffect(() => (isInFront ? () => putAway() : undefined), [isInFront])

  let phase: ChestPhase = boxes.length || isRedeem ? 'closed' : 'empty'
  if (items) phase = 'open'
  else if (openingBox) phase = 'shaking'

  return {
    phase,
    box: isRedeem ? undefined : (openingBox ?? boxes[index]),
    boxCount: boxes.length,
    index,
    /** What is to be looked at, until `collect` puts it away. */
    items: items && [...earlier, ...items],
    collect,
    openAllActive: openAllActive && (!items || goesOn),
    showBox: setChosenIndex,
    openShown: () => void open(boxes[index]),
    openAll() {
      setOpenAllActive(true)
      if (!openingBox) void open(boxes[index], opensAllAtOnce)
    },
    cancelOpenAll: () => setOpenAllActive(false),
  }
}
