/** The control bar's buttons are rows of a table; this draws them. */
import type {ComponentType} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import type {Action, Operation, Query} from '~/base/store'
import {ControlBarItemCommon, type ControlBarItemProps} from '~/game/controls/ControlBarItemCommon'
import {useIsWideLayout} from '~/game/screen/layouts/shape'
import {selectList} from '~/game/state/lists'
import {markVisited} from '~/intros/operations'
import type {GlyphName} from '~assets/out/glyphs'

interface Shown {
  /** When the player has this button at all; otherwise it takes no room. */
  readonly when: Query<boolean>
  /** Wide windows show the same in a panel. */
  readonly isNarrowOnly?: boolean
}
export interface ControlItem
  extends Shown, Pick<ControlBarItemProps, 'imageSrc' | 'tintImage' | 'introId' | 'disableTextAnimation'> {
  readonly label: () => string
  /** A short word for the button itself, where the label is longer. */
  readonly caption?: () => string
  readonly icon?: GlyphName
  /** Grey, and without effect. */
  readonly disabled?: Query<boolean>
  readonly highlight?: Query<boolean>
  readonly text?: Query<string | number | undefined>
  readonly press: () => Operation<unknown> | Action
}
/** A button, or several, that need more than a row can say. */
export interface ControlPiece extends Shown {
  readonly Piece: ComponentType
}
type Row = ControlItem | ControlPiece

const never: Query<boolean> = () => false
const nothing: Query<undefined> = () => undefined

function Item({
  label,
  caption,
  icon,
  imageSrc,
  tintImage,
  introId,
  disabled = never,
  highlight,
  text = nothing,
  disableTextAnimation,
  press,
}: ControlItem) {
  const dispatch = useDispatch()
  const act = () => {
    if (introId) void dispatch(markVisited(introId))
    return dispatch(press() as Operation<unknown>)
  }
  return (
    <ControlBarItemCommon
      label={label()}
      caption={caption?.()}
      icon={icon}
      imageSrc={imageSrc}
      tintImage={tintImage}
      introId={introId}
      disabled={useQuery(disabled)}
      highlight={useQuery<boolean | undefined>(highlight ?? nothing)}
      text={useQuery(text)}
      disableTextAnimation={disableTextAnimation}
      onPress={act}
    />
  )
}

/** A list of buttons in its order. Those that don't apply now are not even mounted. */
export function controlItems(rows: readonly Row[]) {
  const shown = selectList([state => state], state => rows.filter(row => row.when(state)))
  return function ControlItems() {
    const isWide = useIsWideLayout()
    const fitting = useQuery(shown).filter(row => !(isWide && row.isNarrowOnly))
    return fitting.map(row =>
      'Piece' in row ? <row.Piece key={rows.indexOf(row)} /> : <Item key={rows.indexOf(row)} {...row} />,
    )
  }
}
