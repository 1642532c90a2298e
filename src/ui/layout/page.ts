/** A phone has no page around the app. */
export const paintPage = (_isDark: boolean, _color: string) => {}
