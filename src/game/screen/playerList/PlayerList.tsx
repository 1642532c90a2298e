export const PlayerList = (_: {readonly handleHidePlayerList: () => void}) => null
