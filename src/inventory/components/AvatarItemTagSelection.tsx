/** Picks a tag by walking down the tree, with one list for each level. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {EXTRA_ITEMS, isSameNode, pathTo, type TagPath} from '~/inventory/records/itemTags'
import {featureFlag} from '~/settings/featureFlags/state'
import {ThemedPicker} from '~/ui/inputs/Picker'
import {ThemedIcon} from '~/ui/pictures/Icon'

interface TagSelectionProps {
  label: string
  /** The top level, with the fixed choices that are wanted in front. */
  nodes: TagPath
  initialValue?: TagPath
  /** Given paths that end in a tag or a fixed choice. */
  handleSelectTag: (path: TagPath) => void
  /** The path now ends in a group: no tag is chosen. */
  onIncomplete?: () => void
}

const NOT_CHOSEN = -1

export function AvatarItemTagSelection({
  label,
  nodes,
  initialValue = [],
  handleSelectTag,
  onIncomplete,
}: TagSelectionProps) {
  const [path, setPath] = useState(initialValue)
  const hasClearMark = useQuery(featureFlag('season36QOLEnabled'))

  const choose = (next: TagPath) => {
    setPath(next)
    if (next.at(-1)?.tagId) handleSelectTag(next)
    else onIncomplete?.()
  }
  // Looked up in the tree, since a stored path may be older than it.
  const levels = [nodes]
  for (const step of path) {
    const children = levels.at(-1)!.find(node => isSameNode(node, step))?.elements
    if (!children?.length) break
    levels.push(children)
  }

  return (
    <View style={styles.levels}>
      {levels.map((options, level) => {
        const chosen = options.findIndex(node => isSameNode(node, path[level]))
        const items = options.map(({name = ''}, value) => ({value, label: name}))
        return (
          <View key={level} style={styles.level}>
            {level > 0 && <ThemedIcon name="angle-right" size={14} disabled />}
            <ThemedPicker
              accessibilityLabel={level ? path[level - 1]!.name : label}
              items={chosen === NOT_CHOSEN ? [{value: NOT_CHOSEN, label: strings.tag_choose}, ...items] : items}
              selectedValue={chosen}
              onValueChange={value => options[value] && choose([...path.slice(0, level), ...pathTo(options[value])])}
            />
            {hasClearMark && level > 0 && !!path[level]?.tagId && (
              <ThemedIcon
                name="times"
                size={24}
                accent
                accessibilityLabel={strings.tag_clear}
                onPress={() => choose([EXTRA_ITEMS.getExtraAllItems])}
              />
            )}
          </View>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  levels: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  level: {flexDirection: 'row', alignItems: 'center', gap: 8},
})
