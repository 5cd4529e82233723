import { AppText } from '../../components/AppText';

/** A line under a field that tells what its amount does. */
export const Note = ({ children }: { children: string }) => (
  <AppText kind="note" tone="inkSoft" style={{ marginTop: 5 }}>
    {children}
  </AppText>
);
