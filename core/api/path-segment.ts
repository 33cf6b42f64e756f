/**
 * Text from outside as one segment of a request's path. Refuses what would reach another address
 * than the one written: nothing at all, and the two segments that a browser resolves itself.
 */
export function pathSegment(text: string | number): string {
  const segment = encodeURIComponent(text);
  if (['', '.', '..'].includes(segment)) {
    throw new Error(`"${segment}" cannot stand in the path of a request.`);
  }
  return segment;
}
