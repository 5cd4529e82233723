/*
 * Shows a wait dialog above the app while the store counts at least one running call. It has no
 * state of its own, so whoever raises the count also has to lower it again.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Spinner } from '../components/Spinner';
import { Overlay } from '../components/window/Overlay';
import { useText } from '../core/i18n';
import { useAppSelector } from '../core/store';
import { color, radius, shadow, space } from '../core/theme';

/** The wait dialog. It covers everything, and the user can't close it. */
export function FixLoader() {
  // With two calls running, the end of the first lowers the count from 2 to 1 and the dialog
  // stays. Selecting a boolean also avoids a new render for that step.
  const loading = useAppSelector((state) => state.loaderState.calls > 0);
  const t = useText();
  // Comes after the hooks, which must run on every render.
  if (!loading) return null;
  return (
    <Overlay layer="wait" onBack={() => undefined}>
      <View style={styles.scrim}>
        <View role="dialog" aria-busy aria-label={t('label.pleaseWait')} style={styles.box}>
          <Spinner size="large" color={color.pending} />
          <AppText kind="strong" numberOfLines={1}>
            {t('label.pleaseWait')}...
          </AppText>
        </View>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  scrim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.25)' },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    padding: space.l,
    borderRadius: radius.card,
    backgroundColor: color.white,
    ...shadow.float,
  },
});
