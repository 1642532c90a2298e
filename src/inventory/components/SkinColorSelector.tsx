import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {catalogueSelectors} from '~/core/state/catalogue'
import {STAGE_SHADE, StageButton} from '~/inventory/components/StageButton'
import {bodyPaintChanged} from '~/inventory/operations/outfit'
import type {BodyPaint} from '~/inventory/records/avatarItem'
import {activeFashionedAvatar} from '~/inventory/state/outfit'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'

const Swatch = ({paint}: {paint: BodyPaint | undefined}) => (
  <Picture source={paint?.storeImage?.imageSrc} style={styles.swatch} />
)

/** The skin colours, which everybody may wear. The menu stays open, so that they can be compared. */
export function SkinColorSelector() {
  const dispatch = useDispatch()
  const [isOpen, setIsOpen] = useState(false)
  const catalogue = useQuery(catalogueSelectors.bodyPaints)
  const selected = useQuery(state => activeFashionedAvatar(state)?.bodyPaint)
  const paints = config.skinColorBodyPaintIds.map(id => catalogue?.get(id)).filter(paint => paint !== undefined)
  return (
    <View style={styles.place}>
      {isOpen && (
        <Motion name="fadeInUp" duration={250} style={styles.menu}>
          {paints.map(paint => (
            <StageButton
              key={paint.id}
              label={paint.name ?? strings.inventory_skin_color}
              isOn={paint.id === selected?.id}
              onPress={() => dispatch(bodyPaintChanged(paint))}
            >
              <Swatch paint={paint} />
            </StageButton>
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

const styles = StyleSheet.create({
  place: {marginTop: 'auto'},
  menu: {
    position: 'absolute',
    end: 0,
    bottom: 48,
    width: 98,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 4,
    padding: 5,
    borderRadius: 26,
    backgroundColor: STAGE_SHADE,
  },
  swatch: {width: 34, height: 34, borderRadius: 17, backgroundColor: '#cfe3ee'},
})
