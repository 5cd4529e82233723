/*
 * Draws one report file as a card whose look and behaviour follow from two facts: whether the file
 * is completed, and whether the service has files pending. Completed files can be pressed and open
 * their download address. The others can't be pressed and show either a spinner or an error icon.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Icon } from '../../components/Icon';
import { Spinner } from '../../components/Spinner';
import { useText } from '../../core/i18n';
import { dateHFormat, timeAgo } from '../../core/Lib/dates';
import { openLink } from '../../core/Lib/links';
import { useBrand } from '../../core/side';
import { color, radius, space } from '../../core/theme';
import type { DownloadFile } from './downloadActions';

type Props = {
  file: DownloadFile;
  /** Whether the service is still preparing files. If not, a file that isn't ready has failed. */
  hasPending: boolean;
};

/** A report file. Once it is ready, pressing it starts the download. */
export function DownloadRow({ file, hasPending }: Props) {
  const t = useText();
  const brand = useBrand();
  const { completed } = file;
  // Used only for a file that isn't completed. The row can't tell by itself whether it is waiting
  // or has failed, so the pending state of the whole list decides.
  const notReady = hasPending ? <Spinner size="small" color={brand} /> : <Icon name="error-outline" size={22} color={color.danger} />;
  // A missing date is drawn as a dash, so the column keeps its place and the text beside it
  // doesn't shift.
  const day = (label: string, date: string | null) => (
    <View style={styles.day}>
      <AppText kind="note" tone="inkSoft" numberOfLines={1}>
        {label}
      </AppText>
      <AppText kind="note" numberOfLines={1}>
        {date ? dateHFormat(date) : '–'}
      </AppText>
    </View>
  );
  // For a completed file the edge is dark brand colour, the icon a download arrow and the status
  // text in brand colour. Otherwise the edge is amber and the status text has the danger colour,
  // even while the spinner is turning. `onPress` is then undefined rather than a function that
  // does nothing.
  return (
    <CardLayout
      edge={completed ? color.brandDark : color.amber}
      label={`${t('btn.download')}: ${file.customer_name}, ${file.req_type}`}
      onPress={completed ? () => void openLink(file.download_url, 'Something went wrong') : undefined}
      cardStyle={listCard}
      cardItemStyle={styles.card}
    >
      <View style={styles.line}>
        <View style={styles.about}>
          <AppText kind="strong" numberOfLines={1}>
            {file.customer_name}
          </AppText>
          <AppText kind="note" tone="inkSoft" numberOfLines={1}>
            {file.req_type}
          </AppText>
        </View>
        <View style={styles.state}>
          <View style={styles.circle}>{completed ? <Icon family="FontAwesome" name="download" size={20} color={brand} /> : notReady}</View>
          <AppText kind="note" tone="inkSoft" numberOfLines={1}>
            {timeAgo(file.created_at)}
          </AppText>
        </View>
      </View>
      <View style={styles.line}>
        {day(t('label.startDate'), file.start_date)}
        {day(t('label.endDate'), file.end_date)}
        <AppText kind="note" align="right" numberOfLines={1} style={[styles.status, { color: completed ? brand : color.danger }]}>
          {file.status_text}
        </AppText>
      </View>
    </CardLayout>
  );
}

/**
 * The lower line is shared out as 5, 5 and 8 parts of 18, which gives the status text more room
 * than either date.
 */
const styles = StyleSheet.create({
  card: { gap: space.s },
  line: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  about: { flex: 1, alignSelf: 'flex-start' },
  state: { alignItems: 'flex-end', gap: space.xs },
  circle: {
    width: 40,
    height: 40,
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.round,
    alignItems: 'center',
    justifyContent: 'center',
  },
  day: { flex: 5 },
  status: { flex: 8, fontWeight: '700' },
});
