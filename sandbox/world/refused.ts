/** Thrown where the API says no. The code is that of its message; `content` says more about it. */
export class Refused extends Error {
  constructor(
    readonly code: string,
    readonly content: unknown = null,
  ) {
    super(code);
  }
}
