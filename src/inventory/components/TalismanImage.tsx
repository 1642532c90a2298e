/*
 * Draws a talisman as a frame with its role icon or own picture in the middle, and badges for
 * advanced roles on the edge. TalismanImage takes strength and inversion from its caller and reads
 * from the store which set of frames applies. OwnedTalismanImage looks up the player's own values
 * and passes them on, so both are drawn by the same code.
 */
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {clamp} from '~/base/numbers'
import {useQuery} from '~/base/react'
import type {Talisman} from '~/core/records/talisman'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {ownedTalismansById, ownsTalismansPremium} from '~/inventory/state/inventory'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {equippedRoleCardForRole} from '~/rolecards/state/collection'
import type {Role} from '~/roles/records/role'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {useTheme} from '~/ui/theme'

const REWORKED = [
  'talisman_reworked_01',
  'talisman_reworked_02',
  'talisman_reworked_03',
  'talisman_reworked_04',
  'talisman_reworked_05',
  'talisman_reworked_06',
  'talisman_reworked_07',
  'talisman_reworked_08',
] as const
const FIRST = ['talisman_01', 'talisman_02', 'talisman_03', 'talisman_04', 'talisman_05'] as const

/** The frame grows richer with the strength: in steps of 10 or, where talismans are as they were first, in steps of 5. */
export function talismanFrame(strength: number, inverted: boolean, reworked: boolean) {
  // Inversion goes first: such a talisman has one frame, whatever its strength or set.
  if (inverted) return 'talisman_inverted'
  // Strength 10 gives index 0, 25 gives 1 and 80 gives 7. The clamp keeps anything below 10 on the
  // first frame and anything above 80 on the last, so the index always exists.
  if (reworked) return REWORKED[clamp(Math.floor(strength / 10) - 1, 0, 7)]!
  // The case up to 10 is needed: the formula would give 10 the second frame and a strength below 5
  // the index -1. From 11 on it gives the second frame, from 15 the third, and from 25 the last.
  return strength <= 10 ? FIRST[0] : FIRST[Math.min(Math.floor(strength / 5) - 1, 4)]!
}

interface TalismanImageProps {
  talisman: Talisman
  strength?: number | undefined
  inverted?: boolean | undefined
  containerStyle?: StyleProp<ViewStyle>
  /** The advanced roles that it also calls, as badges at its upper edge; the first lies on top. */
  advancedRoles?: readonly Role[] | undefined
}
/**
 * The defaults also apply when a caller passes undefined, so a talisman without known values is
 * drawn at strength 10 and not inverted. Badges need a role; without one they are left out even if
 * advanced roles are given.
 */
export function TalismanImage({
  talisman: {role, imageSource},
  strength = 10,
  inverted = false,
  containerStyle,
  advancedRoles = [],
}: TalismanImageProps) {
  // An offer in the shop is enough for the reworked frames, even before the player owns the
  // premium talismans.
  const offered = useQuery(state => !!gemOfferByType('TALISMANS_PREMIUM')(state))
  const owned = useQuery(ownsTalismansPremium)
  const {look} = useTheme()
  // Two or more badges are smaller and overlap: they stand at -4%, 11% and 26% from the right, 15%
  // apart but 32% wide. The positions are set before the list is reversed, so the first badge
  // keeps the corner and, drawn last, covers its neighbour.
  const size = advancedRoles.length > 1 ? '32%' : '42%'
  return (
    <View style={[styles.square, containerStyle]}>
      <Picture name={talismanFrame(strength, inverted, offered || owned)} style={styles.frame} />
      <View style={styles.inside}>
        {role ? (
          <EquippedRoleIconImage role={role} style={styles.all} />
        ) : (
          <Picture source={imageSource} style={styles.all} />
        )}
      </View>
      {role &&
        advancedRoles
          .map((advanced, at) => (
            <View
              key={advanced.id}
              style={[
                styles.badge,
                {
                  right: `${15 * at - 4}%`,
                  width: size,
                  height: size,
                  backgroundColor: look.raised,
                },
              ]}
            >
              <EquippedRoleIconImage small role={advanced} style={styles.all} />
            </View>
          ))
          .toReversed()}
    </View>
  )
}

/** With the strength that the player has given it, and the advanced roles of their equipped card. */
export function OwnedTalismanImage(props: Pick<TalismanImageProps, 'talisman' | 'containerStyle'>) {
  // Undefined for a talisman that the player does not own; strength and inversion then fall to the
  // defaults of TalismanImage.
  const owned = useQuery(state => ownedTalismansById(state).get(props.talisman.id))
  const card = useQuery(equippedRoleCardForRole(props.talisman.role))
  return (
    <TalismanImage
      {...props}
      advancedRoles={card?.advancedRoles}
      strength={owned?.strength}
      inverted={owned?.inverted}
    />
  )
}

/**
 * The inset of 26% on each side leaves the middle 48% of the square for the picture. Sizes are in
 * percent, so frame, picture and badges scale with the container.
 */
const styles = StyleSheet.create({
  square: {width: '100%', aspectRatio: 1},
  frame: {position: 'absolute', width: '100%', height: '100%'},
  inside: {position: 'absolute', top: '26%', right: '26%', bottom: '26%', left: '26%'},
  all: {width: '100%', height: '100%'},
  badge: {
    position: 'absolute',
    top: 0,
    padding: '5%',
    borderRadius: 999,
    borderWidth: 2,
    borderColor: colors.itemRarityCommon,
  },
})
