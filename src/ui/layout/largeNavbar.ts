/** The bar at the top of wide windows: shared by the bar and by the buttons that other features put there. */
import {StyleSheet} from 'react-native'
import {colors} from '~/ui/palette'

export const largeNavbarStyles = StyleSheet.create({
  container: {
    width: '100%',
    zIndex: 3,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 66,
    pointerEvents: 'box-none',
  },
  /** Dims everything behind the open menu. */
  overlay: {
    backgroundColor: '#00000077',
    position: 'absolute',
    width: 100_000,
    height: 100_000,
    left: -3000,
    top: -3000,
    right: 0,
    bottom: 0,
    zIndex: 2,
  },
  containerRight: {position: 'absolute', right: 16, top: 0, bottom: 0, flexDirection: 'row', alignItems: 'center'},
  button: {
    height: 50,
    minWidth: 50,
    margin: 8,
    borderRadius: 6,
    backgroundColor: colors.nightCard,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    overflow: 'hidden',
  },
  buttonIcon: {margin: 8},
  secondaryButtonsContainer: {
    position: 'absolute',
    zIndex: 3,
    top: 34,
    borderRadius: 5,
    minWidth: 280,
    marginLeft: -100,
  },
})
