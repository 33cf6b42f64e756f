/** API format of a date-time: "2026-08-12 09:30:00", in local time. */
export function dateTimeText(moment: Date): string {
  const shifted = new Date(moment.getTime() - moment.getTimezoneOffset() * 60_000);
  return shifted.toISOString().slice(0, 19).replace('T', ' ');
}

/** Milliseconds since 1970; NaN if the text is no date. Local time unless it has an offset. */
export function readDateTime(text: string | null | undefined): number {
  const [, day, time = '00:00'] = /^(\d{4}-\d\d-\d\d)(?:[ T](\S+))?$/.exec(text ?? '') ?? [];
  // Browsers parse offsets only with a colon.
  return day ? Date.parse(`${day}T${time.replace(/([+-]\d\d)(\d\d)$/, '$1:$2')}`) : NaN;
}
