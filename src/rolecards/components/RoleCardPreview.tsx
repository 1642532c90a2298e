/*
 * Draws a card's picture at any width, and builds the texts that describe it. The height, icons,
 * slots and name all follow from the width, while places are percentages of the card, so one
 * layout serves both small rows and the large view. The parts are stacked in drawing order: face,
 * event frame, role icons, name, slots, equipped mark, then the caller's children. The same face
 * is wrapped in a button or a plain image, depending on `onPress`.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ItemRarity} from '~/core/records/rarity'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {RoleCardAbilityPreview} from '~/rolecards/components/RoleCardAbilityPreview'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {eventArt} from '~/roles/records/eventArt'
import type {Role} from '~/roles/records/role'
import {Touchable} from '~/ui/buttons/Touchable'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** Height to width. */
export const ASPECT_RATIO = 1.45
export const BORDER_RADIUS = 8
export const DEFAULT_WIDTH = 112
/** Below this width the name would be too small to read. */
const MIN_WIDTH_FOR_NAME = 64

/**
 * A card with a weekly free advanced role is named as such, whatever its rarity. `faceOf` makes
 * the same choice for the picture, so keep the two in step.
 */
export const rarityText = (card: OwnedRoleCard) =>
  card.weeklyFreeAdvancedRole ? strings.weekly_advanced_role : ItemRarity.getStringForRarity(card.rarity)
/**
 * Joins the role's name and rarity with the event's name, if the event has art. The details dialog
 * uses this as its label too, so the equipped state is left out here and added by the preview.
 */
export function cardLabel(card: OwnedRoleCard) {
  const label = strings.formatString(strings.role_card_label, card.baseRole.name, rarityText(card))
  const art = eventArt(card.event)
  return listText([label, art && strings[art.nameKey]])
}

/**
 * The cast and `as const` keep the result a union of exact picture names rather than a plain
 * string, so a rarity without a matching picture can be caught by the type checker.
 */
const faceOf = ({weeklyFreeAdvancedRole, rarity}: OwnedRoleCard) =>
  `role_card_face_${weeklyFreeAdvancedRole ? 'lent' : (rarity.toLowerCase() as Lowercase<ItemRarity>)}` as const

interface RoleCardPreviewProps {
  roleCard: OwnedRoleCard
  width?: number
  onPress?: (() => void) | undefined
  hideEquippedBanner?: boolean
  /** For another player's card: the roles do not wear the icons that the own player has equipped. */
  hideOwnRoleIcon?: boolean
  /** Laid over the card. */
  children?: ReactNode
}

/** The picture of a card. The places in its styles are those of the face's drawing (`assets/roleCards.ts`). */
export function RoleCardPreview({
  roleCard,
  width = DEFAULT_WIDTH,
  onPress,
  hideEquippedBanner,
  hideOwnRoleIcon,
  children,
}: RoleCardPreviewProps) {
  const {baseRole, advancedRoles} = roleCard
  // A width of 100 gives a height of 145.
  const size = {width, height: width * ASPECT_RATIO}
  // The fifth slot appears only if the card has a fifth ability. The slots share 75% of the width:
  // at 112, four are 21 wide and five are 16.8, small enough for tier dots; at 280 they are 52.5
  // and 42, which show numbers.
  const slots = roleCard.ability5 ? [0, 1, 2, 3, 4] : [0, 1, 2, 3]
  const isEquipped = roleCard.equipped && !hideEquippedBanner
  const art = eventArt(roleCard.event)
  // Says that the card is equipped only when the mark is also drawn, so hiding the banner silences
  // both.
  const label = listText([cardLabel(roleCard), isEquipped && strings.role_card_equipped])
  // The key is needed where several advanced roles are mapped; the base role merely shares the
  // helper.
  const medal = (role: Role, side: number) =>
    hideOwnRoleIcon ? (
      <Picture key={role.id} source={role.pngIconFilledSource} size={side} />
    ) : (
      <EquippedRoleIconImage key={role.id} role={role} style={{width: side, height: side}} />
    )

  // The name shrinks with its length to stay on one line. Up to 11 letters the factor is capped at
  // 0.115, so a card 112 wide uses 12.88; a name of 20 letters gets 1.3 / 20 = 0.065, so 7.28.
  // System font scaling is held at 1 because the ribbon's height is tied to the card.
  const face = (
    <>
      <Picture name={faceOf(roleCard)} style={size} />
      {art && <Picture source={art.cardFrame} resizeMode="stretch" style={[styles.layer, size]} />}
      <View style={styles.medal}>{medal(baseRole, width * 0.55)}</View>
      <View style={styles.advanced}>
        {advancedRoles.map(role => medal(role, width * (advancedRoles.length > 1 ? 0.2 : 0.28)))}
      </View>
      {width >= MIN_WIDTH_FOR_NAME && (
        <View style={styles.ribbon}>
          <ThemedText
            maxFontSizeMultiplier={1}
            numberOfLines={1}
            style={[styles.name, {fontSize: width * Math.min(0.115, 1.3 / baseRole.name.length)}]}
          >
            {baseRole.name}
          </ThemedText>
        </View>
      )}
      <View style={styles.tray}>
        {slots.map(index => (
          <RoleCardAbilityPreview
            key={index}
            roleCard={roleCard}
            abilityIdx={index}
            size={(width * 0.75) / slots.length}
          />
        ))}
      </View>
      {isEquipped && (
        <View style={[styles.equipped, {width: width * 0.24, height: width * 0.24, borderWidth: width * 0.018}]}>
          <Icon name="check" size={width * 0.13} color="white" />
        </View>
      )}
      {children}
    </>
  )
  // Without a handler the card is announced as one image with the full label, not as a button that
  // does nothing.
  return onPress ? (
    <Touchable onPress={onPress} accessibilityLabel={label} style={[styles.card, size]} pressedStyle={styles.pressed}>
      {face}
    </Touchable>
  ) : (
    <View role="img" accessibilityLabel={label} style={[styles.card, size]}>
      {face}
    </View>
  )
}

/**
 * `as const` keeps the values as literals, which the style types require once this is spread into
 * the styles below.
 */
const row = {position: 'absolute', flexDirection: 'row', alignItems: 'center'} as const
/**
 * The tray spans 85% of the width and its slots fill 75%, which leaves 10% for the even gaps.
 * Changing the slot factor or these insets alone would upset that balance.
 */
const styles = StyleSheet.create({
  card: {borderRadius: BORDER_RADIUS, boxShadow: '0px 3px 5px #00000040'},
  pressed: {transform: [{scale: 0.96}]},
  layer: {position: 'absolute'},
  medal: {position: 'absolute', left: '22.5%', top: '16.2%'},
  advanced: {...row, right: '6%', bottom: '37%'},
  ribbon: {...row, left: '8%', right: '8%', top: '62.5%', height: '12%', justifyContent: 'center'},
  name: {color: '#3a2410', fontWeight: '800'},
  tray: {...row, left: '7.5%', right: '7.5%', top: '75.5%', bottom: '5%', justifyContent: 'space-evenly'},
  equipped: {
    ...row,
    left: '-3%',
    top: '-2%',
    justifyContent: 'center',
    borderRadius: 99,
    borderColor: '#fff6e0',
    backgroundColor: '#2f8a50',
  },
})
