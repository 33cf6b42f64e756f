/** "partnerDetail" gives "partner_detail"; capitals in a row stay together ("makeAWish", "make_awish"). */
export function camelToSnake(text: string): string {
  return text
    .replace(/[^A-Za-z0-9_]+/g, '_')
    .replace(/([a-z0-9])([A-Z])/g, '$1_$2')
    .toLowerCase();
}

export function snakeToCamel(text: string): string {
  return text.replace(/_([A-Za-z])/g, (_, letter: string) => letter.toUpperCase());
}

export function capitalize(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1);
}

/** "L’ÉTÉ au jardin" gives "L’été Au Jardin". */
export function titleCase(text: string): string {
  return text.toLowerCase().replace(/(^|\s)\S/g, (start) => start.toUpperCase());
}

/** "Crème Brûlée" gives "creme-brulee". */
export function slugify(value: unknown): string {
  return String(value)
    .toLowerCase()
    .trim()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/ /g, '-')
    .replace(/[^a-z0-9-]/g, '')
    .replace(/-{2,}/g, '-');
}

/** Slug of page addresses, kept for old links: "Bien-être & santé" gives "bien--tre-sant-". */
export function titleSlug(title: string): string {
  return title
    .toLowerCase()
    .trim()
    .replace(/[^\w-]+/g, ' ')
    .replace(/\s+/g, '-');
}
