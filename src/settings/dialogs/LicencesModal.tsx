/*
 * Loads the licences from the device and lists them, one row per package. LoadState stands around
 * the list while `load.value` may still be undefined. Each row unfolds on its own, so several
 * texts can be open at once.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {device} from '~/platform/current'
import type {Licence} from '~/platform/services'
import {Touchable} from '~/ui/buttons/Touchable'
import {Dialog} from '~/ui/dialog/Dialog'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/** Of the packages in this build. */
export function LicencesModal() {
  const load = useLoad(() => device.licences())
  // The key joins name and version, because one package can be present in two versions.
  return (
    <Dialog title={strings.settings_legal_licences} showDivider positiveBtnText={strings.common_ok}>
      <LoadState load={load}>
        <View style={styles.list}>
          {load.value?.map(licence => (
            <Package key={`${licence.name} ${licence.version}`} {...licence} />
          ))}
        </View>
      </LoadState>
    </Dialog>
  )
}

function Package({name, version, identifier, text}: Licence) {
  const [isOpen, setIsOpen] = useState(false)
  // Shared by both forms of the row. Empty parts are dropped before joining: '2.1.0' and 'MIT'
  // give '2.1.0 · MIT', a version alone gives '2.1.0' without a stray dot.
  const title = (
    <View style={styles.title}>
      <ThemedText variant="heading">{name}</ThemedText>
      <ThemedText variant="small" secondary>
        {[version, identifier].filter(Boolean).join(' · ')}
      </ThemedText>
    </View>
  )
  // Without a text there is nothing to unfold, so the row is neither pressable nor has an arrow.
  if (!text) return <View style={styles.row}>{title}</View>
  return (
    <View>
      <Touchable aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.row}>
        {title}
        <ThemedIcon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} disabled />
      </Touchable>
      {isOpen && (
        <ThemedText variant="small" lang="en" selectable>
          {text}
        </ThemedText>
      )}
    </View>
  )
}

/**
 * The minimum height keeps rows with and without an arrow equally tall.
 */
const styles = StyleSheet.create({
  list: {gap: 4, paddingVertical: 12},
  row: {flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44},
  title: {flex: 1},
})
