/** Decisions of an optional category, by member id; a missing member has not decided. */
export type DecisionsByMember = Record<string, boolean>;

/** One consent category with what has been decided about it on this device. */
export interface CookiesAuthorization {
  id: number;
  title: string;
  description: string;
  required: boolean;
  /** Required categories hold true once anything was decided, optional ones a map by member. */
  state: boolean | DecisionsByMember | null;
  /** "YYYY-MM-DD HH:mm:ss", local time. */
  dateAuthorization?: string;
  /** The outside service that the category governs, such as "youtube". */
  type: string;
}
