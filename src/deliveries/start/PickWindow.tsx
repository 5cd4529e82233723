import { type ReactElement, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { CancelButton } from '../../components/CancelButton';
import { ActivityLoaderContent } from '../../components/Placeholders';
import { Sheet } from '../../components/Sheet';
import { useText } from '../../core/i18n';
import { PickRow } from '../PickRow';

export type Named = { id: number; name: string };
export type PickProps = { visible: boolean; onClose: () => void; onPick: (chosen: Named) => void };

type Props = PickProps & {
  title: string;
  /** Nothing after a failure, which has been told. */
  load: () => Promise<Named[] | undefined>;
  empty: ReactElement;
};

/** A sheet that picks one of a few names. It loads them when it is first opened. */
export function PickWindow({ visible, onClose, onPick, title, load, empty }: Props) {
  const t = useText();
  const [rows, setRows] = useState<Named[]>();
  const [isAsked, setAsked] = useState(false);

  const begin = useEffectEvent(async () => {
    setAsked(true);
    const loaded = await load();
    setRows(loaded ?? []);
    if (!loaded) onClose();
  });
  useEffect(() => {
    if (visible && !isAsked) void begin();
  }, [visible, isAsked]);

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      height={0.5}
      title={title}
      footer={<CancelButton title={t('btn.close')} onPress={onClose} style={styles.fill} />}
    >
      {!rows && <ActivityLoaderContent />}
      {rows?.length === 0 && empty}
      {rows?.map((row) => (
        <PickRow
          key={row.id}
          name={row.name}
          onPress={() => {
            onPick(row);
            onClose();
          }}
        />
      ))}
    </Sheet>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
