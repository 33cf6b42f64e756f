/** The sibling programme that serves another language, on a site of its own. */
export interface BrotherProgramme {
  lang: { lang_code: string };
  base_url: string;
}
