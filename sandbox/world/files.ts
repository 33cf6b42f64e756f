import { randomBytes } from 'node:crypto';
import { Slice, State } from '../state';

interface SharedFile {
  /** Label such as "invoice 8". Browsers save the file under it. */
  readonly label: string;
  readonly name: string;
  readonly content: Buffer;
}

const files = new Slice((): SharedFile[] => []);

/**
 * Publishes a document under a random name, which is its only access control. Publishing a label again
 * replaces the content and keeps the name.
 */
export function shareFile(label: string, content: Buffer, state: State): string {
  const all = files.of(state);
  const known = all.findIndex((file) => file.label === label);
  const name = all[known]?.name ?? randomBytes(22).toString('base64');
  all.splice(known < 0 ? all.length : known, 1, { label, name, content });
  return name;
}

export const sharedFile = (name: string | undefined, state: State): SharedFile | undefined =>
  files.of(state).find((file) => file.name === name);
