/*
 * Provides the building blocks of the settings pages: a titled section and switches made from
 * rows. A row goes through SettingSwitches to one SettingSwitch, which reads the setting by name,
 * asks `when` whether to appear, and writes the new value under the same name.
 */
import {View} from 'react-native'
import type {ReactNode} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {changeSettings} from '~/settings/operations'
import type {Settings} from '~/settings/records/settings'
import {setting} from '~/settings/state'
import {ThemedSwitch} from '~/ui/inputs/CheckBox'
import {ThemedText} from '~/ui/Text'

export const Section = ({title, children}: {title: TextKey; children: ReactNode}) => (
  <View style={{paddingTop: 16}}>
    <ThemedText variant="caption" role="heading" aria-level={2} accent style={{paddingBottom: 2}}>
      {strings[title]}
    </ThemedText>
    {children}
  </View>
)

/** A setting that is on or off, and when it is offered. */
export interface SettingRow {
  /**
   * Keeps only the names of settings whose type is boolean. A row for `webAvatarScale`, which
   * holds a number, therefore fails to compile.
   */
  readonly name: {[Name in keyof Settings]: Settings[Name] extends boolean ? Name : never}[keyof Settings]
  readonly title: TextKey
  readonly when?: Query<boolean>
}
const always = () => true
/** Long titles take two lines, which must not touch the next row. */
export const spaced = {paddingVertical: 4}

/**
 * A setting that has no value yet is drawn as off. All queries run even for a hidden row, which
 * keeps the order of hooks.
 */
function SettingSwitch({name, title, when = always}: SettingRow) {
  const dispatch = useDispatch()
  const value = useQuery(setting(name))
  const isOffered = useQuery(when)
  return (
    isOffered && (
      <ThemedSwitch
        title={strings[title]}
        value={!!value}
        style={spaced}
        onValueChange={next => void dispatch(changeSettings({[name]: next}))}
      />
    )
  )
}
/**
 * The name is the key, so a list must not hold the same setting twice.
 */
export const SettingSwitches = ({rows}: {rows: readonly SettingRow[]}) =>
  rows.map(row => <SettingSwitch key={row.name} {...row} />)
