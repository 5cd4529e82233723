import { useState } from 'react';

/** The choices in a filter that are not applied yet: `const [draft, change] = useDraft(filter)`. They are reset when the filter changes. */
export function useDraft<Filter extends object>(filter: Filter) {
  const [draft, setDraft] = useState({ of: filter, filter });
  if (draft.of !== filter) setDraft({ of: filter, filter });
  const change = (changed: Partial<Filter>) => setDraft({ of: filter, filter: { ...draft.filter, ...changed } });
  return [draft.filter, change] as const;
}
