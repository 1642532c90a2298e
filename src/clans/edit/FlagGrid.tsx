/*
 * Draws two groups of flags to touch, favourites and all others, and reports the chosen one.
 * Inside, the codes are those of the pictures; asStored turns them into the form that a clan
 * keeps, both for comparing with the selection and for the callback. The parent holds the
 * selection, so a touch changes the frame only once a new value of selected comes in.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {setting} from '~/settings/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {Flag} from '~/ui/pictures/Flag'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import {languageFlagCodes} from '~assets/out/pictures'

/**
 * The order here is the order on the screen.
 */
const DEFAULT_FAVORITES = ['br', 'de', 'fr', 'gb', 'th', 'vn', 'tr']
/** "en" would be the flag of "gb" a second time. */
const SELECTABLE = languageFlagCodes.slice(0, -3).filter(code => code !== 'en')
/**
 * These are stored as they are, while country codes are stored in capitals.
 */
const NOT_COUNTRIES = ['olympics', 'united-nations', 'wales']
/**
 * "br" becomes "BR", but "wales" stays "wales". A selection in any other spelling would match no
 * flag.
 */
const asStored = (code: string) => (NOT_COUNTRIES.includes(code) ? code : code.toUpperCase())

interface FlagGridProps {
  selected: string | undefined
  /** With the code as a clan stores it. */
  onSelect: (language: string) => void
}

/** The languages that a clan can have, the likely ones first. */
export function FlagGrid({selected, onSelect}: FlagGridProps) {
  const {look} = useTheme()
  // Lower case, to match the codes of the pictures.
  const appLanguage = useQuery(setting('appLanguage'))?.toLowerCase() ?? ''
  // The flag "ar" is Argentina's.
  const isExtra = appLanguage !== 'ar' && SELECTABLE.includes(appLanguage) && !DEFAULT_FAVORITES.includes(appLanguage)
  // The language of the app goes first if it is not a favourite already. For "de" the list stays
  // as it is, since a second "de" would give two children the same key.
  const favourites = isExtra ? [appLanguage, ...DEFAULT_FAVORITES] : DEFAULT_FAVORITES
  const groups = [
    [strings.common_favourites, favourites],
    [strings.clan_other_flags, SELECTABLE.filter(code => !favourites.includes(code))],
  ] as const
  // The second group leaves out whatever the first one shows, so no flag appears twice.
  return groups.map(([title, codes]) => (
    <View key={title} style={styles.group}>
      <ThemedText variant="caption" role="heading" secondary>
        {title}
      </ThemedText>
      <View style={styles.flags}>
        {codes.map(code => (
          <Touchable
            key={code}
            accessibilityLabel={asStored(code)}
            onPress={() => onSelect(asStored(code))}
            style={[styles.flag, asStored(code) === selected && {borderColor: look.accent}]}
          >
            <Flag language={code} size={44} />
          </Touchable>
        ))}
      </View>
    </View>
  ))
}

const styles = StyleSheet.create({
  group: {alignItems: 'center', gap: 6, marginTop: 12},
  flags: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  flag: {paddingHorizontal: 4, paddingVertical: 6, borderRadius: 10, borderWidth: 2, borderColor: 'transparent'},
})
