/*
 * Frames the demonstration pages with a title bar and tabs. The bar's two actions change the
 * language and the side through shared functions, without passing anything to the pages, which
 * take no props and keep their own state.
 */
import { NavigationContainer } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '../components/AppText';
import { Press } from '../components/Press';
import { Tabs } from '../components/Tabs';
import { LanguagePickerModal } from '../components/window/LanguagePickerModal';
import { Messages } from '../components/window/Messages';
import { changeMode } from '../core/authActions';
import { openLanguageModal } from '../core/language';
import { useBrand } from '../core/side';
import { color, size, space } from '../core/theme';
import { Buttons } from './Buttons';
import { Cards } from './Cards';
import { Forms } from './Forms';
import { Lists } from './Lists';
import { Motion } from './Motion';
import { Tables } from './Tables';
import { Windows } from './Windows';

/** Shows the shared components in their different states. Only available in development, at `#gallery`. */
export default function Gallery() {
  // The top inset becomes padding of the bar, so its colour reaches the screen edge while the
  // title stays below the status bar.
  const insets = useSafeAreaInsets();
  // useBrand is a hook although it is called inside the style, so this part must not become
  // conditional. Its colour comes from a render and therefore can't be in the style sheet. The
  // language picker and Messages stand beside the tabs, not in a page, so they don't depend on
  // which tab is shown.
  return (
    <View style={styles.page}>
      <View style={[styles.bar, { paddingTop: insets.top, backgroundColor: useBrand() }]}>
        <AppText kind="title" tone="white" style={styles.title}>
          Widgets
        </AppText>
        <Press onPress={openLanguageModal} style={styles.action}>
          <AppText tone="white">Language</AppText>
        </Press>
        <Press onPress={changeMode} style={styles.action}>
          <AppText tone="white">Side</AppText>
        </Press>
      </View>
      <Tabs
        tabs={[
          { title: 'Forms', page: <Forms /> },
          { title: 'Buttons', page: <Buttons /> },
          { title: 'Cards', page: <Cards /> },
          {
            title: 'Lists',
            // The speed dial needs navigation, to know whether its screen is on top.
            page: (
              <NavigationContainer>
                <Lists />
              </NavigationContainer>
            ),
          },
          { title: 'Tables', page: <Tables /> },
          { title: 'Windows', page: <Windows /> },
          { title: 'Motion', page: <Motion /> },
        ]}
      />
      <LanguagePickerModal />
      <Messages />
    </View>
  );
}

/**
 * The bar has no height of its own: the minHeight of the actions sets it, plus the inset. The
 * title takes the spare width and pushes the actions to the end.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  bar: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, paddingLeft: space.m },
  action: { minHeight: size.header, paddingHorizontal: space.m, justifyContent: 'center' },
});
