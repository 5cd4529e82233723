import { type ReactElement, useState } from 'react';
import { StyleSheet } from 'react-native';
import { CancelButton } from '../../components/CancelButton';
import { Awaited } from '../../components/NotLoaded';
import { Sheet } from '../../components/Sheet';
import { useLoad } from '../../components/useLoad';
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
  if (visible && !isAsked) setAsked(true);
  const names = useLoad(async () => {
    const loaded = await load();
    setRows(loaded);
    return { success: loaded !== undefined };
  }, isAsked);

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      height={0.5}
      title={title}
      footer={<CancelButton title={t('btn.close')} onPress={onClose} style={styles.fill} />}
    >
      {!rows && <Awaited {...names} />}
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
