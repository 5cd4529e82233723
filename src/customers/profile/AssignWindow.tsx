import { type ReactElement, useEffect, useEffectEvent, useState } from 'react';
import { AppText } from '../../components/AppText';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { FormSheet } from '../../components/form/FormSheet';
import { ActivityLoaderContent } from '../../components/list/Placeholders';
import { useText } from '../../core/i18n';
import { toggled } from '../../core/Lib/values';
import type { ActionResult } from '../../core/server/serverCalls';
import type { Named } from '../../core/slices/rows';

export type Assignment = { choices: Named[]; chosen: number[] };

type Props = {
  visible: boolean;
  onClose: () => void;
  title: string;
  note: string;
  load: () => Promise<ActionResult<Assignment>>;
  /** `chosen` has the ids in the order in which they were ticked. */
  save: (chosen: number[], held: Assignment) => Promise<unknown>;
  empty: ReactElement;
};

/**
 * Assigns some of the dairy's delivery persons or groups to a customer. If the list fails to load, the window closes. Unsaved ticks are kept
 * for the next opening, unless it mounts the window anew.
 */
export function AssignWindow({ visible, onClose, title, note, load, save, empty }: Props) {
  const t = useText();
  const [held, setHeld] = useState<Assignment>();
  const [chosen, setChosen] = useState<number[]>([]);
  const [isSaving, setSaving] = useState(false);

  const onOpen = useEffectEvent(async () => {
    if (held) return;
    const result = await load();
    // The window was closed and opened again, which loads the list again.
    if (result.isCancelReq) return;
    if (!result.success) return onClose();
    setHeld(result);
    setChosen(result.chosen);
  });
  useEffect(() => {
    if (visible) void onOpen();
  }, [visible]);

  const close = () => !isSaving && onClose();
  return (
    <FormSheet
      visible={visible}
      onClose={close}
      closeOnPull
      title={title}
      submitTitle={t('btn.save')}
      onSubmit={async () => {
        if (!held) return;
        setSaving(true);
        await save(chosen, held);
        setSaving(false);
      }}
      closeTitle={t('btn.close')}
      disabled={!held?.choices.length}
      busyTitle={t('btn.submitting')}
    >
      <AppText tone="inkSoft" align="center">
        {note}
      </AppText>
      {!held && <ActivityLoaderContent />}
      {held?.choices.length === 0 && empty}
      {held?.choices.map(({ id, name }) => (
        <CheckBoxInput key={id} title={name} checked={chosen.includes(id)} onPress={() => setChosen(toggled(chosen, id))} />
      ))}
    </FormSheet>
  );
}
