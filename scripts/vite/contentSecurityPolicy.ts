import type {Plugin} from 'vite'

/** The ad script lies with the servers, which a build may have elsewhere. */
const AD_SCRIPT = process.env.BRINDLEMOOR_SERVERS ? ` ${process.env.BRINDLEMOOR_SERVERS}/ads/script.js` : ''
/** Only that and the build's own files may run as scripts. Pictures and servers are named in data, so those stay open. */
const POLICY = `script-src 'self'${AD_SCRIPT}; object-src 'none'; base-uri 'none'; form-action 'self'`

/** Builds only: the development server needs inline scripts. */
export const contentSecurityPolicy: Plugin = {
  name: 'content-security-policy',
  apply: 'build',
  transformIndexHtml: html =>
    html.replace(
      /<meta charset[^>]*>/,
      charset => `${charset}\n  <meta http-equiv="Content-Security-Policy" content="${POLICY}">`,
    ),
}
