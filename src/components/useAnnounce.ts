import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/** A phone's screen reader says it as soon as it appears. Browsers do so by its role. */
export const useAnnounce = (text?: string) =>
  useEffect(() => {
    if (text) AccessibilityInfo.announceForAccessibility(text);
  }, [text]);
