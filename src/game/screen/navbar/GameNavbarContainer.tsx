import {View} from 'react-native'
/** The bar at the top: 48 high. */
export const GameNavbarContainer = (_: {readonly handleShowPlayerMenu: () => void}) => <View style={{height: 48}} />
