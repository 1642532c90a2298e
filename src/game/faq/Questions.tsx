/** Questions that open and close. Several can be open at once. */
import {useState, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {config} from '~/base/config'
import {faqApi} from '~/game/faq/api'
import {claimBanPanItem} from '~/inventory/operations/claiming'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {GAME_LOGIC, PROMISE, type Answer, type Entry} from '~/game/faq/entries'
import type {GameLogicInfoEntry} from '~/game/faq/records'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {Roles} from '~/roles/records/roles'
import {ThemedHyperlink} from '~/ui/buttons/Hyperlink'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

interface FoldProps {
  readonly title: string
  /** Of a question, not the question itself. */
  readonly isPart?: boolean
  /**
   * Read only when the fold is mounted, as it seeds the state; a later change neither opens nor
   * closes it.
   */
  readonly isOpenAtFirst?: boolean
  /**
   * Called at each opening by a press, but not at closing, nor for a fold that starts open.
   */
  readonly onOpen?: () => void
  readonly children: ReactNode
}
/**
 * Keeps its own open state, so folds do not know of each other and opening one closes no other.
 */
function Fold({title, isPart = false, isOpenAtFirst = false, onOpen, children}: FoldProps) {
  const themed = useStyles()
  const [isOpen, setIsOpen] = useState(isOpenAtFirst)
  const toggle = () => {
    setIsOpen(!isOpen)
    // `isOpen` is still the value from before the press, because the new state shows only in the
    // next render. False here therefore means that the fold is just opening.
    if (!isOpen) onOpen?.()
  }
  // The children are mounted only while the fold is open. Closing a question thus forgets which of
  // its parts were open, and they start afresh from `isOpenAtFirst`.
  return (
    <View style={!isPart && themed.entry}>
      <Row title={title} isOpen={isOpen} onPress={toggle} isInner={isPart} />
      {isOpen && <View style={isPart ? [styles.answer, themed.answer] : styles.open}>{children}</View>}
    </View>
  )
}

/**
 * Shows the question's own words first and its parts below. 'faq_win_title' has no words and four
 * parts, so it opens onto four closed folds; 'faq_aura_title' has a single part, which is open at
 * once.
 */
function Question({entry: {title, info = [], ...answer}}: {readonly entry: Entry}) {
  const themed = useStyles()
  // False for an entry that has only parts, such as 'rule_broken_title'. Its two parts still stay
  // closed, since only a lone part opens by itself.
  const hasAnswer = !!(answer.description ?? answer.descriptionArray)
  return (
    <Fold title={strings[title]}>
      {hasAnswer && (
        <View style={[styles.answer, themed.answer]}>
          <Words {...answer} />
        </View>
      )}
      {info.map(part => (
        // A lone part would be another question in place of an answer.
        <Fold key={part.title} title={strings[part.title]} isPart isOpenAtFirst={!hasAnswer && info.length === 1}>
          <Words {...part} />
          {part.title === PROMISE && <Promised />}
        </Fold>
      ))}
    </Fold>
  )
}

/** Comes from the server, each time it is opened. */
function OrderOfNight() {
  // Stays true after the first opening. Before that the loading function yields false without
  // calling the server, so merely showing the list of questions costs no request.
  const [isAsked, setIsAsked] = useState(false)
  const load = useLoad(async () => isAsked && faqApi.getGameLogicInfo())
  // Runs at each opening, so closing and opening again makes a second request.
  const ask = () => {
    setIsAsked(true)
    load.reload()
  }
  // The answer may be false before the first opening or nothing after a refusal, and then no
  // entries are drawn. Positions serve as keys because titles from the server may be missing or
  // repeated.
  return (
    <Fold title={strings[GAME_LOGIC]} onOpen={ask}>
      <LoadState load={load}>
        {answer =>
          answer &&
          answer.entries.map((entry, at) => (
            <Fold key={at} title={entry.title ?? ''} isPart>
              <Logic entry={entry} />
            </Fold>
          ))
        }
      </LoadState>
    </Fold>
  )
}

/**
 * GAME_LOGIC has no words in the entries and must be caught here, or it would open onto nothing.
 * Titles serve as keys, so no title may occur twice in one list. The children follow after the
 * last question.
 */
export const Questions = ({entries, children}: {readonly entries: readonly Entry[]; readonly children?: ReactNode}) => (
  <View>
    {entries.map(entry =>
      entry.title === GAME_LOGIC ? <OrderOfNight key={entry.title} /> : <Question key={entry.title} entry={entry} />,
    )}
    {children}
  </View>
)

/**
 * Holds no state: whoever draws it keeps `isOpen` and changes it in `onPress`. That lets the folds
 * and the mentor's row share one look.
 */
export function Row({
  title,
  isOpen,
  onPress,
  isInner,
}: {
  readonly title: string
  readonly isOpen: boolean
  readonly onPress: () => void
  readonly isInner?: boolean
}) {
  const {look} = useTheme()
  return (
    <Touchable
      onPress={onPress}
      aria-expanded={isOpen}
      style={[styles.row, isInner && styles.inner]}
      pressedStyle={{backgroundColor: look.well}}
    >
      <ThemedText variant={isInner ? 'caption' : 'heading'} accent={isInner && isOpen} style={styles.title}>
        {title}
      </ThemedText>
      <ThemedIcon disabled size={isInner ? 16 : 22} name={isOpen ? 'angle-up' : 'angle-down'} />
    </Touchable>
  )
}

/**
 * Takes the first form that is there: `description`, `descriptionString`, the plain lines, and
 * last the attributed pieces. With none of them it draws nothing.
 */
function Words({
  description,
  descriptionString,
  descriptionArray,
  descriptionArrayString,
  descriptionArrayAttributed,
}: Answer) {
  // When both lists are given, `descriptionArray` wins and the other is ignored.
  const lines = descriptionArray ?? descriptionArrayString
  // Pieces become separate texts, because each has its own weight and spacing. The text key is
  // also the React key, so a piece may not repeat within one answer. The aura answer gives six
  // texts, three of them strong.
  if (!description && !descriptionString && !lines)
    return descriptionArrayAttributed?.map(({text, highlight, spaceTop, spaceBottom}) => (
      <ThemedText
        key={text}
        style={[styles.text, highlight && styles.strong, spaceTop && styles.above, spaceBottom && styles.below]}
      >
        {strings[text]}
      </ThemedText>
    ))
  // The other forms end up as one text. `lines!` holds because the branch above has returned when
  // there was neither a description nor a line list; two lines are joined by one line break.
  const text = description
    ? strings[description]
    : descriptionString
      ? strings.formatString(strings[descriptionString[0]], descriptionString[1])
      : lines!.map(line => strings[line]).join('\n')
  return (
    <ThemedHyperlink linkDefault style={styles.text}>
      {text}
    </ThemedHyperlink>
  )
}

/**
 * The texts come ready from the server and are not looked up in `strings`. `roles` falls back to
 * an empty list in the record, so an entry may consist of a description alone.
 */
const Logic = ({entry: {description, roles}}: {readonly entry: GameLogicInfoEntry}) => (
  <>
    {!!description && <ThemedText style={styles.text}>{description}</ThemedText>}
    {roles.map(({roleId, description: text}, at) => {
      // The server may name a role that is not found here; its text is then shown without an icon.
      const role = Roles.findRoleById(roleId)
      return (
        <View key={at} style={styles.role}>
          {role && <EquippedRoleIconImage role={role} small style={styles.icon} alt={role.name} />}
          <ThemedText style={[styles.text, styles.title]}>{text}</ThemedText>
        </View>
      )
    })}
  </>
)

/** Whoever promises to play fair gets a star for it. */
function Promised() {
  const dispatch = useDispatch()
  // Read from the inventory and not from the press, so the thanks also greet somebody who owns the
  // item from an earlier visit, and the button stays until the item is there.
  const hasPromised = useQuery(state => ownedAvatarItemIds(state).has(config.avatarItemIds.banPan))
  return hasPromised ? (
    <ThemedText variant="heading" accent style={styles.promised}>
      {strings.ban_pan_promise_2}
    </ThemedText>
  ) : (
    <MainButton title={strings.ban_pan_promise} onPress={() => dispatch(claimBanPanItem())} style={styles.promise} />
  )
}

/**
 * Only measures stand here; colors that depend on the theme come from `useStyles` and are laid
 * over these under the same names.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 50,
    paddingVertical: 8,
    paddingHorizontal: 10,
    borderRadius: 12,
  },
  inner: {minHeight: 40, paddingHorizontal: 10},
  title: {flex: 1},
  open: {paddingBottom: 14, gap: 4},
  answer: {borderLeftWidth: 3, paddingLeft: 12, marginLeft: 10, marginRight: 10, gap: 4},
  text: {lineHeight: 22},
  strong: {fontWeight: '800'},
  above: {marginTop: 4},
  below: {marginBottom: 6},
  role: {flexDirection: 'row', gap: 10, alignItems: 'center', paddingVertical: 2},
  icon: {width: 34, height: 34},
  promise: {alignSelf: 'flex-start', marginTop: 8},
  promised: {fontSize: 16, textAlign: 'center', paddingVertical: 8},
})
const useStyles = themedStyles(({look}) => ({
  entry: {borderBottomWidth: 1, borderBottomColor: look.line},
  answer: {borderLeftColor: look.accent},
}))
