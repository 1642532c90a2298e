/** Checks the settings of the build: import this before they are read. */

// Paths are appended to these.
for (const name of ['BRINDLEMOOR_SERVERS', 'BRINDLEMOOR_SITE']) {
  const address = process.env[name]
  if (!address) continue
  if (!/^https?:\/\/[\w[]/.test(address) || !URL.canParse(address))
    throw new Error(`${name} must be an address such as https://example.com, not ${address}`)
  process.env[name] = address.replace(/\/+$/, '')
}
