/** The signs and colours of a badge: to choose from while editing, or only to look at. */
import {useState} from 'react'
import {View} from 'react-native'
import {type Alert, showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {ClanIcon} from '~/clans/components/ClanIcon'
import {MODAL_SELECT_CLAN_ICON} from '~/clans/dialogIds'
import {claimClanIcon, getOwnClanIcons, setClanToEdit} from '~/clans/operations/edit'
import type {Clan} from '~/clans/records/clan'
import {DEFAULT_COLORS, FREE_ICONS, glyphOf, ICON_GROUPS, ownedIconsGroup, type IconGroup} from '~/clans/records/icons'
import {KEY_OWN_CLAN, KEY_CLAN_TO_EDIT, isClanLeader, KEY_OWNED_CLAN_ICONS} from '~/clans/state/clan'
import {featureFlag} from '~/settings/featureFlags/state'
import {Price} from '~/shop/purchase/Price'
import {useBusy} from '~/ui/buttons/busy'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ColorPicker} from '~/ui/inputs/ColorPicker'
import {LoadState} from '~/ui/layout/LoadState'
import {colors} from '~/ui/palette'
import {Icon, ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Shows the badge icons in groups and, on a second page of the same dialog, the colours. An owned
 * icon or a colour is written straight into the draft with setClanToEdit, so no button has to save
 * anything. An icon that is not owned leads to an alert instead: either the reason why the clan
 * cannot claim it, or a question that starts the claim. In read-only use the own clan takes the
 * place of the draft, and neither icons nor colours can be changed.
 */
const useStyles = themedStyles(({look}) => ({
  hint: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 36, borderRadius: 12},
  shrink: {flexShrink: 1},
  group: {marginTop: 10, padding: 8, gap: 4, borderRadius: 14, backgroundColor: look.well},
  heading: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10, paddingHorizontal: 4},
  grow: {flexGrow: 1},
  cells: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  cell: {padding: 2, borderRadius: 12, borderWidth: 2, borderColor: 'transparent'},
  chosen: {borderColor: look.accent},
  locked: {opacity: 0.4},
  colours: {alignItems: 'center', gap: 14},
  swatch: {width: 44, height: 44, margin: 4, borderRadius: 22, alignItems: 'center', justifyContent: 'center'},
  wheel: {alignSelf: 'stretch'},
}))

/** Why the clan cannot claim an icon of the group, if it cannot. */
function obstacle({minXp, goldPrice}: IconGroup, {xp, gold}: Pick<Clan, 'xp' | 'gold'>) {
  const {formatString} = strings
  // Experience is tested first, so a clan that lacks both hears only about the experience.
  if (minXp > xp) return formatString(strings.clan_not_enough_xp, xp, minXp)
  // Having exactly the price is enough: with a price of 500 and 500 gold nothing stands in the
  // way, with 499 the message below is built.
  if (goldPrice <= gold) return undefined
  const cost = formatString(strings.inventory_not_enough_gold_message2, goldPrice)
  return `${strings.clan_claim_quest_not_enough_gold}\n\n${cost}\n${formatString(strings.clans_clan_gold, gold)}`
}

interface GroupProps {
  group: IconGroup
  /**
   * Supplies the look of every badge, the icon to frame as chosen and the xp to compare with the
   * group's minimum.
   */
  clan: Clan
  isOwned: (icon: string) => boolean
  /**
   * Undefined leaves the icons without a touch handler, which is how read-only use is done.
   */
  onPress: ((icon: string) => void) | undefined
}

/**
 * Draws one group with its conditions and icons. Icons that are not owned are dimmed but keep
 * their handler, because touching one is the way to claim it. The note on experience goes away
 * once the clan has enough, while the price stays.
 */
function Group({group, clan, isOwned, onPress}: GroupProps) {
  const styles = useStyles()
  return (
    <View style={styles.group}>
      <View style={styles.heading}>
        <ThemedText variant="heading" style={styles.grow}>
          {strings[group.textKey]}
        </ThemedText>
        {group.minXp > clan.xp && (
          <ThemedText variant="small" secondary>
            {strings.formatString(strings.clan_icons_from_xp, group.minXp)}
          </ThemedText>
        )}
        {group.goldPrice > 0 && <Price price={group.goldPrice} currency="gold" size={14} />}
      </View>
      <View style={styles.cells}>
        {group.icons.map(icon => (
          <View key={icon} style={[styles.cell, icon === clan.icon && styles.chosen, !isOwned(icon) && styles.locked]}>
            <ClanIcon
              clan={clan}
              size={42}
              iconName={glyphOf(icon)}
              accessibilityLabel={glyphOf(icon).replaceAll('-', ' ')}
              onPress={onPress && (() => onPress(icon))}
            />
          </View>
        ))}
      </View>
    </View>
  )
}

/**
 * Offers the fixed colours and, on request, a free choice. The tick compares with the clan's
 * colour in capitals, so a stored "#ab12cd" matches a swatch written "#AB12CD"; a swatch listed in
 * small letters would never be ticked.
 */
function Colours({clan, onChange}: {clan: Clan; onChange: (color: string) => void}) {
  const styles = useStyles()
  // The flag decides only whether the picker also takes typed input; the picker itself is there
  // either way.
  const hasTextInput = useQuery(featureFlag('season41QOLEnabled'))
  // Nothing here sets this back to false, so the wheel stays until the colour page is left, and
  // the pen gives way to it.
  const [showsWheel, setShowsWheel] = useState(false)
  return (
    <View style={styles.colours}>
      <ClanIcon clan={clan} size={96} />
      <View style={styles.cells}>
        {DEFAULT_COLORS.map(color => (
          <Touchable
            key={color}
            accessibilityLabel={`${strings.common_color} ${color}`}
            onPress={() => onChange(color)}
            style={[styles.swatch, {backgroundColor: color}]}
          >
            {color === clan.iconColor.toUpperCase() && <Icon name="check" color={colors.textLight} />}
          </Touchable>
        ))}
        {!showsWheel && (
          <Touchable
            accessibilityLabel={strings.clan_own_color}
            onPress={() => setShowsWheel(true)}
            style={[styles.swatch, {backgroundColor: colors.offerGray}]}
          >
            <Icon name="pen" size={18} color={colors.textLight} />
          </Touchable>
        )}
      </View>
      {showsWheel && (
        <ColorPicker value={clan.iconColor} onChange={onChange} textInputEnabled={hasTextInput} style={styles.wheel} />
      )}
    </View>
  )
}

/**
 * One line of help that opens a longer explanation when touched. Leaders read a different line
 * when they only look than when they edit; for others the line is the same in both cases.
 */
function Hint({readOnly}: {readOnly: boolean | undefined}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const isLeader = useQuery(isClanLeader)
  const leaderHint = readOnly ? strings.clan_icons_leader_claim : strings.clan_icons_how
  const explanation = {
    title: strings.common_clan_icons,
    msg: `${strings.clan_icons_info1}\n${strings.clan_icons_info2}`,
  }
  return (
    <Touchable onPress={() => dispatch(showAlert(explanation))} style={styles.hint}>
      <ThemedIcon name="question-circle" size={16} accent />
      <ThemedText variant="small" secondary style={styles.shrink}>
        {isLeader ? leaderHint : strings.clan_icons_only_leader_can_claim}
      </ThemedText>
    </Touchable>
  )
}

/**
 * Decides which clan is shown and what a touch does, and switches between the icons and the
 * colours. Both pages belong to one component, so going from one to the other keeps the dialog
 * open.
 */
export function SelectClanIconModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {readOnly} = useDialogData(MODAL_SELECT_CLAN_ICON)
  const ownClan = useQuery(KEY_OWN_CLAN)?.clan
  const draft = useQuery(KEY_CLAN_TO_EDIT)
  // May be undefined, in which case only the free icons count as owned.
  const ownedIcons = useQuery(KEY_OWNED_CLAN_ICONS)
  const load = useLoad(getOwnClanIcons())
  // The first value keeps the dialog in its loading state during a claim. The second can be
  // absent, hence the optional call in handlePositive.
  const [isClaiming, claim] = useBusy((icon: string) => dispatch(claimClanIcon(icon)))
  const [showsColours, setShowsColours] = useState(false)
  // Read-only use never gets as far as setClanToEdit, because it passes no onPress and leaves out
  // the button for the colours. Otherwise the own clan would be written over the draft.
  const clan = readOnly ? ownClan : draft
  // Has to stay below the hooks: React needs the same hooks in the same order on every render,
  // also when there is no clan yet.
  if (!clan) return null

  const isOwned = (icon: string) => FREE_ICONS.includes(icon) || !!ownedIcons?.includes(icon)
  // Owned icons come first. Groups without icons are dropped, so a clan that owns none does not
  // see an empty heading.
  const groups = [ownedIconsGroup(ownedIcons ?? []), ...ICON_GROUPS].filter(({icons}) => icons.length)
  // An owned icon is taken and the dialog closes. For any other icon only an alert is shown, and
  // this method leaves the draft as it is.
  const choose = (group: IconGroup, icon: string) => {
    if (isOwned(icon)) {
      // A copy of the current draft, so that the name, the colour and all other edits survive.
      dispatch(setClanToEdit(clan.copy({icon})))
      return close()
    }
    // The draft's gold is as old as the draft.
    const payer = ownClan ?? clan
    // Undefined if the clan can pay and has the experience; the last line of this method chooses
    // the alert by that.
    const msg = obstacle(group, payer)
    const question: Alert = {
      title: strings.common_buy,
      msg: strings.formatString(strings.clan_claim_icon, group.goldPrice, payer.gold),
      negativeBtnText: strings.common_cancel,
      positiveBtnText: strings.common_buy,
      // Only agreeing starts the claim, and it goes through useBusy so that the dialog shows the
      // wait.
      handlePositive: () => claim?.(icon),
    }
    // With an obstacle the alert carries the message alone and offers no purchase.
    dispatch(showAlert(msg ? {msg} : question))
  }

  // The colours take the place of the icons, and the button leads back to them instead of closing.
  // Each colour has already gone into the draft by then, so there is nothing to confirm.
  if (showsColours)
    return (
      <Dialog
        staysOpenOnTouchBeside
        title={strings.common_color}
        positiveBtnText={strings.common_ok}
        handlePositive={() => setShowsColours(false)}
        doNotHideOnBtnTouch
      >
        <Colours clan={clan} onChange={iconColor => dispatch(setClanToEdit(clan.copy({iconColor})))} />
      </Dialog>
    )
  // Touching a button does not hide this dialog by itself: OK closes it explicitly, while the
  // colour button must leave it open to show the other page. In read-only use the list of extra
  // buttons holds just false.
  return (
    <Dialog
      title={strings.common_clan_icons}
      isLoading={isClaiming}
      showDivider
      doNotHideOnBtnTouch
      positiveBtnText={strings.common_ok}
      handlePositive={close}
      handleNegative={close}
      buttons={[!readOnly && {title: strings.common_change_color, onPress: () => setShowsColours(true)}]}
    >
      <Hint readOnly={readOnly} />
      <LoadState load={load}>
        {groups.map(group => (
          <Group
            key={group.textKey}
            group={group}
            clan={clan}
            isOwned={isOwned}
            onPress={readOnly ? undefined : icon => choose(group, icon)}
          />
        ))}
      </LoadState>
    </Dialog>
  )
}
