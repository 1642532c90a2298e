/** A clan's banner, figures and description, and what the viewer can do with it. */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {config} from '~/base/config'
import {showAlert, showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {labelled, numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ClanIcon} from '~/clans/components/ClanIcon'
import {offeredActions, type PageAction} from '~/clans/details/actions'
import {ClanBanner} from '~/clans/details/ClanBanner'
import {SmallButton} from '~/clans/details/SmallButton'
import {MODAL_SELECT_CLAN_ICON} from '~/clans/dialogIds'
import {joinOrAsk} from '~/clans/operations/membership'
import type {ClanWithDetails} from '~/clans/records/clan'
import {ownClanId} from '~/clans/state/clan'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {introWasVisited} from '~/intros/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {LinkedText} from '~/ui/chat/lineParts'
import {Badge} from '~/ui/indicators/Badge'
import {colors} from '~/ui/palette'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

/**
 * The figures wrap by pairs, not singly: XP stays beside the member count and gold beside gems,
 * even where the window has room for only one pair in a row.
 */
const useStyles = themedStyles(() => ({
  overview: {gap: 14},
  figures: {flexDirection: 'row', flexWrap: 'wrap', gap: 6},
  pair: {flexGrow: 1, flexDirection: 'row', gap: 6},
  figure: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    minHeight: 34,
    paddingHorizontal: 8,
    borderRadius: 17,
    backgroundColor: colors.semiTransparentBackground,
  },
  description: {paddingHorizontal: 4},
  tiles: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-evenly', rowGap: 8},
  tile: {minWidth: 58, alignItems: 'center', gap: 4, paddingVertical: 2, borderRadius: 12},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: 6},
}))

/**
 * A pill with an icon and a value. It becomes a button only when there is something to tell on a
 * tap; otherwise it is a plain view that a screen reader takes as one element.
 */
function Figure({
  icon,
  value,
  label,
  onPress,
}: {
  icon: ReactNode
  value: string
  label: string
  onPress?: () => unknown
}) {
  const styles = useStyles()
  const content = (
    <>
      {icon}
      <ThemedText variant="caption">{value}</ThemedText>
    </>
  )
  // The icon alone does not say what the number means, so the label is joined with the value for
  // screen readers. Both variants share these props to look and read the same.
  const props = {accessibilityLabel: labelled(label, value), style: styles.figure}
  return onPress ? (
    <Touchable {...props} onPress={onPress}>
      {content}
    </Touchable>
  ) : (
    <View {...props} role="img" accessible>
      {content}
    </View>
  )
}

/**
 * XP and member count are shown for any clan, the treasury only for the viewer's own.
 */
function Figures({details, isOwn}: {details: ClanWithDetails; isOwn: boolean}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const {clan} = details
  // The same configured limits feed the figure and its explanation. With 12 accepted members and a
  // limit of 50 the pill reads 12/50; open requests are not in the first number.
  const {maxMemberCount, maxCoLeaderCount} = config.clans
  const explainCount = () =>
    dispatch(
      showAlert({
        title: strings.clan_members_count,
        msg: strings.formatString(strings.clan_members_count_info_msg, maxMemberCount, maxCoLeaderCount),
        positiveBtnText: strings.common_ok,
      }),
    )
  return (
    <View style={styles.figures}>
      <View style={styles.pair}>
        <Figure icon={<Picture name="icon_xp" size={18} />} value={clan.xpFormatted()} label={strings.clan_total_xp} />
        <Figure
          icon={<ThemedIcon name="users" size={14} accent />}
          value={`${details.acceptedMemberCount}/${maxMemberCount}`}
          label={strings.clan_members_count}
          onPress={explainCount}
        />
      </View>
      {isOwn && (
        <View style={styles.pair}>
          <Figure
            icon={<Picture name="silver_coin" size={18} />}
            value={numberText(clan.gold)}
            label={strings.clan_treasury_gold}
          />
          <Figure
            icon={<Picture name="gem" size={18} />}
            value={numberText(clan.gems)}
            label={strings.clan_treasury_gems}
          />
        </View>
      )}
    </View>
  )
}

/**
 * The own clan's badge opens the choice of icons, and blinks until it has been tapped for the
 * first time.
 */
function OwnBadge({details}: {details: ClanWithDetails}) {
  const dispatch = useDispatch()
  const wasVisited = useQuery(introWasVisited(introIds.CLAN_ICON_VISITED))
  const showIcons = () => {
    // Marking the visit is not awaited, so the dialog opens at once. The mark is also what ends
    // the blinking, through wasVisited.
    void dispatch(markVisited(introIds.CLAN_ICON_VISITED))
    // Opened for looking only from here, whatever the viewer's rank.
    dispatch(showModal(MODAL_SELECT_CLAN_ICON, {readOnly: true}))
  }
  return <ClanIcon clan={details.clan} size={84} onPress={showIcons} showAnimation={!wasVisited} />
}

/**
 * A picture button for the daily actions. Unlike SmallButton it has no busy state, so a second tap
 * is not held back while the first one runs.
 */
function Tile({action, picture, onPress}: {action: PageAction; picture: PictureName; onPress: () => unknown}) {
  const styles = useStyles()
  // An action without a hasNews query counts as having none. The query runs inside the tile, so a
  // change of news redraws this tile and not the whole list.
  const hasNews = useQuery(state => !!action.hasNews?.(state))
  return (
    <Touchable onPress={onPress} style={styles.tile}>
      <View>
        <Picture name={picture} size={54} />
        <Badge count={hasNews} />
      </View>
      <ThemedText variant="caption">{strings[action.title]}</ThemedText>
    </Touchable>
  )
}

/**
 * Sorts the offered actions into picture tiles and small buttons, keeping their order within each
 * group.
 */
function Actions({details, canEditClan}: {details: ClanWithDetails; canEditClan: boolean}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // The query filters into a new array each time it runs. Comparing by items keeps the same
  // actions from passing for a change on every update of the store.
  const actions = useQuery(offeredActions(canEditClan), sameItems)
  const tiles: ReactNode[] = []
  const buttons: ReactNode[] = []
  for (const action of actions) {
    const {title, look, right} = action
    // Returns what the dispatch gives back, which lets a small button stay busy until an
    // operation's promise settles.
    const run = () => dispatch(action.run(details))
    // The look is a union without a tag, so the presence of the picture key tells the kinds apart
    // and narrows the type for both branches. Titles serve as keys and must therefore differ
    // between actions.
    if ('picture' in look) tiles.push(<Tile key={title} action={action} picture={look.picture} onPress={run} />)
    else
      buttons.push(
        <SmallButton
          key={title}
          title={strings[title]}
          glyph={look.glyph}
          isDanger={right === 'leave'}
          onPress={run}
        />,
      )
  }
  return (
    <>
      <View style={styles.tiles}>{tiles}</View>
      <View style={styles.buttons}>{buttons}</View>
    </>
  )
}

/**
 * Shared with the page component around the overview, which passes these props through.
 */
export interface ClanDetailsProps {
  clanWithDetails: ClanWithDetails
  /** On the clans screen, where the editor can take the page's place. */
  canEditClan?: boolean
  /**
   * Decided by the caller. When left out there is no join button, and the overview does not check
   * for itself whether joining is possible.
   */
  canJoinClan?: boolean
}

/**
 * Whether the clan is the viewer's own decides three things together: the badge that can be
 * tapped, the treasury and the row of actions. The description is left out when empty.
 */
export function ClanOverview({clanWithDetails: details, canEditClan = false, canJoinClan}: ClanDetailsProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const {clan} = details
  const isOwn = useQuery(ownClanId) === clan.id
  // Needed for the wording of the join button, since the same clan may take one player directly
  // and want a request from another. The operation dispatched is the same in both cases.
  const playerId = useQuery(ownPlayerId)
  return (
    <View style={styles.overview}>
      <ClanBanner clan={clan} badge={isOwn ? <OwnBadge details={details} /> : <ClanIcon clan={clan} size={84} />}>
        <Figures details={details} isOwn={isOwn} />
      </ClanBanner>
      {!!clan.description && (
        <View style={styles.description}>
          <LinkedText>{clan.description}</LinkedText>
        </View>
      )}
      {isOwn && <Actions details={details} canEditClan={canEditClan} />}
      {canJoinClan && (
        <MainButton
          isFilled
          title={details.needsRequestFrom(playerId) ? strings.clan_ask_to_join : strings.clan_join}
          onPress={() => dispatch(joinOrAsk(details))}
        />
      )}
    </View>
  )
}
