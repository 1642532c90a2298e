/** Both upgrades: ask, send, celebrate, and show the card as the server has it now. */
import {useState, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {UnknownOutcomeError} from '~/base/carryOut'
import {AccountLeftError} from '~/base/errors'
import {ServerError} from '~/base/http/requests'
import {Logger} from '~/base/logger'
import {isStillOpen, showError} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery, useStore} from '~/base/react'
import {SCREEN_ROLE_CARDS_ABILITY_UPGRADE} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getChallengesProgress} from '~/challenges/operations/load'
import {rarityText, RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {upgradeRoleCard, upgradeRoleCardAbility} from '~/rolecards/operations/upgrade'
import type {RoleCardAbility} from '~/rolecards/records/ability'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {KEY_ROLE_CARD_ABILITY_UPGRADE_ABILITY, showChangedCard, type Cards} from '~/rolecards/state/keys'
import {
  isAbilityToUpgrade,
  roleCardAbilityUpgradeCardsToUse,
  roleCardAbilityUpgradeCardToUpgrade,
  roleCardAbilityUpgradeRequiredCardsCount,
  roleCardsToUseDuringUpgrade,
  roleCardToUpgrade,
  roleCardToUpgradePreview,
  roleCardUpgradeIsComplete,
} from '~/rolecards/state/upgrade'
import {AbilityPicture, AbilityRow, tierText} from '~/rolecards/upgrade/AbilityRow'
import {rarityUpgradeText} from '~/rolecards/upgrade/rarityUpgradeText'
import {BeforeAndAfter, Stage} from '~/rolecards/upgrade/Stage'
import {UpgradeCeremony, type Upgraded} from '~/rolecards/upgrade/UpgradeCeremony'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

interface UpgradeConfirmationProps {
  readonly roleCard: OwnedRoleCard | undefined
  readonly sacrifices: Cards
  /** False once a reload has taken a chosen card away. */
  readonly isComplete: boolean
  readonly title: string | undefined
  readonly msg: string | undefined
  /**
   * Shown on the stage above the question, and hidden while the request runs.
   */
  readonly children: ReactNode
  /**
   * Both upgrade operations fit this type: they take the callback that receives the upgraded card.
   */
  readonly upgrade: typeof upgradeRoleCard
  readonly headlineOf: (upgraded: OwnedRoleCard) => string
  /** Runs after a success, before the card's details open. */
  readonly onDone: () => void
}

/**
 * The dialog passes through the question, the running request and the ceremony, which replaces the
 * form as soon as upgraded is set. The two exported modals supply cards, texts and the operation;
 * this component runs the course from the tap to the card's details.
 */
function UpgradeConfirmation({
  roleCard,
  sacrifices,
  isComplete,
  title,
  msg,
  children,
  upgrade,
  headlineOf,
  onDone,
}: UpgradeConfirmationProps) {
  const dispatch = useDispatch()
  const store = useStore()
  const close = useCloseDialog()
  const dialog = useDialogData()
  const {look} = useTheme()
  const [isLoading, setIsLoading] = useState(false)
  const [problem, setProblem] = useState<string>()
  const [upgraded, setUpgraded] = useState<Upgraded>()
  // A tap beside the dialog closes it while the request runs, and another card's may be open by then. The outcome must be
  // told all the same.
  const isOpen = () => isStillOpen(dialog)(store.getState())

  // Closing comes first and the details last, so that onDone can leave a screen before the details
  // open. The default applies after the ceremony, which the player has seen in the open dialog.
  function finish(card: OwnedRoleCard, isStillHere = true) {
    close()
    onDone()
    if (isStillHere) dispatch(showChangedCard(card))
  }
  function fail(error: unknown) {
    Logger.logFailure(error)
    if (error instanceof AccountLeftError || error instanceof UnknownOutcomeError) return
    // A refusal by the server gets its own text; the failures that remain share the general one.
    const isRefused = error instanceof ServerError && error.isRefusal
    const text = isRefused ? strings.role_card_upgrade_refused : strings.role_card_upgrade_failed
    // A closed dialog cannot show the text any more, so the error is then dispatched to be shown
    // apart from it.
    if (isOpen()) setProblem(text)
    else dispatch(showError(text))
  }
  async function confirm() {
    // The text of an earlier try must not stand beside the new request.
    setProblem(undefined)
    setIsLoading(true)
    // Taken before the request, because the place is compared with where the player is when the
    // answer comes.
    const isStillHere = NavigationService.rememberPlace()
    // Called by the operation with the upgraded card. An open dialog moves on to the ceremony; a
    // closed one skips it, and the details open just if the outcome is still awaited and the
    // player has not gone elsewhere.
    const show = (after: OwnedRoleCard, isAwaited: boolean) => {
      // Card and sacrifices are the values of the render in which the button was tapped, so the
      // ceremony has the old card for comparison even if the store holds the new one by now.
      if (roleCard && isOpen()) setUpgraded({before: roleCard, after, sacrifices})
      else finish(after, isAwaited && isStillHere())
    }
    // The catch turns a failure into a normal end, so loading stops in both cases.
    await dispatch(upgrade(show)).catch(fail)
    setIsLoading(false)
  }

  if (upgraded)
    return (
      <UpgradeCeremony
        {...upgraded}
        testID={dialog.modalId}
        headline={headlineOf(upgraded.after)}
        onDone={() => finish(upgraded.after)}
      >
        <Gains {...upgraded} />
      </UpgradeCeremony>
    )
  // An incomplete choice takes away the message and the button's text. The title has a default,
  // because the card it is built from may be missing.
  return (
    <FormDialog
      header={!isLoading && roleCard && <Stage>{children}</Stage>}
      title={title ?? strings.role_card_upgrade}
      msg={isComplete ? msg : undefined}
      isLoading={isLoading}
      positiveBtnText={isComplete ? strings.role_card_upgrade : undefined}
      handlePositive={confirm}
    >
      {problem && (
        <ThemedText role="alert" style={[styles.problem, {color: look.danger}]}>
          {problem}
        </ThemedText>
      )}
    </FormDialog>
  )
}

/** Up to this many gains are described; more are only named. */
const MOST_DESCRIBED = 2

/**
 * A gain is what the new card has and the old one lacks. Abilities are matched by id, roles by
 * object identity, so both cards have to draw on the same role objects.
 */
function Gains({before, after}: Upgraded) {
  const abilities = after.abilities.filter(ability => !before.abilities.some(({id}) => id === ability.id))
  const roles = after.advancedRoles.filter(role => !before.advancedRoles.includes(role))
  // Two abilities and one role make three, which is over the limit, and are joined as names with
  // the role first; one of each makes two and gets full rows.
  if (abilities.length + roles.length > MOST_DESCRIBED)
    return <ThemedText style={styles.centred}>{[...roles, ...abilities].map(({name}) => name).join(' · ')}</ThemedText>
  return (
    <>
      {roles.map(role => (
        <View key={role.id} style={styles.role}>
          <Picture source={role.pngIconFilledSource} size={40} />
          <ThemedText variant="heading" style={styles.shrinks}>
            {strings.formatString(strings.role_card_advanced_role_template, role.name)}
          </ThemedText>
        </View>
      ))}
      {abilities.map(ability => (
        <AbilityRow key={ability.id} roleCard={after} ability={ability} />
      ))}
    </>
  )
}

/**
 * Feeds the shared dialog from the store for a rise in rarity. The message needs both card and
 * preview, and the challenge progress is requested after a success without being waited for.
 */
export function UpgradeRoleCardConfirmationModal() {
  const dispatch = useDispatch()
  const roleCard = useQuery(roleCardToUpgrade)
  const preview = useQuery(roleCardToUpgradePreview)
  const sacrifices = useQuery(roleCardsToUseDuringUpgrade)
  const isComplete = useQuery(roleCardUpgradeIsComplete)
  return (
    <UpgradeConfirmation
      roleCard={roleCard}
      sacrifices={sacrifices}
      isComplete={isComplete}
      title={roleCard && strings.formatString(strings.role_card_upgrade_confirmation_title, roleCard.baseRole.name)}
      msg={roleCard && preview && rarityUpgradeText(roleCard, preview.rarity, sacrifices.length)}
      upgrade={upgradeRoleCard}
      headlineOf={rarityText}
      onDone={() => void dispatch(getChallengesProgress(true))}
    >
      <BeforeAndAfter
        before={roleCard && <RoleCardPreview roleCard={roleCard} width={88} hideEquippedBanner />}
        after={preview && <RoleCardPreview roleCard={preview} width={88} />}
      />
    </UpgradeConfirmation>
  )
}

/** The player may have left by themselves while the request ran, or may be about to upgrade another ability. */
const leaveAbilityScreen =
  (card: OwnedRoleCard | undefined, ability: RoleCardAbility | undefined): Operation =>
  (_, getState) => {
    const isInFront = NavigationService.isScreenInForeground(SCREEN_ROLE_CARDS_ABILITY_UPGRADE)
    // Being in front is not enough: the store is also asked about this card and ability, since
    // going back would otherwise close a screen the player now uses for another upgrade.
    if (isInFront && isAbilityToUpgrade(card, ability)(getState())) void NavigationService.back()
  }

export function UpgradeRoleCardAbilityConfirmationModal() {
  const dispatch = useDispatch()
  const roleCard = useQuery(roleCardAbilityUpgradeCardToUpgrade)
  const ability = useQuery(KEY_ROLE_CARD_ABILITY_UPGRADE_ABILITY)
  const sacrifices = useQuery(roleCardAbilityUpgradeCardsToUse)
  const requiredCount = useQuery(roleCardAbilityUpgradeRequiredCardsCount)
  // Undefined if the ability has no next tier or is itself missing; either way the choice counts
  // as incomplete and the message is left out.
  const next = ability?.nextTierAbility
  // Both sides are built the same way, and a side stays empty if the card or its tier is missing.
  const [before, after] = [ability, next].map(
    each =>
      roleCard &&
      each && (
        <View key={each.id} style={styles.tier}>
          <AbilityPicture roleCard={roleCard} ability={each} size={64} />
          <ThemedText variant="caption">{tierText(each)}</ThemedText>
        </View>
      ),
  )
  // The number must match exactly: with three required, two chosen cards are incomplete. The
  // headline names the next tier and ignores the card handed to it.
  return (
    <UpgradeConfirmation
      roleCard={roleCard}
      sacrifices={sacrifices}
      isComplete={!!roleCard && !!next && sacrifices.length === requiredCount}
      title={strings.role_card_ability_upgrade_confirmation_title}
      msg={next && strings.formatString(strings.role_card_ability_upgrade_confirmation_msg, requiredCount, next.tier)}
      upgrade={upgradeRoleCardAbility}
      headlineOf={() => (next ? tierText(next) : '')}
      onDone={() => dispatch(leaveAbilityScreen(roleCard, ability))}
    >
      <BeforeAndAfter before={before} after={after} />
    </UpgradeConfirmation>
  )
}

/**
 * A long role name may shrink and wrap beside its picture instead of running past the edge.
 */
const styles = StyleSheet.create({
  problem: {marginTop: 12, textAlign: 'center'},
  centred: {textAlign: 'center'},
  role: {flexDirection: 'row', alignItems: 'center', gap: 12},
  shrinks: {flexShrink: 1},
  tier: {alignItems: 'center', gap: 12},
})
