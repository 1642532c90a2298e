/** The colours of the profile icon. They are sent when the inventory is left. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {setChangedProfileIconColor} from '~/inventory/state/dressing'
import {ownsProfileCustomization} from '~/inventory/state/inventory'
import {activeProfileIconInfo} from '~/inventory/state/outfit'
import {featureFlag} from '~/settings/featureFlags/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedSwitch} from '~/ui/inputs/CheckBox'
import {ColorPicker} from '~/ui/inputs/ColorPicker'
import {ThemedPicker} from '~/ui/inputs/Picker'
import {Tabs} from '~/ui/inputs/Tabs'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'
import {ThemedText} from '~/ui/Text'

/**
 * Maps each colour that can be edited to the key of its tab title. The keys must match the colour
 * fields of the draft below, because the picker reads and writes the draft through them.
 */
const TARGETS = {
  backgroundColor: 'profile_icon_color_background',
  gradientPrimary: 'profile_icon_color_from',
  gradientAccent: 'profile_icon_color_to',
  foregroundColor: 'profile_icon_color_glyph',
} as const
type Target = keyof typeof TARGETS

/**
 * Pairs of the value kept in the draft and the text key of its label, in the order the picker
 * lists them.
 */
const DIRECTIONS = [
  ['VERTICAL', 'gradient_vertical'],
  ['HORIZONTAL', 'gradient_horizontal'],
  ['DIAGONAL', 'gradient_diagonal'],
  ['RADIAL', 'gradient_radial'],
] as const

/**
 * Edits a local draft of the look, previews it on the worn icon and puts it into the store on
 * save. Cancelling dispatches nothing, so the draft is simply dropped.
 */
export function ProfileIconColorPickerModal() {
  const dispatch = useDispatch()
  const worn = useQuery(activeProfileIconInfo)
  const hasHexField = useQuery(featureFlag('season41QOLEnabled'))
  const isCustomizationSold = useQuery(featureFlag('profileCustomizationEnabled'))
  // The query stands on the left of && so that its hook runs on every render; the other way round,
  // a false flag would skip it and change the order of hooks.
  const canCustomize = useQuery(ownsProfileCustomization) && isCustomizationSold
  // The worn look is read just for the first render, and each missing field gets its own default.
  // Later changes to the worn icon don't overwrite what the player is editing.
  const [look, setLook] = useState({
    backgroundColor: worn.backgroundColor ?? '#689F38',
    foregroundColor: worn.foregroundColor ?? '#FFFFFF',
    mode: worn.mode ?? 'SOLID',
    gradientPrimary: worn.gradientPrimary ?? '#1976D2',
    gradientAccent: worn.gradientAccent ?? '#764ba2',
    gradientDirection: worn.gradientDirection ?? 'VERTICAL',
  })
  // Remembers the tab last tapped, which may not be among those offered now; target below settles
  // which one counts.
  const [chosenTarget, setTarget] = useState<Target>()

  const isGradient = canCustomize && look.mode !== 'SOLID'
  // A solid look has one background colour and a gradient has two ends. With customization the
  // glyph colour is added, giving two or three tabs; without it a single target is left and the
  // tabs are not drawn.
  const targets: Target[] = isGradient ? ['gradientPrimary', 'gradientAccent'] : ['backgroundColor']
  if (canCustomize) targets.push('foregroundColor')
  // Falls back to the first target when nothing was chosen or the choice is no longer offered. If
  // the background tab is active and the gradient is switched on, gradientPrimary is edited;
  // switching back brings the background tab up again. The list holds at least one entry, which
  // makes the assertion valid. The result is also the colour picker's key, so each target gets a
  // fresh picker.
  const target = targets.find(each => each === chosenTarget) ?? targets[0]!
  // Without customization the mode is forced to solid for both the preview and the save, even if
  // the worn icon came with a gradient.
  const mode = isGradient ? look.mode : 'SOLID'
  // Both gradient colours and the direction are passed along for a solid look too; colorMode tells
  // which look is meant.
  const save = () =>
    dispatch(
      setChangedProfileIconColor({
        color: look.backgroundColor,
        foregroundColor: look.foregroundColor,
        colorMode: mode,
        primary: look.gradientPrimary,
        accent: look.gradientAccent,
        direction: look.gradientDirection,
      }),
    )

  return (
    <Dialog
      staysOpenOnTouchBeside
      title={strings.profile_icon_colors}
      positiveBtnText={strings.common_save}
      handlePositive={save}
      negativeBtnText={strings.common_cancel}
    >
      <View style={styles.body}>
        <ProfileIconImage
          profileIconInfo={{...look, mode, iconId: worn.iconId}}
          size={80}
          containerStyle={styles.icon}
        />
        {targets.length > 1 && (
          <Tabs tabs={targets.map(key => ({key, title: strings[TARGETS[key]]}))} value={target} onChange={setTarget} />
        )}
        <ColorPicker
          key={target}
          value={look[target]}
          onChange={color => setLook({...look, [target]: color})}
          textInputEnabled={hasHexField}
        />
        {canCustomize && (
          <ThemedSwitch
            title={strings.profile_icon_gradient}
            value={isGradient}
            onValueChange={isOn => setLook({...look, mode: isOn ? 'GRADIENT' : 'SOLID'})}
          />
        )}
        {isGradient && (
          <ThemedPicker
            accessibilityLabel={strings.gradient_direction}
            items={DIRECTIONS.map(([value, label]) => ({value: value as string, label: strings[label]}))}
            selectedValue={look.gradientDirection}
            onValueChange={gradientDirection => setLook({...look, gradientDirection})}
          />
        )}
        {isCustomizationSold && !canCustomize && (
          <ThemedText variant="small" secondary>
            {strings.profile_icon_more_colors}
          </ThemedText>
        )}
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({body: {gap: 8}, icon: {alignSelf: 'center', marginBottom: 6}})
