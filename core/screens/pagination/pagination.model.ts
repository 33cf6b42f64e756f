/** Input of the pagination */
export interface CustomPagination {
  nbElementsTotal: number;
  nbElementsPage: number;
}

export interface PageSelection {
  /** Zero-based index: the page starts at element `offset * nbElementsPage`. */
  offset: number;
  nbElementsPage: number;
}
