/**
 * Encodes outside text as one path segment. Throws for "", "." and "..", with which the request would go to
 * another path.
 */
export function pathSegment(text: string | number): string {
  const segment = encodeURIComponent(text);
  if (['', '.', '..'].includes(segment)) {
    throw new Error(`"${segment}" cannot stand in the path of a request.`);
  }
  return segment;
}
