/** Imports nothing. The items of a kind as the catalogue gives them, or any map. */
export interface ById<T> {
  get(id: string): T | undefined
}
export const lookUp = <T>(items: ById<T> | undefined, id: string | undefined) => (id ? items?.get(id) : undefined)
