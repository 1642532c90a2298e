/** The few pages that a browser opens: an outside provider's, those behind the links of letters, and the bot check. */
import type {Letter} from './accounts.ts'
import {SITE_KEYS} from './botChecks.ts'
import type {Identity} from './identities.ts'

/**
 * Builds whole HTML documents as strings, with their styles and scripts inside, so that no page
 * needs a second request for them. Most go through `page`; the bot check has a document of its own
 * because it is shown within the app. Text for markup passes through `escape`, where `<` becomes
 * `&#60;`, and values for scripts through `inScript`; the two can't be swapped, since a script
 * doesn't decode entities. The provider page and the bot check hand their result to the app with
 * `postMessage`, once for each origin from `appOrigins`.
 */
export const escape = (text: string) => text.replace(/[&<>"']/g, sign => `&#${sign.charCodeAt(0)};`)
/** For a value inside a script: nothing in it can end the script. */
const inScript = (value: unknown) => JSON.stringify(value).replace(/</g, '\\u003c')
/** Script for the origins that may be told a token. */
export const appOrigins = (allowedOrigin?: string) =>
  allowedOrigin ? `[location.origin, ${inScript(allowedOrigin)}]` : '[location.origin]'

/**
 * Dark mode only gives the variables other values, so a colour written straight into a later rule
 * would stay the same in both. The last rule hides an alert until a script puts text into it,
 * which is why the pages write `<p role="alert"></p>` with nothing between the tags.
 */
const STYLE = `
  :root { color-scheme: light dark; --ground: #f6ecd6; --card: #fffaf0; --text: #3a2c1a; --edge: #d9c7a2; --line: #b8a27a; --accent: #c2661e; --on-accent: #fff }
  @media (prefers-color-scheme: dark) { :root { --ground: #16142e; --card: #25224a; --text: #f1ead9; --edge: #100e24; --line: #6f69a8; --accent: #f4b25b; --on-accent: #2a1c08 } }
  * { box-sizing: border-box; font: inherit }
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; padding: 20px; background: var(--ground); color: var(--text); font: 600 16px/1.45 Nunito, ui-rounded, system-ui, sans-serif }
  main { width: 100%; max-width: 400px; padding: 24px; border-radius: 20px; background: var(--card); box-shadow: 0 5px 0 var(--edge) }
  h1 { margin: 0 0 6px; font-size: 22px; font-weight: 800 }
  p { margin: 0 0 16px }
  a { color: var(--accent) }
  form, .list { display: grid; gap: 10px }
  button, input { width: 100%; min-height: 48px; padding: 10px 14px; border-radius: 12px; border: 2px solid var(--line); background: none; color: inherit; text-align: left; overflow-wrap: anywhere }
  ::placeholder { color: inherit; opacity: .65 }
  button { cursor: pointer; font-weight: 800 }
  button.main { border-color: var(--accent); background: var(--accent); color: var(--on-accent); text-align: center }
  :focus-visible { outline: 3px solid var(--accent); outline-offset: 2px }
  small { display: block; font-weight: 600; opacity: .8 }
  [role=alert]:empty { display: none }`

/**
 * Only `title` is escaped here, for both places where it appears. `body` and `script` go in as
 * they are, so callers must escape whatever they put into them. A module script runs after the
 * document has been parsed, so it finds its form and buttons without waiting for an event. Without
 * a script, the empty string is what `&&` yields, and no tag is written.
 */
export const page = (
  title: string,
  body: string,
  script = '',
) => `<!doctype html><html lang="en"><head><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><title>${escape(title)}</title><style>${STYLE}</style></head>
<body><main><h1>${escape(title)}</h1>${body}</main>${script && `<script type="module">${script}</script>`}</body></html>`

/**
 * Put in front of a page's own script, which then calls `post`. It sends to the address of the
 * page itself, query included: that is how the `code` in a letter's link comes back along with the
 * new password. An answer without JSON, such as an empty 204, reads as undefined instead of
 * failing. A refused request throws an error with the answer's `message`, by which `passwordPage`
 * picks its text.
 */
const POST = `
  const post = async body => {
    const answer = await fetch(location.href, {method: 'POST', headers: {'Content-Type': 'application/json'}, body: JSON.stringify(body)})
    const said = await answer.json().catch(() => undefined)
    if (!answer.ok) throw new Error(said?.message)
    return said
  }`

/** Plays the window in which a provider asks who one is. It gives its answer to the page that opened it. */
export const providerPage = (provider: string, name: string, identities: readonly Identity[], allowedOrigin?: string) =>
  page(
    `Continue with ${name}`,
    `
  <p>This window stands in for ${name}. Choose who you are.</p>
  <div class="list">${identities.map(({email}, at) => `<button class="${at ? '' : 'main'}" data-email="${escape(email)}">${escape(email)}${at ? '' : '<small>Ready to play</small>'}</button>`).join('')}</div>
  <form style="margin-top: 26px"><input type="email" name="email" required autocomplete="off" placeholder="newcomer@example.com" aria-label="E-mail of a new ${name} account"><button>Be somebody new</button><p role="alert"></p></form>`,
    `${POST}
  const choose = async email => {
    try {
      const answer = await post({email})
      // The page that opened this window closes it.
      for (const origin of ${appOrigins(allowedOrigin)}) opener?.postMessage({provider: ${inScript(provider)}, ...answer}, origin)
    } catch { document.querySelector('[role=alert]').textContent = 'That did not work. Is the e-mail complete?' }
  }
  for (const button of document.querySelectorAll('[data-email]')) button.onclick = () => choose(button.dataset.email)
  document.querySelector('form').onsubmit = event => { event.preventDefault(); choose(event.target.email.value) }`,
  )

/**
 * The route passes in what `verifyEmail` returned. Both pages do without a script, as the work is
 * done before they are shown.
 */
export const verifiedPage = (worked: boolean) =>
  worked
    ? page('Thank you!', '<p>Your e-mail is confirmed. You can close this page and go back to the village.</p>')
    : page('This link is too old', '<p>Ask for a new letter in the game, and open the link in that one.</p>')

/**
 * The page knows nothing of the code in the link: an old link still shows the form, and the
 * refusal comes after Save. The browser itself checks just the length; a password such as
 * `aaaaaaaa` gets past `minlength` and is left to the accounts to judge. `auth/weak-password` is
 * the one failure with a text of its own. Success replaces the whole of `main`, form included, so
 * the password can't be sent twice from it.
 */
export const passwordPage = () =>
  page(
    'Choose a new password',
    `
  <p>At least 8 characters, with a letter and a digit.</p>
  <form><input type="password" name="password" required minlength="8" autocomplete="new-password" aria-label="New password"><button class="main">Save</button><p role="alert"></p></form>`,
    `${POST}
  const form = document.querySelector('form')
  form.onsubmit = async event => {
    event.preventDefault()
    try {
      await post({password: form.password.value})
      document.querySelector('main').innerHTML = '<h1>Saved</h1><p>You can now sign in with your new password.</p>'
    } catch (error) {
      document.querySelector('[role=alert]').textContent = error.message === 'auth/weak-password' ? 'This password is too easy to guess.' : 'This link is too old. Ask for a new letter in the game.'
    }
  }`,
  )

/** Where the letters of the local world can be read. */
export const inboxPage = (letters: readonly Letter[]) =>
  page(
    'Letters',
    letters.length
      ? `<div class="list">${letters
          .toReversed()
          .map(
            ({to, subject, text, link}) =>
              `<article><b>${escape(subject)}</b><small>to ${escape(to)}</small><a href="${escape(link)}">${escape(text)}</a></article>`,
          )
          .join('')}</div>`
      : '<p>Nobody has been written to yet.</p>',
  )

/** Says its answer to the app around it: the page that holds the frame, or the phone's web view. */
export const botCheckPage = (
  siteKey: string,
  token: string,
  allowedOrigin?: string,
) => `<!doctype html><html lang="en"><head><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><title>Are you human?</title><style>
  body { margin: 0; height: 100vh; display: grid; place-items: center; background: white; color: #1f1b3a; font: 700 17px Nunito, ui-rounded, system-ui, sans-serif }
  label { display: flex; gap: 14px; align-items: center; padding: 12px; cursor: pointer } input { width: 28px; height: 28px; accent-color: #c2661e }
</style></head><body>${siteKey === SITE_KEYS.visible ? '<label><input type="checkbox"> I am a villager, not a machine</label>' : ''}<script type="module">
  const tell = said => {
    const text = JSON.stringify(said)
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text)
    else for (const origin of ${appOrigins(allowedOrigin)}) parent.postMessage(text, origin)
  }
  const passed = () => tell({token: ${inScript(token)}})
  const box = document.querySelector('input')
  if (box) box.onchange = () => { box.disabled = true; setTimeout(passed, 400) }
  else passed()
</script></body></html>`
