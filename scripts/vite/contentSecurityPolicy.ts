import type {Plugin} from 'vite'
import '../settings.mjs'

/** A build may have its servers elsewhere. */
const SERVERS = process.env.BRINDLEMOOR_SERVERS ?? ''
const AD_SCRIPT = SERVERS && ` ${SERVERS}/ads/script.js`
/** Only the servers' ad script and the build's own files may run as scripts. Pictures and servers are named in data, so those stay open. */
const POLICY = [
  `script-src 'self'${AD_SCRIPT}`,
  // The bot check and the mentors. What a server sends as HTML lies in a frame, too, which may lead nowhere else.
  `frame-src 'self'${SERVERS && ` ${new URL(SERVERS).origin}`}`,
  "object-src 'none'",
  "base-uri 'none'",
  "form-action 'self'",
].join('; ')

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
