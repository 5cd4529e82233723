import { AppText } from '../../components/AppText';

/** An explanation below a field. */
export const Note = ({ children }: { children: string }) => (
  <AppText kind="note" tone="inkSoft" style={{ marginTop: 5 }}>
    {children}
  </AppText>
);
