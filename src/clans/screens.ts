export const clanScreens = {}
