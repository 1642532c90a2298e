/** Where the servers are: a setting of the build, else wherever this page came from. */
const home = process.env.BRINDLEMOOR_SERVERS || location.origin
/** The browser edition, which invitation links open: this page, unless a desktop shell has brought it. */
const site = process.env.BRINDLEMOOR_SITE || location.origin + location.pathname.replace(/\/[^/]*$/, '')
export const servers = {home, auth: `${home}/auth`, site}
