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

interface QuestionsProps {
  readonly entries: readonly Entry[]
  readonly areRules?: boolean
  readonly children?: ReactNode
}
export function Questions({entries, areRules, children}: QuestionsProps) {
  const themed = useStyles()
  const [opened, setOpened] = useState<ReadonlySet<string>>(new Set())
  // The order of a night comes from the server, each time its question is opened.
  const isLogicOpen = opened.has(String(entries.findIndex(({title}) => title === GAME_LOGIC)))
  const logic = useLoad(async () => isLogicOpen && faqApi.getGameLogicInfo())
  /** With `only`, its one part, which would be another question in place of an answer. */
  const toggle = (key: string, only?: string) => {
    const next = new Set(opened)
    if (!next.delete(key)) {
      next.add(key)
      if (only) next.add(only)
    }
    setOpened(next)
  }
  const part = (key: string, title: string | undefined, inside: ReactNode) => (
    <View key={key}>
      <Row title={title ?? ''} isOpen={opened.has(key)} onPress={() => toggle(key)} isInner />
      {opened.has(key) && <View style={[styles.answer, themed.answer]}>{inside}</View>}
    </View>
  )
  return (
    <View>
      {entries.map((entry, at) => {
        const key = String(at)
        const isOpen = opened.has(key)
        const isLogic = entry.title === GAME_LOGIC
        return (
          <View key={entry.title} style={themed.entry}>
            <Row
              title={strings[entry.title]}
              isOpen={isOpen}
              onPress={() => {
                toggle(
                  key,
                  !entry.description && !entry.descriptionArray && entry.info?.length === 1 ? `${at}_0` : undefined,
                )
                if (isLogic && !isOpen) logic.reload()
              }}
            />
            {isOpen && (
              <View style={styles.open}>
                {(entry.description ?? entry.descriptionArray) && (
                  <View style={[styles.answer, themed.answer]}>
                    <Words {...entry} />
                  </View>
                )}
                {entry.info?.map((info, index) =>
                  part(
                    `${at}_${index}`,
                    strings[info.title],
                    <>
                      <Words {...info} />
                      {areRules && `${at}_${index}` === PROMISE && <Promised />}
                    </>,
                  ),
                )}
                {isLogic && (
                  <LoadState load={logic}>
                    {answer =>
                      answer &&
                      answer.entries.map((info, index) =>
                        part(`gamelogic_${index}`, info.title, <Logic entry={info} />),
                      )
                    }
                  </LoadState>
                )}
              </View>
            )}
          </View>
        )
      })}
      {children}
    </View>
  )
}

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

function Words({
  description,
  descriptionString,
  descriptionArray,
  descriptionArrayString,
  descriptionArrayAttributed,
}: Answer) {
  const lines = descriptionArray ?? descriptionArrayString
  if (!description && !descriptionString && !lines)
    return descriptionArrayAttributed?.map(({text, highlight, spaceTop, spaceBottom}) => (
      <ThemedText
        key={text}
        style={[styles.text, highlight && styles.strong, spaceTop && styles.above, spaceBottom && styles.below]}
      >
        {strings[text]}
      </ThemedText>
    ))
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

const Logic = ({entry: {description, roles}}: {readonly entry: GameLogicInfoEntry}) => (
  <>
    {!!description && <ThemedText style={styles.text}>{description}</ThemedText>}
    {roles.map(({roleId, description: text}, at) => {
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
  const hasPromised = useQuery(state => ownedAvatarItemIds(state).has(config.avatarItemIds.banPan))
  return hasPromised ? (
    <ThemedText variant="heading" accent style={styles.promised}>
      {strings.ban_pan_promise_2}
    </ThemedText>
  ) : (
    <MainButton title={strings.ban_pan_promise} onPress={() => dispatch(claimBanPanItem())} style={styles.promise} />
  )
}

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
