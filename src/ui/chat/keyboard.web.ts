import {device} from '~/platform/current'
import {useKeyboardSpace} from '~/ui/layout/coveredHeight.web'

/** A browser's keyboard lies over the page. Hiding it closes nothing: many have a keyboard of keys. */
export function useKeyboardEdge(_onHidden: () => void): number | undefined {
  const space = useKeyboardSpace()
  return space ? device.windowSize().height - space : undefined
}
