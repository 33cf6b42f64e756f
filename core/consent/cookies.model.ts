/** Decisions of an optional category, by member id; a missing member has not decided. */
export type DecisionsByMember = Record<string, boolean>;

/** One consent category with what has been decided about it on this device. */
export interface CookiesAuthorization {
  id: number;
  title: string;
  description: string;
  required: boolean;
  /**
   * Required categories hold true once anything was decided, optional ones a map by member. Where a
   * category has moved from one side to the other, the old form stands until the next decision.
   */
  state: boolean | DecisionsByMember | null;
  /** "YYYY-MM-DD HH:mm:ss", local time. */
  dateAuthorization?: string;
  /** The outside service that the category governs, such as "youtube". */
  type: string;
}

/** Who decides: a member by id, or whoever uses the device while nobody is signed in. */
export type Decider = number | null | undefined;

/** Name of somebody's entry in a map of decisions. Ids are numbers: none is called "visitor". */
export const deciderKey = (userId: Decider): string => String(userId ?? 'visitor');

/** What somebody decided in a map of decisions; a plain value is nobody's decision. */
export function decisionBy(userId: Decider, { state }: CookiesAuthorization): boolean | undefined {
  const decision = typeof state === 'object' ? state?.[deciderKey(userId)] : undefined;
  return decision ?? undefined;
}

/** What holds for somebody: a required category counts as a whole, an optional one by its map. */
export function consentOf(userId: Decider, category: CookiesAuthorization): boolean | undefined {
  if (!category.required) return decisionBy(userId, category);
  return typeof category.state === 'boolean' ? category.state : undefined;
}
