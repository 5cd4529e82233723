import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { Platform } from 'react-native';
import { BackArrow } from '../components/CustomiseBackButton';
import { TITLE_SIZE } from '../components/LongTitle';
import { color, type } from '../core/theme';

const headerOf = (brand: string): NativeStackNavigationOptions => ({
  headerStyle: { backgroundColor: brand },
  headerShadowVisible: false,
  headerLeft: Platform.OS === 'web' ? BackArrow : undefined,
  headerTintColor: color.white,
  // White text on green is readable only at this size. In a browser, a smaller line height would cut off the vowel signs of Hindi.
  headerTitleStyle: {
    fontSize: TITLE_SIZE,
    fontWeight: type.title.fontWeight,
    ...Platform.select({ web: { fontFamily: 'System', lineHeight: 32 } }),
  },
});

/** The header of every screen on the sale side and while signing in. */
export const KX_HEADER_SCREEN_OPTIONS = headerOf(color.brand);
/** The header of every screen on the milk-collection side. */
export const MC_HEADER_SCREEN_OPTIONS = headerOf(color.milk);
/** The header of the owner's screens of the online store. */
export const STORE_HEADER_SCREEN_OPTIONS = headerOf(color.estore);
