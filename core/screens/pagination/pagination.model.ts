/** A list that is to be shown page by page. */
export interface CustomPagination {
  nbElementsTotal: number;
  nbElementsPage: number;
}

/** The page to show. */
export interface PageSelection {
  /** Index of the page, from 0: its elements begin at `offset * nbElementsPage`. */
  offset: number;
  nbElementsPage: number;
}
