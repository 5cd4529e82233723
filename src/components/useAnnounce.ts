import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Makes a phone's screen reader say a text as soon as it appears. In a browser, the role of the element does that. */
export const useAnnounce = (text?: string) =>
  useEffect(() => {
    if (text) AccessibilityInfo.announceForAccessibility(text);
  }, [text]);
