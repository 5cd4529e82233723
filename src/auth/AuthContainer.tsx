/*
 * Gives the screens before the sign-in one shared layout, into which each puts its own fields as
 * children. With the logo, a coloured band fills the top and the white panel slides over its lower
 * edge; without it, only a narrow strip remains behind the panel's round corners. The help button
 * lies outside the scroll view, so it stays in place while the form scrolls. The overlap rests on
 * one measure, radius.panel, which band, strip and panel share.
 */
import cowFace from '@iconify-icons/fluent-emoji-flat/cow-face';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '../components/AppText';
import { Drawing } from '../components/Drawing';
import { useClearOfMessages } from '../components/window/clearOfMessages';
import { color, radius, space } from '../core/theme';
import { HelpFab } from './HelpFab';

type Props = { heading?: string; title?: string; subTitle?: string; showLogo?: boolean; children: ReactNode };

/** The frame of the screens before the sign-in: the logo, a white panel, and the help button. */
export function AuthContainer({ heading, title, subTitle, showLogo = true, children }: Props) {
  // Only the bottom inset is needed here, as padding after the content. The band looks after the
  // top inset itself.
  const { bottom } = useSafeAreaInsets();
  /** Keeps messages off the form, so that they cover the logo instead. */
  const form = useClearOfMessages();
  // The message props are spread onto the panel only when the logo shows, because without it there
  // is no band for messages to cover. Spreading false adds nothing.
  return (
    <View style={styles.page}>
      <ScrollView
        contentContainerStyle={[styles.content, { paddingBottom: bottom }]}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      >
        {showLogo ? <LogoBand heading={heading} /> : <View style={styles.strip} />}
        <View {...(showLogo && form)} style={styles.panel}>
          {title && <AppText kind="heading">{title}</AppText>}
          {subTitle && <AppText tone="inkSoft">{subTitle}</AppText>}
          {children}
        </View>
      </ScrollView>
      <HelpFab />
    </View>
  );
}

function LogoBand({ heading }: { heading?: string }) {
  const { height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  // The band takes 30% of the window but at least 200, plus the top inset. A window 800 high gives
  // 240, while one of 600 would give 180 and gets 200. The inset is added to the height and to the
  // padding alike, so the logo keeps the same room on every device.
  return (
    <View style={[styles.band, { height: Math.max(200, height * 0.3) + insets.top, paddingTop: insets.top }]}>
      <View style={[styles.drop, drop(220), { top: -90, right: -70 }]} />
      <View style={[styles.drop, drop(130), { bottom: -50, left: -40 }]} />
      <View style={styles.logo}>
        <View style={styles.disc}>
          <Drawing shape={cowFace} size={44} />
        </View>
        <AppText tone="white" style={styles.name}>
          Quelmora
        </AppText>
      </View>
      {heading && (
        <AppText kind="title" tone="hair" style={styles.heading}>
          {heading}
        </AppText>
      )}
    </View>
  );
}

/** A faint drop, which decorates the band behind the logo. */
const drop = (side: number): ViewStyle => ({ width: side, height: side, borderRadius: side / 2 });

/**
 * The panel moves up by radius.panel. The band has the same amount as bottom padding, so its
 * content is centred in the part that stays visible. The strip is exactly that high, so the panel
 * covers it except at the corners.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  content: { flexGrow: 1 },
  band: {
    paddingBottom: radius.panel,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    overflow: 'hidden',
    backgroundColor: color.brand,
  },
  strip: { height: radius.panel, backgroundColor: color.brand },
  drop: { position: 'absolute', backgroundColor: 'rgba(255,255,255,0.08)' },
  logo: { width: 200, height: 80, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  disc: { width: 60, height: 60, borderRadius: 30, alignItems: 'center', justifyContent: 'center', backgroundColor: color.white },
  name: { fontSize: 26, lineHeight: 34, fontWeight: '700' },
  heading: { fontSize: 20 },
  panel: {
    flex: 1,
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    marginTop: -radius.panel,
    padding: space.l,
    paddingTop: 25,
    borderTopLeftRadius: radius.panel,
    borderTopRightRadius: radius.panel,
    backgroundColor: color.white,
  },
});
