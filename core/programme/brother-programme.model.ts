/** The programme of another language, on its own site. */
export interface BrotherProgramme {
  lang: { lang_code: string };
  base_url: string;
}
