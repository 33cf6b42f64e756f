/** Decisions about an optional category by member id. No entry: not decided yet. */
export type DecisionsByMember = Record<string, boolean>;

/** A cookie category with the decisions made on this device */
export interface CookiesAuthorization {
  id: number;
  title: string;
  description: string;
  required: boolean;
  /**
   * Required categories: true after any decision. Optional ones: a map by member. If the programme
   * moves a category between the two, the old form stays until the next decision.
   */
  state: boolean | DecisionsByMember | null;
  /** "YYYY-MM-DD HH:mm:ss", local time */
  dateAuthorization?: string;
  /** The external service that it controls, such as "youtube" */
  type: string;
}

/** A member's id, or null for visitors */
export type Decider = number | null | undefined;

/** Key in a map of decisions. "visitor" cannot clash with an id. */
export const deciderKey = (userId: Decider): string => String(userId ?? 'visitor');

/** Undefined if `state` is not a map: it then holds no decision of a single member. */
export function decisionBy(userId: Decider, { state }: CookiesAuthorization): boolean | undefined {
  const decision = typeof state === 'object' ? state?.[deciderKey(userId)] : undefined;
  return decision ?? undefined;
}

/**
 * The decision that applies to a member: the general one for required categories, their own for
 * optional ones.
 */
export function consentOf(userId: Decider, category: CookiesAuthorization): boolean | undefined {
  if (!category.required) return decisionBy(userId, category);
  return typeof category.state === 'boolean' ? category.state : undefined;
}
