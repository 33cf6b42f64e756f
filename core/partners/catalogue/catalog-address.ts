import type { ParamMap, Params } from '@angular/router';
import type { Category, PartnersList } from '../category.model';
import type { ProgramTag } from '../partner.model';

export interface TagFilter {
  selected: boolean;
  /** Id of the tag, as text */
  id: string;
  logo_url: string;
  /** May hold markup */
  title: string;
}

export interface CatalogSelection {
  category: Category | null;
  /** One of the lists of the category */
  partnersList: PartnersList | null;
  /** Codes of access types */
  filters: readonly string[];
  tags: readonly TagFilter[];
}

/** The query parameters of the catalogue */
export interface CatalogQuery {
  filters: readonly string[];
  tags: readonly string[];
  /** Starts at 0, in the address at 1 */
  page: number;
  /** What started the search, for the tracker */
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

/** Until the programme's tags have loaded (null), the selected ones have an id only. */
export const readTagFilters = (
  tags: readonly ProgramTag[] | null,
  selected: readonly string[],
): TagFilter[] =>
  (tags ?? selected.map((id) => ({ id, logo_url: '', title: '' }))).map(
    ({ id, logo_url, title }) => ({
      selected: selected.includes(String(id)),
      id: String(id),
      logo_url,
      title,
    }),
  );

export const selectedTagIds = (tags: readonly TagFilter[]): string[] =>
  tags.filter(({ selected }) => selected).map(({ id }) => id);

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
