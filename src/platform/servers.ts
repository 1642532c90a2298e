/** Where the servers are: a setting of the build, else the local world on this machine. */
const home = process.env.BRINDLEMOOR_SERVERS || 'http://localhost:8080'
/** The browser edition, which invitation links open. */
const site = process.env.BRINDLEMOOR_SITE || home
export const servers = {home, auth: `${home}/auth`, site}
