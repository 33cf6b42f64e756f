/** Where a list of tiles stands in its pages, which count from 1. */
export interface Pagination {
  /** Place of the page's first item in the whole list */
  offset: number;
  /** Items a page */
  limit: number;
  /** Items in the whole list */
  total?: number;
  currentPage?: number;
  /** 0 for an empty list */
  lastPage?: number;
  /** The owner fetches each page. Otherwise the list holds every item, and turns its pages itself. */
  isServerSide?: boolean;
}
