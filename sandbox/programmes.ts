/** Each language is a programme of its own for the API, with its own key. */
export interface Programme {
  readonly id: number;
  readonly key: string;
  readonly language: 'fr' | 'nl';
}

export const programmes: readonly Programme[] = [
  { id: 31, key: '6f1c0a9be2d74f58a3c9417be05d28f1', language: 'fr' },
  { id: 32, key: 'b83e57d1f60c4a2d9e7105ac64bf39e2', language: 'nl' },
];

export function programmeOf(key: string | undefined): Programme | undefined {
  return programmes.find((programme) => programme.key === key);
}

export function programmeById(id: string | undefined): Programme | undefined {
  return programmes.find((programme) => String(programme.id) === id);
}
