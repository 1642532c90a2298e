/**
 * A maker turns sources in this folder into files that the app uses. `npm run assets` runs those
 * whose inputs have changed since the last time; `build.ts` lists them, one line each.
 *
 * Import heavy packages inside `make`, so that a run in which nothing has changed stays quick.
 */
export interface Maker {
  name: string
  /**
   * Everything the result depends on: files and folders relative to `assets/`. Their content
   * counts, not their date. For a package name its package.json (`../node_modules/x/package.json`).
   */
  inputs: string[]
  /**
   * Writes the result. `out` is the absolute path of `assets/out`:
   * - `out/app/<folder>/` is served by the web build as `/<folder>/`;
   * - modules that the app imports go to `out/<name>.ts` or `.json` (`~assets/out/<name>`).
   * Folders are made by the maker; files it no longer writes are its own to remove.
   * With `phones` it also writes what Metro bundles (`require('...')` tables).
   */
  make(out: string, options: {phones: boolean}): void | Promise<void>
}
