/** Page numbers start at 1. */
export interface Pagination {
  /** Index of the first item of the page */
  offset: number;
  /** Items per page */
  limit: number;
  /** Number of all items */
  total?: number;
  currentPage?: number;
  /** 0 for an empty list */
  lastPage?: number;
  /** The host loads each page. Otherwise the list has all items and changes pages itself. */
  isServerSide?: boolean;
}
