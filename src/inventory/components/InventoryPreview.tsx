/** The preview pane: the background, what the shown kind puts before it, and the tools. */
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AvatarSlotsSelector} from '~/inventory/components/AvatarSlots'
import {InventoryThemedBackground} from '~/inventory/components/InventoryThemedBackground'
import {SkinColorSelector} from '~/inventory/components/SkinColorSelector'
import {STAGE_BUTTON_SIZE, StageButton} from '~/inventory/components/StageButton'
import {shownCategory, shownKind, showsSlots} from '~/inventory/kinds/categories'
import {COMMON_TOOLS, tools, type Tool} from '~/inventory/kinds/tools'
import {mainCategoryOf} from '~/inventory/records/categories'
import {KEY_PREVIEW_MODE} from '~/inventory/state/dressing'

/**
 * A tool without a `when` is offered at all times, and one without an `isOn` counts as off.
 */
function ToolButton({tool}: {tool: Tool}) {
  const dispatch = useDispatch()
  const isOffered = useQuery(state => tool.when?.(state) ?? true)
  const isOn = useQuery(state => tool.isOn?.(state))
  if (!isOffered) return null
  // The second icon is optional; a tool that has none keeps its usual one while on.
  const icon = isOn ? (tool.iconWhileOn ?? tool.icon) : tool.icon
  // The tool is told the state it was in when pressed, so it can turn the other way. The double
  // negation makes a missing `isOn` a plain false.
  return <StageButton label={strings[tool.label]} icon={icon} isOn={isOn} onPress={() => dispatch(tool.run(!!isOn))} />
}

/** `narrow`: there is no room for the list of outfits, so their numbers stand at the pane's edge. */
export function InventoryPreview({narrow, style}: {narrow: boolean; style?: StyleProp<ViewStyle>}) {
  // The shown kind brings its own preview component and may bring tools; these follow the common
  // ones. The ids serve as keys, so a kind must not list a common tool again.
  const {Preview, tools: ownTools = []} = useQuery(shownKind)
  const isClothing = useQuery(state => mainCategoryOf(shownCategory(state)) === 'MAIN_CLOTHES')
  // Trying things on hides the outfit numbers, even for a category that has them.
  const hasSlots = useQuery(state => showsSlots(state) && !KEY_PREVIEW_MODE(state))
  return (
    <View style={[styles.pane, style]}>
      <InventoryThemedBackground />
      <Preview />
      {narrow && hasSlots && <AvatarSlotsSelector />}
      <View style={[styles.tools, isClothing && styles.aboveSkinColors]}>
        {[...COMMON_TOOLS, ...ownTools].map(id => (
          <ToolButton key={id} tool={tools[id]} />
        ))}
      </View>
      {isClothing && <SkinColorSelector />}
    </View>
  )
}

/**
 * `aboveSkinColors` comes after `tools` in the style list and replaces its bottom of 6, which
 * keeps the buttons clear of the skin colours. The box-none setting lets touches between the
 * buttons through to the preview underneath.
 */
const styles = StyleSheet.create({
  pane: {overflow: 'hidden'},
  aboveSkinColors: {bottom: STAGE_BUTTON_SIZE + 10},
  // In a low pane the tools go on in a second column.
  tools: {
    position: 'absolute',
    top: 6,
    bottom: 6,
    start: 10,
    end: 10,
    flexWrap: 'wrap-reverse',
    alignContent: 'flex-start',
    gap: 4,
    pointerEvents: 'box-none',
  },
})
