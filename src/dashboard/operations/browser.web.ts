/** Version 13 of Safari draws games wrongly. */
export const isTooOldForGames = (agent = navigator.userAgent) =>
  /^((?!chrome|android|crios|fxios).)*safari/i.test(agent) &&
  agent.split('Version/')[1]?.slice(0, 4).includes('13') === true
