import type { EventTrack } from '../events/tracking.model';
import type { Category, PartnersList } from '../partners/category.model';
import { titleSlug } from '../texts/text';

/** Query of every link from the header into the catalogue. */
export const catalogQuery = { filters: '', page: 1, source: 'toolbar' };

type Path = readonly (string | number)[];

export interface MenuList {
  list: PartnersList;
  path: Path;
  wideTrack: EventTrack;
  narrowTrack: EventTrack;
}

/** A category of the header, with its links and tracking events. */
export interface MenuCategory {
  category: Category;
  path: Path;
  lists: readonly MenuList[];
  /** A category with one list links to that list. */
  titlePath: Path;
  wideTrack: EventTrack;
  /** Absent if a tap opens the lists of the category. */
  narrowTrack?: EventTrack;
}

export function toMenuCategory(category: Category): MenuCategory {
  const path = ['/partner-catalog', 'category', category.id];
  const lists = (category.partners_list ?? []).map((list): MenuList => {
    const value = { selection_id: list.id, selection_title: list.title };
    return {
      list,
      path: [...path, 'selection', list.id],
      wideTrack: {
        tagId: 'Nav_8',
        kValue: list.id,
        value: {
          selection_title: list.title,
          selection_id: list.id,
          type: 'menu',
          code: category.id || '-1',
        },
      },
      narrowTrack: { tagId: 'Nav_8', kValue: list.id, value },
    };
  });

  const titled = lists.filter(({ list }) => list.title);
  if (lists.length === 1) {
    const [{ path: titlePath, wideTrack, narrowTrack }] = lists;
    return {
      category,
      path,
      lists: titled,
      titlePath,
      wideTrack,
      // The narrow menu reports these under another tag.
      narrowTrack: { ...narrowTrack, tagId: 'Nav_11' },
    };
  }
  const slug = titleSlug(category.title);
  return {
    category,
    path,
    lists: titled,
    titlePath: path,
    wideTrack: {
      tagId: 'Nav_11',
      kValue: slug,
      value: { Content_Categorie: slug, Content_Categorie_id: category.id },
    },
  };
}
