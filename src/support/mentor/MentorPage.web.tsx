import {strings} from '~/base/texts/strings'
import {useTheme} from '~/ui/theme'

export function MentorPage({address}: {readonly address: string}) {
  const {look} = useTheme()
  // The page keeps its origin, and so its storage, only when that is not the app's.
  const isForeign = new URL(address).origin !== location.origin
  return (
    <iframe
      title={strings.mentor_chat_title}
      src={address}
      sandbox={`allow-scripts allow-forms allow-popups${isForeign ? ' allow-same-origin' : ''}`}
      referrerPolicy="no-referrer"
      style={{flex: 1, margin: 10, border: 0, borderRadius: 16, background: look.card}}
    />
  )
}
