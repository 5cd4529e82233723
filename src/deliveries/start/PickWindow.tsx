import { type ComponentProps, useState } from 'react';
import { useLoad } from '../../components/list/useLoad';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import type { Named } from '../../core/slices/rows';

export type PickProps = { visible: boolean; onClose: () => void; onPick: (chosen: Named) => void };

type Props = PickProps &
  Pick<ComponentProps<typeof OptionsSheet>, 'title' | 'empty'> & {
    /** Returns undefined after a failure. The user has already seen the error. */
    load: () => Promise<Named[] | undefined>;
  };

/** A sheet to pick one of a few names. Each opening loads them, until there are some. */
export function PickWindow({ visible, onPick, load, ...sheet }: Props) {
  const [rows, setRows] = useState<Named[]>([]);
  const names = useLoad(
    async () => {
      const loaded = await load();
      if (loaded) setRows(loaded);
      return { success: loaded !== undefined };
    },
    visible || rows.length > 0,
  );
  const options = rows.map((row) => ({ title: row.name, onPress: () => onPick(row) }));
  return <OptionsSheet {...sheet} visible={visible} height={0.5} load={names} options={options} />;
}
