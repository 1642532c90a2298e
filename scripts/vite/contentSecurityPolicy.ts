import type {Plugin} from 'vite'

/** Only the build's own files may run as scripts. Pictures and servers are named in data, so those stay open. */
const POLICY = "script-src 'self'; object-src 'none'; base-uri 'none'; form-action 'self'"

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
