/** The licences of the packages in a phones' bundle, in the form in which Vite writes those of the web build. */
const fs = require('node:fs')
const path = require('node:path')

const PACKAGE = /^.*[\\/]node_modules[\\/](?:@[^\\/]+[\\/])?[^\\/]+/
const LICENCE_FILE = /^(licen[sc]e|copying)/i

function licenceIn(folder) {
  const {name, version, license: identifier} = JSON.parse(fs.readFileSync(path.join(folder, 'package.json'), 'utf8'))
  const file = fs.readdirSync(folder).find(each => LICENCE_FILE.test(each))
  return {name, version, identifier, text: file && fs.readFileSync(path.join(folder, file), 'utf8').trim()}
}

function licencesOf(modules) {
  const folders = new Set([...modules].flatMap(module => PACKAGE.exec(module)?.[0] ?? []))
  return [...folders].map(licenceIn).sort((a, b) => a.name.localeCompare(b.name))
}

const MODULE = path.join('platform', 'phone', 'licences.ts')
const PLACEHOLDER = /(['"])__BUNDLED_LICENCES__\1/

/** Writes them into the module that shows them. */
exports.addLicences = graph => {
  const module = [...graph.dependencies.values()].find(each => each.path.endsWith(MODULE))
  const text = JSON.stringify(JSON.stringify(licencesOf(graph.dependencies.keys())))
  for (const {data} of module?.output ?? []) data.code = data.code.replace(PLACEHOLDER, () => text)
}
