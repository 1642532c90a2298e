import {StyleSheet, View} from 'react-native'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {painted} from '~/ui/webStyle'

/** Height to width. */
export const ASPECT_RATIO = 1.45
export const BORDER_RADIUS = 8

/** The frame's colour, the ground's, and the number of ability slots. */
const RARITIES = {
  COMMON: [colors.cardRarityCommon, colors.cardRarityCommonDarken03, 1],
  RARE: [colors.cardRarityRare, colors.cardRarityRareDarken03, 2],
  EPIC: [colors.cardRarityEpic, colors.cardRarityEpicDarken03, 3],
  LEGENDARY: [colors.cardRarityLegendary, colors.cardRarityLegendaryDarken03, 4],
  MYTHICAL: [colors.cardRarityMythical, colors.cardRarityMythicalDarken03, 5],
} as const

interface RoleCardPreviewProps {
  roleCard: OwnedRoleCard
  width: number
}

/** The small picture of a card: its role above a row of slots, advanced roles first. */
export function RoleCardPreview({roleCard: {baseRole, advancedRoles, rarity = 'COMMON'}, width}: RoleCardPreviewProps) {
  const [frame, ground, slots] = RARITIES[rarity]
  const slotSize = (width * 0.8) / Math.max(3, slots)
  return (
    <View
      style={[
        styles.card,
        {width, height: width * ASPECT_RATIO, borderColor: frame, borderWidth: width / 25, backgroundColor: ground},
        painted(`linear-gradient(to bottom, ${frame}, ${ground})`),
      ]}
    >
      <EquippedRoleIconImage role={baseRole} alt={baseRole?.name} style={{width: width * 0.8, height: width * 0.8}} />
      <View style={styles.slots}>
        {Array.from({length: slots}, (_, index) => {
          const role = advancedRoles[index]
          const style = {width: slotSize, height: slotSize}
          if (!role) return <Picture key={index} name="ability_icon_unknown" style={style} />
          return <EquippedRoleIconImage key={index} role={role} alt={role.name} small style={style} />
        })}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {alignItems: 'center', justifyContent: 'space-evenly', borderRadius: BORDER_RADIUS, overflow: 'hidden'},
  slots: {flexDirection: 'row', gap: 1},
})
