import type { SliderPicture } from '../programme/program-definition.model';

export interface Slide {
  title: string;
  access?: string;
  pics: string;
  /** For narrow screens */
  pics_small?: string;
  link?: string;
  external?: boolean;
  /** Query of an internal link; external links keep theirs in `link`. */
  linkQueryParams?: Record<string, string>;
}

/** The enabled promotions, in the programme's order. */
export function readSlides(pictures: readonly SliderPicture[] = []): Slide[] {
  return pictures
    .filter(({ state }) => Number(state) === 1)
    .map(({ title = '', access, pics, pics_small, link }) => ({
      title,
      access,
      pics,
      pics_small,
      ...readLink(link),
    }));
}

function readLink(link: string | undefined): Pick<Slide, 'link' | 'external' | 'linkQueryParams'> {
  if (!link || /^https?:\/\//i.test(link)) return { link, external: !!link };
  const [path, query] = link.split(/\?(.*)/s);
  return {
    link: path,
    linkQueryParams: query ? Object.fromEntries(new URLSearchParams(query)) : undefined,
  };
}
