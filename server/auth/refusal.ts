/** A failure with the code that the app knows it by. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    code: string,
    readonly data?: unknown,
  ) {
    super(code)
  }
}
