/*
 * Explains the pictures that an autopsy can put on a seat. It lists the shared picture tables
 * through Legend, so a new entry there shows up here without a change. Causes are explained at
 * each tier, phase and day only above the first.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {causePictures, phasePictures, type AutopsyPicture} from '~/game/abilities/autopsyPictures'
import {AbilityDialog} from '~/game/abilities/dialogs/AbilityDialog'
import {autopsyResultTier} from '~/game/abilities/state'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

export function AutopsyResultsHintModal() {
  // Without a known tier the lowest one is assumed, which shows the causes alone; from tier 2 on
  // the phase and the day follow.
  const tier = useQuery(autopsyResultTier) ?? 1
  return (
    <AbilityDialog
      picture="ability_icon_autopsy_results"
      title={strings.autopsy_results_hint_title}
      positiveBtnText={strings.common_ok}
    >
      <Legend title={strings.autopsy_results_hint_cause_title} pictures={Object.values(causePictures)} />
      {tier > 1 && (
        <>
          <Legend title={strings.autopsy_results_hint_phase_title} pictures={Object.values(phasePictures)} />
          <Legend title={strings.autopsy_results_hint_day}>
            <View style={styles.row}>
              <ThemedText variant="title" style={styles.number}>
                X
              </ThemedText>
              <ThemedText style={styles.meaning}>{strings.kill_day_hint}</ThemedText>
            </View>
          </Legend>
        </>
      )}
    </AbilityDialog>
  )
}

/**
 * Rows come from pictures, from children or from both; the day has no picture and therefore passes
 * its own row.
 */
interface LegendProps {
  readonly title: string
  readonly pictures?: readonly AutopsyPicture[]
  readonly children?: ReactNode
}
/**
 * The picture name serves as the key, so it has to be unique within one list.
 */
const Legend = ({title, pictures, children}: LegendProps) => (
  <View style={styles.legend}>
    <ThemedText variant="heading">{title}</ThemedText>
    {pictures?.map(({picture, meaning}) => (
      <View key={picture} style={styles.row}>
        <Picture name={picture} size={36} />
        <ThemedText style={styles.meaning}>{strings[meaning]}</ThemedText>
      </View>
    ))}
    {children}
  </View>
)

/**
 * The number is as wide as the pictures, 36, so that the explanations line up in one column.
 */
const styles = StyleSheet.create({
  legend: {gap: 6, marginBottom: 14},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  number: {width: 36, textAlign: 'center'},
  meaning: {flex: 1},
})
