/*
 * Shows a push message in a sheet that is open while the parent passes a notification. Closing
 * only calls `onClose`, so the sheet stays until the parent passes undefined.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { IconButton } from '../components/IconButton';
import { Spinner } from '../components/Spinner';
import { Sheet } from '../components/window/Sheet';
import { useText } from '../core/i18n';
import type { OpenedNotification } from '../core/routes';
import { useBrand } from '../core/side';
import { color, radius, space } from '../core/theme';

type Props = { notification?: OpenedNotification; onClose: () => void };

/** Shows the full text of a push message. */
export function NotificationDetailModal({ notification, onClose }: Props) {
  const t = useText();
  // Keeps the text while the sheet slides away.
  const [shown, setShown] = useState(notification);
  // Setting state while rendering makes React render again at once, before the old message can be
  // painted. The comparison ends this after one extra pass, and undefined is skipped so that the
  // last message stays in `shown`.
  if (notification && notification !== shown) setShown(notification);
  return (
    <Sheet plain visible={notification !== undefined} onClose={onClose} closeOnTap={false} height={0.85}>
      <View style={styles.head}>
        <AppText kind="strong" numberOfLines={1} style={styles.title}>
          {shown?.title}
        </AppText>
        <IconButton label={t('btn.close')} name="close" onPress={onClose} />
      </View>
      <ScrollView contentContainerStyle={styles.body}>
        {shown?.imageUrl && <PushedPicture key={shown.imageUrl} uri={shown.imageUrl} />}
        <AppText kind="heading">{shown?.title}</AppText>
        <AppText selectable>{shown?.body}</AppText>
      </ScrollView>
    </Sheet>
  );
}

function PushedPicture({ uri }: { uri: string }) {
  const brand = useBrand();
  // Never goes back to true. The `key` set by the sheet mounts a new component for a different
  // address, and without it a second picture would load with no spinner.
  const [loading, setLoading] = useState(true);
  return (
    <View style={styles.picture}>
      <Image source={{ uri }} resizeMode="contain" style={StyleSheet.absoluteFill} onLoadEnd={() => setLoading(false)} />
      {loading && <Spinner size="large" color={brand} />}
    </View>
  );
}

/**
 * `picture` needs a fixed height, because its absolutely placed image gives the box none.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.m, borderBottomWidth: 1, borderColor: color.hair },
  title: { flex: 1 },
  body: { padding: space.m, gap: space.s },
  picture: { height: 200, borderRadius: radius.card, overflow: 'hidden', justifyContent: 'center', backgroundColor: color.brandMist },
});
