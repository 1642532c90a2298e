/** What each kind of game is played with. */
import {useState, type ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings, textOf} from '~/base/texts/strings'
import {activeGameModes, KEY_RANKED_ROLE_ROTATIONS} from '~/play/state/modes'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import type {RoleRotationForGameMode} from '~/play/records/activeGameModes'
import {GameModeCategory} from '~/play/records/gameModes'
import type {RoleRotationsForRanked} from '~/ranked/records/roleRotationsForRanked'
import {RoleRotationView} from '~/roles/components/RoleRotationView'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {useIsLargeWindow} from '~/ui/layout/window'
import {swipeable} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

const {CUSTOM, QUICK, RANKED, categoryNameMap} = GameModeCategory
/**
 * Stands in until the ranked setups are loaded, as one constant list instead of a new one at each
 * render.
 */
const NONE: readonly RoleRotationsForRanked[] = []

interface RoleSetupsProps {
  readonly header?: ReactNode
  /**
   * Concerns the mode that sorts first, and only its first appearance: Section takes it as a
   * starting value, so a later change does not open or close anything.
   */
  readonly opensFirst?: boolean
  /** Without leagues all ranked games have the setups of the first. */
  readonly hasLeagues?: boolean
}

/**
 * Builds one foldable section for each game mode, and within the ranked one a further section for
 * each league, if there are leagues.
 */
export function RoleSetups({header, opensFirst, hasLeagues = true}: RoleSetupsProps) {
  const modes = useQuery(activeGameModes)
  const leagues = useQuery(KEY_RANKED_ROLE_ROTATIONS) ?? NONE
  // The quick game gets -1 and so comes before everything else; the others follow by the wins they
  // ask for, with 0 where none are given. Modes with 0, 0 and 50 keep the first two in the order
  // of the object, since the sort is stable.
  const position = (id: string) => (id === QUICK ? -1 : (modes[id]!.minWinRequirement ?? 0))
  // Prepared outside the loop because it comes from the leagues, not from the ranked mode's own
  // rotations. Those still have to exist, or the ranked section is skipped below.
  const ranked = hasLeagues ? (
    leagues.map(league => (
      <Section key={league.gameMode} isInner title={league.name ?? strings.common_ranked_games}>
        <Rotations of={league.roleRotations} isRanked />
      </Section>
    ))
  ) : (
    <Rotations of={leagues[0]?.roleRotations ?? []} isRanked />
  )
  return (
    <ScrollView contentContainerStyle={[styles.list, swipeable]}>
      {header}
      {Object.keys(modes)
        .toSorted((a, b) => position(a) - position(b))
        .map((id, index) => {
          const {gameModeName, roleRotations, fontAwesomeIcon} = modes[id]!
          // A mode's own name wins over the one of its category. It may be a text key or plain
          // words: where textOf finds nothing, the name is shown as it is.
          const name = gameModeName ?? categoryNameMap[id]
          // Custom games are left out, as is any mode that has no name or no rotations.
          if (!name || !roleRotations || id === CUSTOM) return null
          return (
            <Section
              key={id}
              title={textOf(name) ?? name}
              icon={fontAwesomeIcon}
              startsOpen={opensFirst && index === 0}
            >
              {id === RANKED ? ranked : <Rotations of={roleRotations} />}
            </Section>
          )
        })}
    </ScrollView>
  )
}

/**
 * A chance is written only when it lies between 0 and 1, so a setup that is certain carries no
 * note. Rounding to 12 digits removes the noise of floating-point numbers: 0.07 * 100 gives
 * 7.000000000000001 and is shown as 7. The double negation turns a chance of 0 into false, which
 * draws nothing, whereas a bare 0 would be drawn.
 */
function Rotations({of, isRanked}: {readonly of: readonly RoleRotationForGameMode[]; readonly isRanked?: boolean}) {
  // Asked once before the loop, since a hook must not be called a varying number of times.
  const isLarge = useIsLargeWindow()
  return of.map((rotation, at) => (
    <View key={at} style={styles.rotation}>
      {!!rotation.probability && rotation.probability < 1 && (
        <ThemedText variant="caption" secondary>
          {strings.formatString(strings.common_probability, Number((rotation.probability * 100).toPrecision(12)))}
        </ThemedText>
      )}
      <RoleRotationView roleRotation={rotation} isRoomy={isLarge} {...(isRanked && {isRanked})} />
    </View>
  ))
}

function Section({
  title,
  icon,
  isInner,
  startsOpen = false,
  children,
}: {
  readonly title: string
  readonly icon?: string | undefined
  readonly isInner?: boolean
  readonly startsOpen?: boolean
  readonly children: ReactNode
}) {
  const dispatch = useDispatch()
  const themed = useStyles()
  // Each section keeps its own state, so opening one leaves the others as they are.
  const [isOpen, setOpen] = useState(startsOpen)
  // Closing counts as a visit just as opening does.
  const toggle = () => {
    setOpen(!isOpen)
    void dispatch(markVisited(introIds.ROLE_MENU_ROLE_DETAILS_VISITED))
  }
  return (
    <View style={isInner ? styles.inner : [styles.section, themed.section]}>
      <ShowDetails
        type={title}
        title={title}
        icon={icon}
        show={isOpen}
        toggle={toggle}
        titleStyle={styles.title}
        noDefaultStyle
        containerStyle={styles.head}
      >
        {children}
      </ShowDetails>
    </View>
  )
}
const styles = StyleSheet.create({
  list: {paddingBottom: 10, gap: 8},
  section: {borderRadius: 16, borderWidth: 1, paddingHorizontal: 12},
  inner: {paddingLeft: 4},
  head: {paddingVertical: 11, gap: 10},
  title: {fontSize: 16.5, fontWeight: '800'},
  rotation: {gap: 6, paddingBottom: 14},
})
const useStyles = themedStyles(({look}) => ({section: {borderColor: look.line, backgroundColor: look.card}}))
