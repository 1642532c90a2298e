import {config} from '~/base/config'
import {strings} from '~/base/texts/strings'

/** What is wrong with a name, in words; nothing for one that may be sent. */
export function problemOfName(name: string): string | undefined {
  const {usernameMinLength, usernameMaxLength} = config
  if (name.length < usernameMinLength) return strings.settings_username_error1
  if (name.length > usernameMaxLength)
    return strings.formatString(strings.settings_username_name_to_long, usernameMaxLength)
  return /^(?!_)\w{0,20}$/.test(name) ? undefined : strings.settings_username_error2
}
