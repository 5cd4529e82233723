import type { ComponentProps } from 'react';
import { AppText } from '../components/AppText';
import { Choices } from '../components/Choices';
import { space } from '../core/theme';

/** One of the things by which the lists of the store are sorted and limited, under its name. */
export const FilterChoice = <Id,>(props: ComponentProps<typeof Choices<Id>>) => (
  <>
    <AppText kind="strong" style={{ marginTop: space.l, marginBottom: space.s }}>
      {props.label}
    </AppText>
    <Choices {...props} />
  </>
);
