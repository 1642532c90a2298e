/*
 * Turns a language or country code into the name of a flag picture and draws it in a rounded 5:3
 * box.
 */
import {View, type StyleProp, type ViewStyle} from 'react-native'
import {pictureSourceNamed} from '~/base/pictures'
import {Picture} from '~/ui/pictures/Picture'
import {languageFlagCodes} from '~assets/out/pictures'

/** A language chooser shows some languages by another flag than a country's. */
const chosen: Readonly<Record<string, string>> = {ms: 'flag_ms_lang', pt: 'flag_pt_lang', vi: 'flag_vn'}
/**
 * With isLanguage, "pt" gives "flag_pt_lang"; without it, the code must be in languageFlagCodes or
 * "flag_unk" is returned.
 */
export function flagPicture(language: string, isLanguage = false) {
  if (isLanguage && chosen[language]) return chosen[language]
  const name = languageFlagCodes.includes(language) ? `flag_${language}` : 'flag_unk'
  // Codes are looked up with their hyphen, and the first one becomes an underscore only here.
  return name.replace('-', '_')
}

export const Flag = ({
  language,
  size = 40,
  isLanguage,
  style,
}: {
  language: string
  /**
   * The width: 40 gives a height of 24 and a corner radius of 4.
   */
  size?: number
  isLanguage?: boolean
  style?: StyleProp<ViewStyle>
}) => (
  <View style={[style, {width: size, height: (size * 3) / 5, borderRadius: size / 10, overflow: 'hidden'}]}>
    <Picture
      source={pictureSourceNamed(flagPicture(language, isLanguage))}
      resizeMode="cover"
      style={{width: '100%', height: '100%'}}
    />
  </View>
)
