/** Null unless it is a web address. In the phone shell, its parameters ask the page to close its window. */
export function paymentAddress(
  url: string | null | undefined,
  isNativeApp: boolean,
): string | null {
  const address = url && URL.canParse(url) ? new URL(url) : null;
  if (!address || !/^https?:$/.test(address.protocol)) return null;
  if (isNativeApp) {
    address.searchParams.set('is_app', '1');
    address.searchParams.set('autoclose', '1');
  }
  return address.href;
}
