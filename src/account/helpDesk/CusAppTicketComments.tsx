/*
 * Shows one support ticket with its comments, and lets the user answer or close it. The ticket
 * itself arrives through the route, and just the comments are loaded here. An answer goes to the
 * service, and the comment it returns is put at the top of the list without loading again. Closing
 * the ticket asks first and then leaves the screen.
 */
import { useForm } from 'react-hook-form';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { maxLength, required } from '../../components/form/validators';
import { NotLoaded } from '../../components/list/NotLoaded';
import { PullToRefresh } from '../../components/list/PullToRefresh';
import { useList } from '../../components/list/useList';
import { Foot, Page } from '../../components/Page';
import { useLeave } from '../../components/useLeave';
import { useText } from '../../core/i18n';
import { showAlert, showToast } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { removeById } from '../../core/slices/rows';
import { color, space } from '../../core/theme';
import { NotificationLoader } from '../../notifications/NotificationLoader';
import { closeTicket, createTicketComment, getTicketComments, type TicketComment } from './ticketActions';

/**
 * Used twice in the field below: the input stops at this length, and the validator checks it again
 * on submit.
 */
const MAX_LENGTH = 250;

/** The comments on a ticket, with a field to answer. */
export default function CusAppTicketComments({ route }: ScreenProps<'cusAppTicketComments'>) {
  // These values are a snapshot from the list of tickets. Pulling to refresh loads the comments
  // again but doesn't change the title, message or status.
  const { id, title, message, status } = route.params.ticket;
  const t = useText();
  const { goBack } = useLeave();
  // The comments come all at once, so no `nextPage` is returned. A failed result passes through
  // unchanged and leads to the retry view.
  const list = useList<TicketComment>(async () => {
    const result = await getTicketComments(id);
    return result.success ? { success: true, rows: result.data.comments } : result;
  });
  // Disables sending and closing during the first load and a refresh. A failed load doesn't count,
  // so the user can still answer when the comments couldn't be shown.
  const isLoading = list.status === 'loading' || list.status === 'refreshing';
  const { control, handleSubmit, reset } = useForm({ defaultValues: { message: '' } });

  // `handleSubmit` runs the validators first, so an empty message never reaches the service. The
  // toast appears for success and failure alike, but the field is cleared on success alone, which
  // keeps the typed text for another try. For the list, take rows 8 and 7: a returned comment 9
  // gives 9, 8, 7, while a returned 8 gives 8, 7 again. Two rows with the same id would clash, as
  // the id is the React key.
  const send = handleSubmit(async (fields) => {
    const result = await createTicketComment({ ticketId: id, ...fields });
    showToast(result.message);
    if (!result.success) return;
    reset();
    // Replaces the comment if it is in the list already. This happens if the first response was lost.
    list.changeRows((held) => [result.comment, ...removeById(held, result.comment.id)]);
  });

  // Leaves the screen after success, because the status from the route isn't updated here and the
  // button to close the ticket would still show. After a failure, the screen stays as it was.
  async function close() {
    const result = await closeTicket(id);
    if (!result.success) return;
    showToast(result.message);
    goBack();
  }
  // The dialog can't be dismissed, so the user has to choose a button, and `close` runs from the
  // OK button alone.
  const askToClose = () =>
    showAlert({
      title: t('message.confirm'),
      message: t('message.confirm'),
      dismissable: false,
      buttons: [
        { text: t('btn.cancel'), cancel: true },
        { text: 'OK', onPress: close },
      ],
    });

  return (
    <Page
      foot={
        <Foot>
          <RenderFormInputField
            control={control}
            name="message"
            rules={[required, maxLength(MAX_LENGTH)]}
            label="Message"
            placeholder="Type your message..."
            maxLength={MAX_LENGTH}
            autoCorrect={false}
            multiline
            boxStyle={styles.field}
            style={styles.entry}
          />
          <Button small title="Submit" busyTitle="Submiting..." disabled={isLoading} onPress={send} style={styles.send} />
        </Foot>
      }
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        refreshControl={<PullToRefresh refreshing={list.status === 'refreshing'} onRefresh={list.refresh} />}
      >
        <View style={styles.head}>
          <AppText kind="title">{title}</AppText>
          <AppText tone="inkSoft">{message}</AppText>
          {status !== 'Closed' && (
            <Button small look="outline" title="Close this Ticket" disabled={isLoading} onPress={askToClose} style={styles.close} />
          )}
        </View>
        {list.status === 'loading' && <NotificationLoader iRow={6} />}
        {list.status === 'failed' && <NotLoaded onRetry={list.retry} />}
        {list.rows.map((comment) => (
          <CommentRow key={comment.id} comment={comment} />
        ))}
      </ScrollView>
    </Page>
  );
}

/**
 * Shows `created_at` as the service sent it, without formatting it here.
 */
const CommentRow = ({ comment: { commentor_name, created_at, message } }: { comment: TicketComment }) => (
  <View style={styles.comment}>
    <AppText kind="strong">{commentor_name}</AppText>
    <AppText kind="note" tone="inkNote">
      {created_at}
    </AppText>
    <AppText style={styles.message}>{message}</AppText>
  </View>
);

/**
 * `entry` and `send` share the minimum height of 54, so the button is level with an empty field.
 * As the text grows, up to 120, `alignSelf` keeps the button at the bottom.
 */
const styles = StyleSheet.create({
  head: { padding: space.m, gap: space.xs, backgroundColor: color.white, borderBottomWidth: 1, borderColor: color.line },
  close: { alignSelf: 'flex-end' },
  comment: {
    paddingVertical: space.s,
    paddingHorizontal: space.m,
    borderBottomWidth: 1,
    borderColor: color.hair,
    backgroundColor: color.white,
  },
  message: { marginTop: space.xs },
  field: { flex: 1, marginTop: space.s },
  entry: { minHeight: 54, maxHeight: 120, paddingVertical: space.m },
  send: { alignSelf: 'flex-end', minHeight: 54 },
});
