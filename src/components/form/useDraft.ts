import { useState } from 'react';

/** What is chosen in a filter but not applied yet: `const [draft, change] = useDraft(filter)`. It lasts until another filter counts. */
export function useDraft<Filter extends object>(filter: Filter) {
  const [draft, setDraft] = useState({ of: filter, filter });
  if (draft.of !== filter) setDraft({ of: filter, filter });
  const change = (changed: Partial<Filter>) => setDraft({ of: filter, filter: { ...draft.filter, ...changed } });
  return [draft.filter, change] as const;
}
