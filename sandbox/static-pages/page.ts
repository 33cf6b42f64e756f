/** A page of the programme as its back office keeps it: all three are markup. */
export interface StaticPage {
  readonly title: string;
  readonly subtitle: string;
  readonly content: string;
}
