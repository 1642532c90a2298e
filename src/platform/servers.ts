/** Where the servers are: a setting of the build, else the local world on this machine. */
const home = process.env.BRINDLEMOOR_SERVERS || 'http://localhost:8080'
export const servers = {home, auth: `${home}/auth`}
