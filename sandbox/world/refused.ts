/** Thrown to refuse a request, with the message code and more `content`. */
export class Refused extends Error {
  constructor(
    readonly code: string,
    readonly content: unknown = null,
  ) {
    super(code);
  }
}
