/** Home's small buttons in their places. Fetched with the tables of buttons once home is usable. */
import {useSyncExternalStore} from 'react'
import {StyleSheet} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {MedalGrid} from '~/dashboard/components/MedalGrid'
import {Medal, MoreMedal} from '~/dashboard/components/Medal'
import {MODAL_HOME_MORE} from '~/dashboard/dialogIds'
import {inColumns, inRow, keyOf, type SideButton} from '~/dashboard/sideButton'
import {phoneButtons, wideButtons} from '~/dashboard/sideButtons'
import {Motion} from '~/ui/animation/Motion'
import {Boundary} from '~/ui/Boundary'
import {device} from '~/platform/current'
import {useEachSecond} from '~/ui/indicators/clock'
import {useInsets} from '~/ui/layout/safeArea'
import {useHasTwoColumns, useIsLargeWindow, useIsLowWindow, useIsNarrowWindow} from '~/ui/layout/window'

type Buttons = readonly SideButton[]

/** Those of the window's shape. An offer leaves by the clock, when nothing else changes. */
export function useOpenSideButtons(): Buttons {
  const open = useQuery(useIsLargeWindow() ? wideButtons : phoneButtons)
  const ended = useEachSecond(now =>
    open
      .filter(({endsAt = ''}) => Date.parse(endsAt) <= now)
      .map(({key}) => key)
      .join('\n'),
  )
  return ended ? open.filter(({key = ''}) => !ended.split('\n').includes(key)) : open
}

/** A lower phone has room for three at each side: the play button would cover the fourth. */
const ROOM_FOR_FOUR = 560
const windowHeight = () => device.windowSize().height

/** How a phone places them. */
export function useButtonColumns() {
  const open = useOpenSideButtons()
  const {top, bottom} = useInsets()
  const room = useSyncExternalStore(device.onWindowResize, windowHeight) - top - bottom
  const isSideways = useIsLowWindow()
  return inColumns(open, room < ROOM_FOR_FOUR && !isSideways ? 3 : undefined)
}

/** Whether what stands behind "More" is worth a look. */
const hasNewsIn =
  (rest: Buttons): Query<boolean> =>
  state =>
    rest.some(({rank, hasNews}) => rank === 'urgent' || rank === 'claim' || hasNews?.(state))

function More({rest, ...place}: {rest: Buttons; size: number; width: number}) {
  const dispatch = useDispatch()
  const hasNews = useQuery(hasNewsIn(rest))
  if (!rest.length) return null
  const open = () => dispatch(showModal(MODAL_HOME_MORE))
  return <MoreMedal {...place} count={rest.length} hasNews={hasNews} onPress={open} />
}

function Medals({buttons, ...place}: {buttons: Buttons; size: number; width: number}) {
  return buttons.map(button => (
    <Boundary key={keyOf(button)} recovers>
      <Medal button={button} {...place} />
    </Boundary>
  ))
}

const PHONE = {size: 48, width: 82}
const NARROW = {size: 40, width: 76}
const TABLET = {size: 64, width: 104}

/** Phones: a column at each side of the player's figure; on a phone on its side, both stand beside it. */
export function MedalColumns() {
  const {waiting, lasting, rest} = useButtonColumns()
  const isNarrow = useIsNarrowWindow()
  const isLow = useIsLowWindow()
  const isTablet = useHasTwoColumns() && !isLow
  const place = isTablet ? TABLET : isNarrow ? NARROW : PHONE
  return (
    <>
      <Motion name="fadeIn" duration={250} style={[styles.column, styles.first]}>
        <Medals buttons={waiting} {...place} />
      </Motion>
      <Motion name="fadeIn" duration={250} style={[styles.column, isLow ? styles.second : styles.last]}>
        <Medals buttons={lasting} {...place} />
        <More rest={rest} {...place} />
      </Motion>
    </>
  )
}

/** Wide windows: one row below the main buttons. */
export function MedalRow() {
  const {waiting, rest} = inRow(useOpenSideButtons())
  const place = {size: 50, width: 74}
  return (
    <Motion name="fadeIn" duration={250} style={styles.row}>
      <Medals buttons={waiting} {...place} />
      <More rest={rest} {...place} />
    </Motion>
  )
}

/** Low wide windows have them behind the bell. */
export const AllMedals = () => <MedalGrid buttons={useOpenSideButtons()} />

const styles = StyleSheet.create({
  column: {position: 'absolute', top: 10, gap: 9, pointerEvents: 'box-none'},
  first: {left: 2},
  last: {right: 2},
  second: {left: 84},
  row: {flexDirection: 'row', justifyContent: 'center', marginHorizontal: -8},
})
