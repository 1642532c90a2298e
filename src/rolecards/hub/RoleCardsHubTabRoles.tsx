/*
 * Draws the wall of roles, either just those in the quick game or all of them under headings for
 * advanced and other roles. `roleWall` supplies the cells with their card counts and lock state;
 * the tab cuts them into rows and mixes those with heading ids in one list, so that headings and
 * rows scroll together. A tap on a role opens its details, locked or not.
 */
import {StyleSheet, View} from 'react-native'
import {showAlert, showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {ASPECT_RATIO, RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {useCardGrid} from '~/rolecards/components/useCardGrid'
import {MODAL_ROLE_CARDS_INFO} from '~/rolecards/dialogIds'
import {roleWall, type RoleCell} from '~/rolecards/state/roleWall'
import {teamTone} from '~/roles/components/teamTone'
import {MODAL_ROLE_DETAILS} from '~/roles/dialogIds'
import {eventArt} from '~/roles/records/eventArt'
import {MainButton} from '~/ui/buttons/MainButton'
import {Card} from '~/ui/layout/Card'
import {List} from '~/ui/layout/List'
import {inRows} from '~/ui/layout/rows'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {breakableName} from '~/base/texts/breakableName'
import {centred} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {gradient} from '~/ui/webStyle'

/**
 * Holds text keys and not texts, so they are looked up in `strings` at the time of drawing. `as
 * const` keeps the keys literal, and the section ids are taken from this object, so a new section
 * starts here.
 */
const HEADINGS = {
  advanced: {title: 'outfits_wishlist_advanced_roles', help: 'role_card_advanced_roles_help'},
  other: {title: 'role_card_other_roles', help: 'role_card_other_roles_help'},
} as const
type SectionId = keyof typeof HEADINGS

/**
 * Both sections share one alert. Only `advanced` adds a button to the card explanation; for
 * `other` the entry in `buttons` is false.
 */
const showHelp =
  (section: SectionId): Operation =>
  dispatch =>
    dispatch(
      showAlert({
        title: strings[HEADINGS[section].title],
        msg: strings[HEADINGS[section].help],
        positiveBtnText: strings.common_ok,
        buttons: [
          section === 'advanced' && {
            title: strings.common_more_info,
            onPress: () => dispatch(showModal(MODAL_ROLE_CARDS_INFO)),
          },
        ],
      }),
    )

function Heading({section}: {section: SectionId}) {
  const dispatch = useDispatch()
  return (
    <View style={styles.heading}>
      <ThemedText variant="title">{strings[HEADINGS[section].title]}</ThemedText>
      <ThemedIcon name="question-circle" size={22} disabled onPress={() => dispatch(showHelp(section))} />
    </View>
  )
}

/**
 * A base role with an equipped card is drawn as that card. Any other role gets a plain front with
 * its icon, and an advanced role with an equipped card is framed in the card's colour. The corner
 * badge shows a number from two equipped cards on: a base role with one has no badge, an advanced
 * role with one has the card picture, and either with three shows 3.
 */
function Cell({cell, width}: {cell: RoleCell; width: number}) {
  const dispatch = useDispatch()
  const themed = useStyles()
  const {role, isAdvanced, isLocked, equippedCard, equippedCount, ownedCount} = cell
  const showDetails = () => dispatch(showModal(MODAL_ROLE_DETAILS, {role}))
  // Can be missing, in which case the front has no event pattern behind the icon.
  const art = eventArt(role.event)
  // Used below with two hex digits of alpha appended, `88` for about half opaque and `00` for
  // clear, so it has to be a six-digit hex colour.
  const {deep} = teamTone(role)
  return (
    <View>
      {equippedCard && !isAdvanced ? (
        <RoleCardPreview roleCard={equippedCard} width={width} hideEquippedBanner onPress={showDetails} />
      ) : (
        <Card
          flush
          accessibilityLabel={isLocked ? strings.formatString(strings.role_card_locked, role.name) : undefined}
          onPress={showDetails}
          style={[
            styles.front,
            {width, height: width * ASPECT_RATIO - 4},
            equippedCard && {borderWidth: 4, borderColor: equippedCard.color},
          ]}
        >
          <View style={[styles.window, !isLocked && gradient(`${deep}88`, `${deep}00`)]}>
            {art && (
              <BackgroundTile
                imageSource={art.roleRevealPattern}
                backgroundColor={art.roleRevealBackgroundColorDark}
                patternOpacity={0.3}
              />
            )}
            <View style={isLocked && styles.locked}>
              <EquippedRoleIconImage role={role} style={{width: width * 0.76, height: width * 0.76}} />
            </View>
          </View>
          <View style={styles.facts}>
            <ThemedText
              variant="caption"
              numberOfLines={2}
              secondary={isLocked}
              style={[styles.name, width > 140 && styles.largeName]}
            >
              {breakableName(role.name)}
            </ThemedText>
            {ownedCount > 0 && (
              <View style={themed.count}>
                <Picture name="icon_cards" size={18} alt={strings.role_cards_owned} />
                <ThemedText variant="caption">{ownedCount}</ThemedText>
              </View>
            )}
          </View>
          {isLocked && <ThemedIcon name="lock" size={16} disabled containerStyle={styles.lock} />}
        </Card>
      )}
      {equippedCard && (isAdvanced || equippedCount > 1) && (
        <View style={themed.badge}>
          {equippedCount > 1 ? (
            <ThemedText variant="heading">{equippedCount}</ThemedText>
          ) : (
            <Picture name="icon_cards" size={22} alt={strings.role_card_equipped} />
          )}
        </View>
      )}
    </View>
  )
}

interface Props {
  /** Otherwise only the base roles of today's quick game. */
  showAllRoles: boolean
  /**
   * The tab cannot widen the list itself; the parent keeps the choice, which therefore survives a
   * change to another tab.
   */
  handleShowAllRoles: () => void
}

/**
 * The footer button is present only in the short list, and pressing it makes the parent pass
 * `showAllRoles` as true.
 */
export function RoleCardsHubTabRoles({showAllRoles, handleShowAllRoles}: Props) {
  const {base, inQuickGame, advanced, other} = useQuery(roleWall)
  const {columns, gap, padding, rowHeight, cardWidth} = useCardGrid()
  // Uses the column count of the card grid, so roles and cards line up in the same widths.
  const rows = (cells: readonly RoleCell[]) => inRows(cells, columns)
  // A string stands for a heading and an array for a row, and both `keyOf` and `draw` tell them
  // apart by that. A row's key is the id of its first role, so rows must not be empty and no two
  // may start with the same role. The headings are listed even when their section has no cells.
  const items: readonly (SectionId | readonly RoleCell[])[] = showAllRoles
    ? [...rows(base), 'advanced', ...rows(advanced), 'other', ...rows(other)]
    : rows(inQuickGame)
  return (
    <List
      items={items}
      gap={gap}
      rowHeight={rowHeight}
      padding={padding}
      keyOf={item => (typeof item === 'string' ? item : item[0]!.role.id)}
      draw={item =>
        typeof item === 'string' ? (
          <Heading section={item} />
        ) : (
          <View style={[styles.row, {gap}]}>
            {item.map(cell => (
              <Cell key={cell.role.id} cell={cell} width={cardWidth} />
            ))}
          </View>
        )
      }
      footer={
        !showAllRoles && (
          <MainButton title={strings.common_show_all_roles} onPress={handleShowAllRoles} style={styles.showAll} />
        )
      }
    />
  )
}

/**
 * `row` is centred, so a last row with fewer cells sits in the middle. `heading` sets its
 * direction after spreading `centred`, so that its own value holds.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center'},
  heading: {...centred, flexDirection: 'row', gap: 10, paddingTop: 18, paddingBottom: 4},
  front: {borderRadius: 10},
  window: {...centred, flex: 1},
  facts: {...centred, gap: 3, minHeight: 42, paddingHorizontal: 3, paddingBottom: 8},
  name: {textAlign: 'center', lineHeight: 15},
  largeName: {fontSize: 16, lineHeight: 19},
  locked: {opacity: 0.3},
  lock: {position: 'absolute', top: 8, right: 8},
  showAll: {alignSelf: 'center', marginVertical: 24},
})
/**
 * Only the styles that take colours from the theme are here. The badge overlaps the card's corner
 * and ignores pointer events, so a tap on it still reaches the card below.
 */
const useStyles = themedStyles(({look}) => ({
  count: {...centred, flexDirection: 'row', gap: 4, paddingHorizontal: 8, borderRadius: 10, backgroundColor: look.well},
  badge: {
    ...centred,
    position: 'absolute',
    top: -5,
    right: -5,
    width: 32,
    height: 32,
    borderRadius: 16,
    borderWidth: 2,
    borderColor: look.wellEdge,
    backgroundColor: look.card,
    pointerEvents: 'none',
  },
}))
