/*
 * Edits the message and background gradient of the own profile, and links to the dialogs for
 * favourites, avatars, badges and entries. Touched fields are kept apart from the saved player,
 * and `applyEdits` merges the two both for display and for saving. The colour picker reports back
 * through callbacks: colours being tried only tint the preview, and a confirmed one becomes an
 * edit. Both the save button and the way to the inventory go through `saveChanges`, which sends
 * nothing when the result equals what is saved.
 */
import {useState} from 'react'
import {ScrollView, View} from 'react-native'
import {behindSpinner, showModal, isDialogOpen} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {goToInventory} from '~/inventory/operations/goToInventory'
import {setCategory} from '~/inventory/state/dressing'
import {ownsProfileCustomization} from '~/inventory/state/inventory'
import {GradientDialog} from '~/profile/components/GradientDialog'
import {ProfileTextEditor} from '~/profile/components/ProfileTextEditor'
import {
  MODAL_COLOR_PICKER,
  MODAL_EDIT_FAVORITES_PICKER,
  MODAL_SORT_AVATAR_SLOTS,
  type SortMode,
} from '~/profile/dialogIds'
import {updateProfile} from '~/profile/operations/edit'
import {DEFAULT_GRADIENT, type Gradient} from '~/profile/records/profile'
import {featureFlag} from '~/settings/featureFlags/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog} from '~/ui/dialog/context'
import {useSaveAndClose} from '~/ui/dialog/useSaveAndClose'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {Card} from '~/ui/layout/Card'
import {calculateTextColor} from '~/ui/pictures/gradientColors'
import {Icon, ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import type {GlyphName} from '~assets/out/glyphs'

const sortDialog = (mode: SortMode) => showModal(MODAL_SORT_AVATAR_SLOTS, {mode})

function EditorLink({icon, title, onPress}: {icon: GlyphName; title: string; onPress: () => void}) {
  const styles = useStyles()
  return (
    <Card onPress={onPress} style={styles.link}>
      <View style={styles.linkIcon}>
        <ThemedIcon accent name={icon} size={20} />
      </View>
      <ThemedText variant="heading" style={styles.grows}>
        {title}
      </ThemedText>
      <ThemedIcon name="angle-right" size={16} />
    </Card>
  )
}

/**
 * The pencil lies on the chosen colour itself, so its own colour is calculated from it to stay
 * readable.
 */
function Swatch({label, color, onPress}: {label: string; color: string; onPress: () => void}) {
  const styles = useStyles()
  return (
    <Touchable onPress={onPress} style={styles.swatch}>
      <View style={[styles.color, {backgroundColor: color}]}>
        <Icon name="pencil" size={16} color={calculateTextColor(color)} />
      </View>
      <ThemedText variant="caption">{label}</ThemedText>
    </Touchable>
  )
}

/**
 * A missing field means untouched, which is not the same as empty: a message of '' is an edit that
 * clears the saved one.
 */
interface Edited extends Gradient {
  readonly message?: string
  readonly hasGradient?: boolean
}

/** The saved profile with what was touched. */
function applyEdits(player: Player | undefined, edited: Edited) {
  const primary = player?.equippedBackgroundGradientPrimary
  const accent = player?.equippedBackgroundGradientAccent
  // The defaults apply only to undefined, so an unticked gradient stays false. Untouched, it
  // counts as on only when both colours are saved.
  const {message = player?.personalMsg ?? '', hasGradient = !!(primary && accent)} = edited
  // Each colour is settled on its own: edited, then saved, then default. With only a primary saved
  // the gradient is off, and ticking the box joins that primary with the default accent.
  const colors = {
    primary: edited.primary ?? primary ?? DEFAULT_GRADIENT.primary,
    accent: edited.accent ?? accent ?? DEFAULT_GRADIENT.accent,
  }
  // Turning the gradient off empties what is shown and saved, but `colors` keeps the choice, so
  // ticking the box again brings it back.
  const gradient: Gradient = hasGradient ? colors : {}
  return {message, hasGradient, colors, gradient}
}

export function EditProfileModal() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const close = useCloseDialog()
  const player = useQuery(KEY_PLAYER)
  const canCustomize = useQuery(ownsProfileCustomization)
  const textInputEnabled = useQuery(featureFlag('season41QOLEnabled'))
  const isPicking = useQuery(isDialogOpen(MODAL_COLOR_PICKER))

  /** Only what was touched: an earlier save may still be answered. */
  const [edited, setEdited] = useState<Edited>({})
  // Passing no edits gives the saved state with the same defaults, so the comparison in
  // `saveChanges` doesn't take a default for a change.
  const saved = applyEdits(player, {})
  const {message, hasGradient, colors, gradient} = applyEdits(player, edited)
  /** Shown while the picker is open, and never saved. */
  const [tried, setTried] = useState<Gradient>({})

  const pick = (which: keyof Gradient) => {
    // Clears what was tried last time. Otherwise a cancelled colour would tint the preview as soon
    // as the picker opens again.
    setTried({})
    dispatch(
      showModal(MODAL_COLOR_PICKER, {
        initialColor: colors[which],
        textInputEnabled,
        // Replaces the whole trial, which is enough because a picker serves one of the two
        // colours.
        onColorChange: color => setTried({[which]: color}),
        // The picker holds this callback from the render that opened it. The updater form adds the
        // colour to the current edits instead of to those of that render.
        onColorSelected: color => setEdited(current => ({...current, [which]: color})),
      }),
    )
  }
  const saveChanges: Operation<Promise<boolean>> = async () => {
    // Compares `gradient` and not `colors`, so a colour chosen before the gradient was turned off
    // is no change. Turning it on or off shows up as colours that appear or vanish.
    const hasChanges =
      message !== saved.message ||
      gradient.primary !== saved.gradient.primary ||
      gradient.accent !== saved.gradient.accent
    // No changes count as success, so the caller can go on. The edits are applied to the player
    // found in the state passed to the function, not to the one from this render.
    return !hasChanges || dispatch(updateProfile(state => applyEdits(KEY_PLAYER(state), edited)))
  }
  const save = useSaveAndClose(edited, () => dispatch(saveChanges))
  // Leaving for the inventory closes this dialog, so what was edited is saved first.
  const editIcon = async () => {
    // The place must be remembered before the wait, since the player can move elsewhere while the
    // save is running.
    const isStillHere = NavigationService.rememberPlace()
    // After a failed save the dialog stays open with its edits. If the player has left in the
    // meantime, it only closes and doesn't pull them to the inventory.
    if (!(await dispatch(behindSpinner(saveChanges)))) return
    if (!isStillHere()) return close()
    close()
    dispatch(setCategory('SUB_PROFILE_ICONS'))
    dispatch(goToInventory())
  }

  // What is being tried is spread last, so it covers the chosen colour, and only while the picker
  // is open. Cancelling the picker therefore brings the chosen gradient back.
  return (
    <GradientDialog
      label={strings.common_edit_profile}
      gradient={isPicking ? {...gradient, ...tried} : gradient}
      onDismiss={close}
      buttons={[
        {title: strings.common_cancel, onPress: close},
        {title: strings.common_save, onPress: save, isFilled: true},
      ]}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.cards}>
        <ThemedText variant="title" style={styles.title}>
          {strings.common_edit_profile}
        </ThemedText>
        <Card style={styles.card}>
          <ThemedText variant="heading">{strings.common_personal_msg}</ThemedText>
          <ProfileTextEditor
            label={strings.common_personal_msg}
            placeholder={strings.profile_personal_msg_placeholder}
            initialValue={saved.message}
            onTextChange={text => setEdited(current => ({...current, message: text}))}
          />
        </Card>
        {canCustomize && (
          <Card style={styles.card}>
            <ThemedCheckBox
              title={strings.profile_enable_background_gradient}
              checked={hasGradient}
              onPress={() => setEdited(current => ({...current, hasGradient: !hasGradient}))}
            />
            {hasGradient && (
              <View style={styles.swatches}>
                <Swatch label={strings.common_primary} color={colors.primary} onPress={() => pick('primary')} />
                <Swatch label={strings.common_accent} color={colors.accent} onPress={() => pick('accent')} />
              </View>
            )}
          </Card>
        )}
        {canCustomize && (
          <EditorLink
            icon="heart"
            title={strings.common_edit_favorites}
            onPress={() => dispatch(showModal(MODAL_EDIT_FAVORITES_PICKER))}
          />
        )}
        <EditorLink icon="user" title={strings.common_edit_icon} onPress={() => void editIcon()} />
        <EditorLink
          icon="tshirt"
          title={strings.common_edit_avatars}
          onPress={() => dispatch(sortDialog('AVATAR_SLOTS'))}
        />
        <EditorLink icon="award" title={strings.common_edit_badges} onPress={() => dispatch(sortDialog('BADGES'))} />
        <EditorLink
          icon="eye"
          title={strings.common_edit_profile_entries}
          onPress={() => dispatch(sortDialog('PROFILE_ENTRIES'))}
        />
      </ScrollView>
    </GradientDialog>
  )
}

/**
 * The scroll area takes the height of its cards and shrinks when the dialog has less room, so a
 * short list leaves no empty space.
 */
const useStyles = themedStyles(({look}) => ({
  scroll: {flexGrow: 0, flexShrink: 1},
  cards: {gap: 6, padding: 12},
  title: {textAlign: 'center', paddingVertical: 8},
  card: {gap: 8, padding: 14},
  grows: {flex: 1},
  link: {flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 12},
  linkIcon: {width: 26, alignItems: 'center'},
  swatches: {flexDirection: 'row', gap: 10},
  swatch: {flex: 1, alignItems: 'center', gap: 4, borderRadius: 12},
  color: {
    alignSelf: 'stretch',
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: 2,
    borderColor: look.wellEdge,
  },
}))
