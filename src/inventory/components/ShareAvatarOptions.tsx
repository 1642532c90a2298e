/** The three pages of choices for a picture of the avatar. */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {succeeds} from '~/base/answers'
import {showError} from '~/base/modals'
import {pictureSourceNamed} from '~/base/pictures'
import {useDispatch} from '~/base/react'
import {strings, type TextKey} from '~/base/texts/strings'
import {SHARE_BACKGROUND_COUNT, type Backdrop, type Composition} from '~/inventory/components/AvatarPicture'
import {device, PlatformServices} from '~/platform/current'
import {Touchable} from '~/ui/buttons/Touchable'
import {FONT} from '~/ui/fonts'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {ChipSection} from '~/ui/inputs/Chip'
import {TextField} from '~/ui/inputs/Fields'
import {ThemedPicker} from '~/ui/inputs/Picker'
import {ThemedSlider} from '~/ui/inputs/Slider'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {themedStyles} from '~/ui/theme'

/**
 * Filled into the titles of the switches by formatString.
 */
export const PRODUCT = 'Brindlemoor'
/**
 * Each colour serves as React key, as spoken label and as the stored value, so the entries must
 * stay unique. The chosen one is found by comparing strings: the same colour in lower case would
 * mark no swatch.
 */
const PALETTE = [
  '#FFFFFF',
  '#000000',
  '#2A2140',
  '#3F51B5',
  '#4FA3E0',
  '#5E9C4F',
  '#F4D35E',
  '#F3A23D',
  '#D9483F',
  '#E98BB5',
  '#8E5BD1',
]
/**
 * Counts from 1, because the number becomes part of the picture name: a count of 3 gives 1, 2 and
 * 3, and the first is share_background_1.
 */
const SCENES = Array.from({length: SHARE_BACKGROUND_COUNT}, (_, position) => position + 1)
/**
 * A function, so the platform is read at the time of drawing. The named fonts differ by platform:
 * iOS gets two families, and the others get generic ones.
 */
const fonts = () => ['System', FONT, ...(device.os === 'ios' ? ['Georgia', 'Courier'] : ['serif', 'monospace'])]

/**
 * The pages keep no choices of their own. They draw the composition that they are given and report
 * only the fields that change, so whoever holds it has to merge them into the rest.
 */
export interface PageProps {
  composition: Composition
  change: (changes: Partial<Composition>) => void
}

/**
 * A choice that shows either a colour or its children on a face of fixed size.
 */
function Swatch({
  label,
  isOn,
  color,
  onPress,
  children,
}: {
  label: string
  isOn: boolean
  /**
   * When it is left out, the face keeps the background of the theme behind the children.
   */
  color?: string
  onPress: () => void
  children?: ReactNode
}) {
  const styles = useStyles()
  return (
    <Touchable
      accessibilityLabel={label}
      aria-pressed={isOn}
      onPress={onPress}
      style={[styles.swatch, isOn && styles.chosen]}
    >
      <View style={[styles.face, color !== undefined && {backgroundColor: color}]}>{children}</View>
    </Touchable>
  )
}

/**
 * Used for the backdrop and for the text colour. With undefined as the chosen colour no swatch is
 * marked.
 */
function ColorSwatches({chosen, onChoose}: {chosen: string | undefined; onChoose: (color: string) => void}) {
  return PALETTE.map(color => (
    <Swatch
      key={color}
      label={`${strings.common_color} ${color}`}
      color={color}
      isOn={color === chosen}
      onPress={() => onChoose(color)}
    />
  ))
}

/**
 * The backdrop is one value with a type, so exactly one kind holds at a time and each choice
 * replaces it whole. Going from a photo to a scene drops the uri of the photo, and returning to it
 * means picking again.
 */
export function Backdrops({composition: {backdrop}, change}: PageProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const choose = (chosen: Backdrop) => change({backdrop: chosen})
  // A pick that gives no photo ends normally and leaves the backdrop as it was, without an error.
  // The message appears only when succeeds answers false.
  const pickPhoto = async () => {
    const isPicked = await succeeds(async () => {
      const photo = await PlatformServices.imagePicker.pick()
      if (photo) choose({type: 'photo', uri: photo.uri})
    })
    if (!isPicked) dispatch(showError(strings.share_avatar_photo_failed))
  }
  return (
    <View style={styles.swatches}>
      <Swatch label={strings.share_avatar_photo} isOn={backdrop.type === 'photo'} onPress={() => void pickPhoto()}>
        <ThemedIcon name="camera" size={22} />
      </Swatch>
      <Swatch label={strings.inventory_none} isOn={backdrop.type === 'none'} onPress={() => choose({type: 'none'})}>
        <ThemedIcon name="ban" size={22} />
      </Swatch>
      {SCENES.map(number => (
        <Swatch
          key={number}
          label={`${strings.reward_background} ${number}`}
          isOn={backdrop.type === 'scene' && backdrop.number === number}
          onPress={() => choose({type: 'scene', number})}
        >
          <Picture source={pictureSourceNamed(`share_background_${number}`)} resizeMode="cover" size={44} lazy />
        </Swatch>
      ))}
      <ColorSwatches
        chosen={backdrop.type === 'color' ? backdrop.color : undefined}
        onChoose={color => choose({type: 'color', color})}
      />
    </View>
  )
}

/**
 * The names of those Composition fields whose values are of type T. Other fields map to never,
 * which vanishes from the union: Field<number> admits avatarSize but not showLogo, so a slider
 * cannot be tied to a switch by mistake.
 */
type Field<T> = {[K in keyof Composition]: Composition[K] extends T ? K : never}[keyof Composition]

/**
 * The new value is the opposite of the one drawn, sent as a change of that single field.
 */
const Switch = ({field, title, composition, change}: PageProps & {field: Field<boolean>; title: TextKey}) => (
  <ThemedCheckBox
    title={strings.formatString(strings[title], PRODUCT)}
    checked={composition[field]}
    onPress={() => change({[field]: !composition[field]})}
  />
)

/**
 * With whole bounds and a step of 1 the slider moves over whole numbers, both ends included.
 */
const Amount = ({
  field,
  title,
  min,
  max,
  composition,
  change,
}: PageProps & {field: Field<number>; title: TextKey; min: number; max: number}) => (
  <ChipSection title={strings[title]}>
    <ThemedSlider
      accessibilityLabel={strings[title]}
      value={composition[field]}
      minimumValue={min}
      maximumValue={max}
      step={1}
      onValueChange={value => change({[field]: value})}
    />
  </ChipSection>
)

/**
 * Turning the message off hides its settings but changes only showPersonalMsg; text, size, colour
 * and font are not cleared here. The font list shows each name up to its first comma and stores
 * the full value, so a family list such as "A, B" is shown as A.
 */
export function Message(page: PageProps) {
  const styles = useStyles()
  const {composition, change} = page
  return (
    <>
      <Switch {...page} field="showPersonalMsg" title="common_message" />
      {composition.showPersonalMsg && (
        <>
          <TextField
            accessibilityLabel={strings.common_insert_text}
            placeholder={strings.common_insert_text}
            value={composition.personalMsg}
            onChangeText={personalMsg => change({personalMsg})}
            autoCapitalize="none"
            autoCorrect={false}
            spellCheck={false}
            containerStyle={styles.field}
          />
          <Amount {...page} field="personalMsgFontSize" title="common_size" min={12} max={45} />
          <ChipSection title={strings.common_color}>
            <View style={styles.swatches}>
              <ColorSwatches chosen={composition.textColor} onChoose={textColor => change({textColor})} />
            </View>
          </ChipSection>
          <ChipSection title={strings.common_font}>
            <ThemedPicker
              accessibilityLabel={strings.common_font}
              items={fonts().map(value => ({value, label: value.split(',')[0]!}))}
              selectedValue={composition.fontFamily}
              onValueChange={fontFamily => change({fontFamily})}
            />
          </ChipSection>
        </>
      )}
    </>
  )
}

/**
 * Some choices depend on others: the blur appears only for a photo, and the two watermark switches
 * only while the logo is off. Hiding them does not reset their values.
 */
export const AvatarOptions = (page: PageProps) => (
  <>
    <Amount {...page} field="avatarSize" title="common_avatar_size" min={10} max={120} />
    {page.composition.backdrop.type === 'photo' && (
      <Amount {...page} field="blurRadius" title="share_avatar_blur_photo" min={0} max={30} />
    )}
    <Switch {...page} field="showGravestone" title="common_show_gravestone" />
    <Switch {...page} field="showLogo" title="common_werewolf_logo" />
    {!page.composition.showLogo && (
      <>
        <Switch {...page} field="watermark2" title="common_watermark_x" />
        <Switch {...page} field="watermarkOnTop" title="common_branding_top" />
      </>
    )}
  </>
)

/**
 * The swatch has a transparent border of 3 even when it is not chosen, so choosing it changes a
 * colour and moves nothing. Face and border together take 44 + 2 * 3 = 50, and the outer radius of
 * 14 is the inner 11 plus that border.
 */
const useStyles = themedStyles(({look}) => ({
  field: {marginBottom: 10},
  swatches: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  swatch: {borderRadius: 14, borderWidth: 3, borderColor: 'transparent'},
  chosen: {borderColor: look.accent},
  face: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 11,
    borderWidth: 1,
    borderColor: look.line,
    backgroundColor: look.well,
  },
}))
