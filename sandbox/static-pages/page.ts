/** All fields are markup. */
export interface StaticPage {
  readonly title: string;
  readonly subtitle: string;
  readonly content: string;
}
