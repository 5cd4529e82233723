import { AppText } from './AppText';

/** For a screen whose title ends with a total: it takes two lines rather than cut that off. */
export const TotalTitle = ({ children }: { children: string }) => (
  <AppText role="heading" kind="title" tone="white" numberOfLines={2} adjustsFontSizeToFit style={{ lineHeight: 23 }}>
    {children}
  </AppText>
);
