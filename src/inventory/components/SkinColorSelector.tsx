/*
 * Shows the current skin colour on a round button that opens and closes a row of the colours to
 * choose from. A tap on a colour dispatches bodyPaintChanged, and the mark and the button then
 * follow the paint of the active avatar in the store. Only whether the menu is open is kept here,
 * so there is no second copy of the choice to keep in step.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {bodyPaintsById} from '~/core/state/catalogue'
import {STAGE_LANTERN, StageButton} from '~/inventory/components/StageButton'
import {bodyPaintChanged} from '~/inventory/operations/outfit'
import type {BodyPaint} from '~/inventory/records/avatarItem'
import {activeFashionedAvatar} from '~/inventory/state/outfit'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {Picture} from '~/ui/pictures/Picture'

/**
 * Takes undefined too, because there may be no active avatar or no paint on it; the pale
 * background of the style is still given then.
 */
const Swatch = ({paint}: {paint: BodyPaint | undefined}) => (
  <Picture source={paint?.storeImage?.imageSrc} style={styles.swatch} />
)

/** The skin colours, which everybody may wear. The menu stays open, so that they can be compared. */
export function SkinColorSelector() {
  const dispatch = useDispatch()
  const [isOpen, setIsOpen] = useState(false)
  const catalogue = useQuery(bodyPaintsById)
  const selected = useQuery(state => activeFashionedAvatar(state)?.bodyPaint)
  // The config decides which paints are offered and in what order. An id that the catalogue lacks
  // is dropped, and without a catalogue the menu has no choices: ids 1, 2, 3 with 2 unknown leave
  // the paints 1 and 3.
  const paints = config.skinColorBodyPaintIds.map(id => catalogue?.get(id)).filter(paint => paint !== undefined)
  return (
    <View style={styles.place}>
      {isOpen && (
        <Motion name="fadeInUp" duration={250} style={styles.menu}>
          {paints.map(paint => (
            <Touchable
              key={paint.id}
              accessibilityLabel={paint.name ?? strings.inventory_skin_color}
              aria-pressed={paint.id === selected?.id}
              style={[styles.choice, paint.id === selected?.id && styles.chosen]}
              onPress={() => dispatch(bodyPaintChanged(paint))}
            >
              <Swatch paint={paint} />
            </Touchable>
          ))}
        </Motion>
      )}
      <StageButton
        label={strings.inventory_skin_color}
        icon={isOpen ? 'times' : undefined}
        isOn={isOpen}
        onPress={() => setIsOpen(!isOpen)}
      >
        {!isOpen && <Swatch paint={selected} />}
      </StageButton>
    </View>
  )
}

/**
 * The place stretches over almost the full width, so box-none is needed: it takes no touches
 * itself and lets them through beside the menu and the button.
 */
const styles = StyleSheet.create({
  // Along the lower edge, so that the face stays in view.
  place: {
    position: 'absolute',
    start: 3,
    end: 10,
    bottom: 6,
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: 4,
    pointerEvents: 'box-none',
  },
  menu: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 2,
    borderRadius: 21,
    backgroundColor: '#22244a',
  },
  choice: {flexShrink: 1, width: 40, maxHeight: 40, aspectRatio: 1, padding: 3, borderRadius: 20},
  chosen: {backgroundColor: STAGE_LANTERN},
  swatch: {width: '100%', height: '100%', maxWidth: 34, maxHeight: 34, borderRadius: 17, backgroundColor: '#cfe3ee'},
})
