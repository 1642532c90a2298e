import {NativeModules} from 'react-native'

type NativeModule = Readonly<Record<string, (...args: unknown[]) => Promise<unknown>>>

/** The voice vendor's native module. Only builds that link it have one. */
export const voiceModule = (): NativeModule | undefined => NativeModules.Vivox ?? undefined
