import {NativeModules} from 'react-native'

/**
 * A service of the phone that comes as a native module of our own. A build without the module goes on without
 * the service: its operations answer what `otherwise` gives for their name.
 */
export function native<T extends object>(name: string, otherwise: T): T {
  const module = NativeModules[name] as Partial<T> | undefined
  return module ? {...otherwise, ...module} : otherwise
}
