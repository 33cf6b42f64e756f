import type { ParamMap, Params } from '@angular/router';
import type { Category, PartnersList } from '../category.model';
import type { ProgramTag } from '../partner.model';

/** A tag that the catalogue can be narrowed to. */
export interface TagFilter {
  selected: boolean;
  /** The tag's, as text */
  id: string;
  logo_url: string;
  /** May hold markup */
  title: string;
}

/** What the catalogue is narrowed to. */
export interface CatalogSelection {
  category: Category | null;
  /** One of the category's */
  partnersList: PartnersList | null;
  /** Codes of access types, in the order in which they were chosen */
  filters: readonly string[];
  tags: readonly TagFilter[];
}

/** The rest of what stands in the address of the catalogue. */
export interface CatalogQuery {
  filters: readonly string[];
  tags: readonly string[];
  /** Counts from 0, while the address counts from 1 */
  page: number;
  /** What led there, for the reports; null when the address does not say it */
  source: string | null;
}

const listOf = (text: string | null) => [...new Set((text ?? '').split(',').filter(Boolean))];

export function readCatalogQuery(query: ParamMap): CatalogQuery {
  const page = Number(query.get('page'));
  return {
    filters: listOf(query.get('filters')),
    tags: listOf(query.get('tags')),
    page: Number.isInteger(page) && page >= 1 ? page - 1 : 0,
    source: query.get('source'),
  };
}

export const readTagFilters = (
  tags: readonly ProgramTag[],
  selected: readonly string[],
): TagFilter[] =>
  tags.map(({ id, logo_url, title }) => ({
    selected: selected.includes(String(id)),
    id: String(id),
    logo_url,
    title,
  }));

export const selectedTagIds = (tags: readonly TagFilter[]): string[] =>
  tags.filter(({ selected }) => selected).map(({ id }) => id);

/** Where the catalogue shows a selection: the one way to ask it for anything. */
export function catalogAddress(
  { category, partnersList, filters, tags }: CatalogSelection,
  page: number,
  source: string | null,
): { path: (string | number)[]; queryParams: Params } {
  return {
    path: [
      '/partner-catalog',
      ...(category ? ['category', category.id] : []),
      ...(category && partnersList ? ['selection', partnersList.id] : []),
    ],
    queryParams: {
      filters: filters.join(','),
      tags: selectedTagIds(tags).join(','),
      page: page + 1,
      source: source ?? '',
    },
  };
}
