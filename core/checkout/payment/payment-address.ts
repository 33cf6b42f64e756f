/** The payment page, if it is a page of the web. In the phone shell it closes its window when it is done. */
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
