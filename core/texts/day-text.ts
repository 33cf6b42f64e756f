/** Format of forms and tickets: "2026-07-14 00:00:00" gives "14/07/2026". */
export const dayText = (date: string | null | undefined): string =>
  /^\d{4}-\d{2}-\d{2}/
    .exec(date ?? '')?.[0]
    .split('-')
    .reverse()
    .join('/') ?? '';
