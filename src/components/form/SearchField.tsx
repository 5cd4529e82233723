import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '../../core/i18n';
import { color, radius, space } from '../../core/theme';
import { Icon } from '../Icon';
import { NoteSearching } from '../window/Sheet';
import { Input } from './Input';

type Props = {
  /** Only needed if the text is kept when the field closes. */
  value?: string;
  onChangeText: (text: string) => void;
  placeholder?: string;
};

/** Searches a list in a sheet or in a part of a screen. The main list of a screen has a `SearchBar`. */
export function SearchField({ value, onChangeText, placeholder }: Props) {
  const t = useText();
  const noteSearching = use(NoteSearching);
  const hint = placeholder ?? t('placeholder.search');
  return (
    <View style={styles.box}>
      <Icon name="search" color={color.inkSoft} />
      <Input
        accessibilityLabel={hint}
        inputMode="search"
        placeholder={hint}
        value={value}
        onChangeText={onChangeText}
        onFocus={() => noteSearching?.(true)}
        onBlur={() => noteSearching?.(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    margin: space.s,
    paddingLeft: space.s,
    borderRadius: radius.card,
    backgroundColor: color.quiet,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
  },
});
