/*
 * Draws one role card in full: its picture, rarity, one row per ability slot and, for the player's
 * own card, buttons to equip and upgrade it. RoleCardView reads ownership, game and feature state
 * from the store and turns it into a few flags. rowsOf decides which slots appear and in what
 * order, and SlotRow renders each of them with those flags. One showsDetails state is shared by
 * the rows, so the descriptions open and close together. Changes go out as dispatched operations,
 * and an upgrade first closes the details and the open modals.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {succeeds} from '~/base/answers'
import {hideAllModals, showError, showOnFailure} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {type Operation} from '~/base/store'
import {listText, oneOfText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ItemRarity} from '~/core/records/rarity'
import {KEY_GAME_ID_AND_SERVER_URL} from '~/game/state/status'
import {ADVANCED_ROLE_SLOT, RoleCardAbilityPreview} from '~/rolecards/components/RoleCardAbilityPreview'
import {rarityText, RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {setRoleCardEquipped} from '~/rolecards/operations/collection'
import {showRoleCardAbilityUpgrade, showRoleCardUpgrade} from '~/rolecards/operations/upgrade'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {allowsSeveralCards, mythicalRoleCardsEnabled, ownRoleCardsById} from '~/rolecards/state/collection'
import {hideCardDetails} from '~/rolecards/state/keys'
import {eventArt} from '~/roles/records/eventArt'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {TimerView} from '~/ui/indicators/TimerView'
import {useIsLargeWindow} from '~/ui/layout/window'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'
import {gradient} from '~/ui/webStyle'

/** A wide window has room for the card itself beside its abilities. */
export const useCardViewWidth = () => (useIsLargeWindow() ? 720 : 340)

/**
 * One line of the ability list, before it is joined with the card's own data.
 */
interface Row {
  /**
   * Index into the card's slots, or ADVANCED_ROLE_SLOT for the row that stands for the advanced
   * role.
   */
  readonly slot: number
  /**
   * Rarity named in the hint of a locked row. It is display text only: whether the row is open is
   * decided from the card in SlotRow.
   */
  readonly unlockedAt: ItemRarity
}

/**
 * Builds the rows in display order, which depends on the kind of card. An EPIC card without an
 * event, with candidates and mythical cards enabled, gives 0 COMMON, 1 RARE, advanced EPIC, 2 and
 * 3 LEGENDARY, 4 MYTHICAL. The same card as MYTHICAL gives 0, 1, 2, 3, 4 and then the advanced row
 * at the end.
 */
function rowsOf(card: OwnedRoleCard, hasMythical: boolean): Row[] {
  const row = (slot: number, unlockedAt: ItemRarity) => ({slot, unlockedAt})
  const isMythical = card.rarity === 'MYTHICAL'
  const rows = card.isOldPlayerMigrationCard
    ? [row(ADVANCED_ROLE_SLOT, 'EPIC'), row(0, 'RARE'), row(1, 'EPIC')]
    : [row(0, 'COMMON'), row(1, 'RARE')]
  // Must run before the LEGENDARY rows are pushed, since the push order is the order on screen.
  // Migration cards already start with their advanced row, and mythical ones get it last.
  if (!card.isOldPlayerMigrationCard && !isMythical) rows.push(row(ADVANCED_ROLE_SLOT, 'EPIC'))
  rows.push(row(2, 'LEGENDARY'), row(3, 'LEGENDARY'))
  // The fifth ability is listed just for cards without an event, and just while mythical cards are
  // enabled.
  if (hasMythical && !card.event) rows.push(row(4, 'MYTHICAL'))
  if (isMythical) rows.push(row(ADVANCED_ROLE_SLOT, 'MYTHICAL'))
  // A card without candidates has no advanced role to promise, so its advanced row is dropped
  // here, whichever branch added it.
  return rows.filter(({slot}) => slot !== ADVANCED_ROLE_SLOT || card.advancedRoleCandidates.length > 0)
}

/**
 * Names the advanced role row. A MYTHICAL card lists all the names. Other cards show the first
 * advanced role they have, or a "one of" text over the candidates while they have none: with
 * candidates A and B and no role yet, the text offers A or B.
 */
function advancedRoleText({advancedRoles, advancedRoleCandidates, rarity}: OwnedRoleCard) {
  const {formatString} = strings
  // Falls back to the candidates when no advanced role is set, so a locked row can still tell what
  // may come.
  const names = (advancedRoles.length ? advancedRoles : advancedRoleCandidates).map(role => role.name)
  if (rarity === 'MYTHICAL') return formatString(strings.role_card_advanced_roles_template, listText(names))
  // The non-null assertion holds because names is the advancedRoles list itself whenever that list
  // is not empty.
  return formatString(strings.role_card_advanced_role_template, advancedRoles.length ? names[0]! : oneOfText(names))
}

/**
 * Wraps an operation so that the card details and the modals are gone before it starts. The order
 * matters: if the screen opens as a modal, hiding all modals after it would close it too.
 */
const leaveFor =
  (screen: Operation): Operation =>
  dispatch => {
    dispatch(hideCardDetails())
    dispatch(hideAllModals())
    dispatch(screen)
  }

/**
 * Builds the operation that flips the equipped state of the card as it was passed in. Whether
 * several cards of the base role may be equipped is read through getState when the operation runs,
 * not when the button is drawn. A failure shows an error message.
 */
const toggleEquipped = ({id, equipped, baseRole}: OwnedRoleCard) =>
  showOnFailure(
    (dispatch, getState) =>
      succeeds(() => dispatch(setRoleCardEquipped(id, !equipped, allowsSeveralCards(baseRole)(getState())))),
    showError(strings.role_card_equip_failed),
  )

/**
 * A Row together with the state that RoleCardView shares among the rows. An undefined onPress
 * means that the row has no details to toggle.
 */
interface SlotRowProps extends Row {
  roleCard: OwnedRoleCard
  showsDetails: boolean
  canUpgrade: boolean
  onPress: (() => void) | undefined
}

/**
 * One ability slot: preview, name, optional details and, if the ability has a next tier, an
 * upgrade arrow. The details state lives in the parent, so pressing one row changes them all.
 */
function SlotRow({roleCard, slot, unlockedAt, showsDetails, canUpgrade, onPress}: SlotRowProps) {
  const dispatch = useDispatch()
  // Undefined for a slot that is not filled yet, which is why later reads use optional chaining.
  const ability = roleCard.slots[slot]
  // The advanced row is judged by the card's advanced roles, the other rows by whether the slot
  // holds an ability.
  const isOpen = slot === ADVANCED_ROLE_SLOT ? roleCard.advancedRoles.length > 0 : !!ability
  // An ability with a missing or empty name falls back to its number. Slots count from zero, so
  // slot 2 is shown as ability 3.
  const name =
    slot === ADVANCED_ROLE_SLOT
      ? advancedRoleText(roleCard)
      : ability?.name || strings.formatString(strings.role_card_ability_number, slot + 1)
  // A locked row explains which rarity opens it. An open row without a description gives
  // undefined, and the text element is then left out.
  const details = isOpen
    ? ability?.description
    : strings.formatString(strings.role_card_unlock_by_upgrading_to_rarity, ItemRarity.getStringForRarity(unlockedAt))
  // The upgrade arrow sits beside the row's Touchable, not inside it, so that pressing it does not
  // toggle the details as well. Its 30 point circle with a hitSlop of 7 on each side reacts over
  // 44 points.
  return (
    <View style={[styles.row, isOpen && styles.openRow]}>
      <Touchable focusable={false} role="none" onPress={onPress} style={styles.slot}>
        <RoleCardAbilityPreview roleCard={roleCard} abilityIdx={slot} />
        <View style={styles.texts}>
          <ThemedText style={isOpen ? styles.name : styles.lockedName}>{name}</ThemedText>
          {showsDetails && !!details && (
            <ThemedText variant="small" style={styles.details}>
              {details}
            </ThemedText>
          )}
          {showsDetails && ability && (
            <View style={styles.chips}>
              <ThemedText variant="caption" style={styles.chip}>
                {strings.formatString(strings.tier_label, ability.tier)}
              </ThemedText>
              {!ability.nextTierAbility && (
                <ThemedText variant="caption" style={styles.chip}>
                  {strings.role_card_ability_max}
                </ThemedText>
              )}
            </View>
          )}
        </View>
      </Touchable>
      {canUpgrade && ability?.nextTierAbility && (
        <Touchable
          accessibilityLabel={strings.formatString(strings.role_card_upgrade_named, ability.name)}
          hitSlop={7}
          onPress={() => dispatch(leaveFor(showRoleCardAbilityUpgrade(roleCard, ability)))}
          style={styles.raise}
        >
          <Icon name="arrow-alt-up" size={16} color="#3a2106" />
        </Touchable>
      )}
    </View>
  )
}

/** Everything about a card. The player's own can be equipped and upgraded here, except during a game. */
export function RoleCardView({roleCard}: {roleCard: OwnedRoleCard}) {
  const dispatch = useDispatch()
  // Looked up by id in the player's own collection, since this view can also be given cards that
  // are not the player's.
  const isOwnCard = useQuery(state => ownRoleCardsById(state).has(roleCard.id))
  const inGame = useQuery(state => !!KEY_GAME_ID_AND_SERVER_URL(state))
  const hasMythical = useQuery(mythicalRoleCardsEnabled)
  const isLarge = useIsLargeWindow()
  const maxWidth = useCardViewWidth()
  const [showsDetails, setShowsDetails] = useState(false)

  // A weekly free card is on loan: it can be equipped, but not upgraded, and it shows a countdown
  // if it has an expiration time.
  const isLent = roleCard.weeklyFreeAdvancedRole
  const canChange = isOwnCard && !inGame
  // Covers both the arrows in the rows and the large upgrade button. The button also needs the
  // card to report an available upgrade.
  const canUpgrade = canChange && !isLent
  // Leaving this undefined for a lent card turns off the row presses and removes the question mark
  // icon, so its details stay closed.
  const toggleDetails = isLent ? undefined : () => setShowsDetails(!showsDetails)
  const art = eventArt(roleCard.event)
  // The color needs to be a six-digit hex value, because the shadow below appends 88 to it as the
  // alpha part, about 53 percent opaque.
  const {color, colorDarken02, colorDarken03} = roleCard
  // Built once and placed in one of two spots: beside the facts at width 250 in a large window, or
  // in the head at width 108 otherwise.
  const picture = (
    <RoleCardPreview
      roleCard={roleCard}
      width={isLarge ? 250 : 108}
      hideOwnRoleIcon={!isOwnCard}
      hideEquippedBanner={!canChange}
    />
  )
  return (
    <ThemeProvider isDark>
      <View
        style={[
          styles.card,
          isLarge && styles.wideCard,
          {maxWidth, borderColor: color, backgroundColor: colorDarken03, boxShadow: `0px 0px 40px ${color}88`},
          gradient(colorDarken03, '#1b1736'),
        ]}
      >
        {art && (
          <BackgroundTile
            imageSource={art.roleRevealPattern}
            backgroundColor="transparent"
            patternOpacity={0.05}
            containerStyle={styles.pattern}
          />
        )}
        {isLarge && <View style={styles.widePicture}>{picture}</View>}
        <View style={styles.facts}>
          <View style={styles.head}>
            <View style={styles.texts}>
              <ThemedText variant="display" style={styles.title}>
                {roleCard.baseRole.name}
              </ThemedText>
              <View style={styles.chips}>
                <View style={[styles.rarity, {backgroundColor: colorDarken02, borderColor: color}]}>
                  <ThemedText variant="caption" style={styles.white}>
                    {rarityText(roleCard)}
                  </ThemedText>
                  {isLent && roleCard.expirationTime && (
                    <TimerView
                      endDate={roleCard.expirationTime}
                      formatString={time => time}
                      color="white"
                      fontSize={13}
                    />
                  )}
                </View>
                {toggleDetails && (
                  <Icon
                    name="question-circle"
                    size={22}
                    color="#ffffffcc"
                    accessibilityLabel={strings.role_card_show_details}
                    onPress={toggleDetails}
                  />
                )}
              </View>
              {art && (
                <View style={styles.chips}>
                  <Picture source={art.cardIconSmall} size={24} />
                  <ThemedText variant="caption" style={styles.white}>
                    {strings[art.nameKey]}
                  </ThemedText>
                </View>
              )}
            </View>
            {!isLarge && <View style={styles.picture}>{picture}</View>}
          </View>
          {rowsOf(roleCard, hasMythical).map((row, index) => (
            <SlotRow
              key={index}
              {...row}
              roleCard={roleCard}
              showsDetails={showsDetails}
              canUpgrade={canUpgrade}
              onPress={toggleDetails}
            />
          ))}
          {canChange && (
            <View style={styles.buttons}>
              <MainButton
                title={roleCard.equipped ? strings.role_card_unequip : strings.role_card_equip}
                onPress={() => dispatch(toggleEquipped(roleCard))}
                style={styles.button}
              />
              {canUpgrade && roleCard.upgradeAvailable(hasMythical) && (
                <MainButton
                  isFilled
                  icon={{name: 'stars'}}
                  title={strings.role_card_upgrade}
                  onPress={() => dispatch(leaveFor(showRoleCardUpgrade(roleCard)))}
                  style={styles.button}
                />
              )}
            </View>
          )}
        </View>
      </View>
    </ThemeProvider>
  )
}

/**
 * The negative marginTop of picture shifts the small preview upwards, and the marginTop of 50 on
 * card leaves space for it above the border. The minWidth of 0 on facts lets long texts shrink
 * instead of widening the column on the web.
 */
const styles = StyleSheet.create({
  card: {
    width: '100%',
    flexDirection: 'row',
    minHeight: 400,
    marginTop: 50,
    padding: 12,
    borderWidth: 4,
    borderRadius: 20,
  },
  wideCard: {gap: 32, padding: 28},
  widePicture: {alignSelf: 'center', transform: [{rotate: '-3deg'}]},
  facts: {flex: 1, minWidth: 0, gap: 6},
  pattern: {borderRadius: 16},
  head: {flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 4, marginBottom: 6},
  picture: {marginTop: -62, marginRight: 4, transform: [{rotate: '5deg'}]},
  title: {color: 'white', fontSize: 26, lineHeight: 30},
  white: {color: 'white'},
  rarity: {flexShrink: 1, paddingHorizontal: 10, paddingVertical: 2, borderWidth: 1.5, borderRadius: 12},
  row: {flexDirection: 'row', alignItems: 'center', gap: 6, padding: 5, borderRadius: 15},
  openRow: {backgroundColor: '#ffffff1a'},
  slot: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10},
  texts: {flex: 1},
  name: {color: 'white', fontWeight: '800'},
  lockedName: {color: '#d4cfe2', fontSize: 14},
  details: {color: '#e9e4f2'},
  chips: {flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 4},
  chip: {paddingHorizontal: 8, borderRadius: 9, overflow: 'hidden', backgroundColor: '#ffe9a8', color: '#2a2140'},
  raise: {
    width: 30,
    height: 30,
    marginRight: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: '#f7ac51',
  },
  buttons: {flexDirection: 'row', gap: 8, marginTop: 8},
  button: {flex: 1, paddingHorizontal: 8},
})
