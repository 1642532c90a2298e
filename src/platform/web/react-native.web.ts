/** React Native in the browser. Some packages ask for a registry of native modules, which a page does not have. */
// @ts-ignore: the package ships no types; shared code is checked against React Native's own
export * from 'react-native-web'
export {I18nManager, StyleSheet} from '~/platform/web/direction.web'
export const TurboModuleRegistry = {get: () => null, getEnforcing: () => null}
