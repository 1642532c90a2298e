/** Where the servers are: a setting of the build, else wherever this page came from. */
const home = process.env.BRINDLEMOOR_SERVERS || location.origin
export const servers = {home, auth: `${home}/auth`}
