/*
 * Offers the actions that fit a request's status. An active request gets a button to the
 * customer's profile, and any other gets decline and approve. Pressing one of these opens a
 * confirmation that remembers the chosen answer, and confirming it runs `send`, which updates the
 * request and then reports to the parent.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { ConfirmDialog } from '../../components/window/ConfirmDialog';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import { navigate } from '../../core/navigation';
import type { SubscriptionRequest } from '../../core/slices/estore/estoreRecentSubscription';
import { space } from '../../core/theme';
import { descriptionsMsg, type RequestAnswer } from './request';
import { estoreReqSubscriptionStatusUpdate } from './requestActions';

/**
 * `onDone` is called after a successful update only, so the parent can close its sheet there.
 */
type Props = { request: SubscriptionRequest; onDone: () => void };

/** The buttons to decline or approve a request. If it is active already, a button opens the customer's profile instead. */
export function UpdateStateButtons({ request, onDone }: Props) {
  const t = useText();
  const { id, status, mm_bc_id, customer_name, product_name } = request;
  /** Asks for confirmation of an answer. */
  const question = useOpening<RequestAnswer>();
  // Set while an answer is on its way, and shown as loading on both buttons, whichever was
  // pressed.
  const [isSending, setSending] = useState(false);

  // This return has to stay below the hooks. The status can turn active while the component is
  // mounted, and React needs the same hooks to run at each render. Without `mm_bc_id` there is no
  // profile to open, so the button is disabled.
  if (status === 'active')
    return (
      <Button
        title={t('estore.label.profile')}
        disabled={!mm_bc_id}
        onPress={() => mm_bc_id && navigate('v2ShowCustomerProfile', { id: mm_bc_id })}
        style={styles.profile}
      />
    );

  // The confirmation closes first, then both buttons show the loading state until the answer
  // arrives.
  async function send(answer: RequestAnswer) {
    question.close();
    setSending(true);
    const { success, message } = await estoreReqSubscriptionStatusUpdate({ id, status: answer });
    setSending(false);
    // A failure returns before `onDone`, so the parent's sheet isn't closed and the buttons can be
    // used again.
    if (!success) return showSnackbarMessage({ message, isError: true, isInfinite: true, delay: 200 });
    onDone();
    showSnackbarMessage({ message: 'Subscription Status Changed', delay: 200 });
  }

  // A declined request can't be declined again but can still be approved. `question.render` passes
  // the answer that was opened, so one dialog serves both: `active` and `declined` each pick their
  // own title and description.
  return (
    <View style={styles.buttons}>
      <Button
        look="plain"
        title={t('estore.label.decline')}
        icon={{ family: 'Ionicons', name: 'close-circle-outline' }}
        loading={isSending}
        disabled={status === 'declined'}
        onPress={() => question.open('declined')}
        style={styles.button}
      />
      <Button
        title={t('estore.label.approve')}
        icon={{ family: 'Ionicons', name: 'checkmark-circle-outline' }}
        loading={isSending}
        onPress={() => question.open('active')}
        style={styles.button}
      />
      {question.render((window, answer) => (
        <ConfirmDialog
          {...window}
          inputType="confirm"
          title={`${t(answer === 'active' ? 'estore.label.active' : 'estore.label.declined')}?`}
          about={{ id, name: `${customer_name}, ${product_name}` }}
          descriptions={[{ title: descriptionsMsg[answer], isDanger: true }]}
          onConfirm={() => send(answer)}
        />
      ))}
    </View>
  );
}

/**
 * `flex: 1` gives decline and approve the same width in their row.
 */
const styles = StyleSheet.create({
  profile: { marginTop: space.m },
  buttons: { flexDirection: 'row', gap: space.s, marginTop: space.m },
  button: { flex: 1, paddingHorizontal: space.s },
});
