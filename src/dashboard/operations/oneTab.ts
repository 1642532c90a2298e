/** Only browsers have tabs. */
export const keepToOneTab = () => {}
