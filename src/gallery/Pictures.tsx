/*
 * Shows every entry of pictures with its name below it, so a newly added picture appears here
 * without a change.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout } from '../components/CardLayout';
import { Picture } from '../components/Picture';
import { type PictureName, pictures } from '../components/pictures';
import { space } from '../core/theme';

/**
 * Object.keys returns plain strings, hence the cast to PictureName.
 */
export const Pictures = () => (
  <CardLayout cardItemStyle={styles.all}>
    {Object.keys(pictures).map((name) => (
      <View key={name} style={styles.one}>
        <Picture name={name as PictureName} disc={56} />
        <AppText kind="note" align="center" style={styles.name}>
          {name}
        </AppText>
      </View>
    ))}
  </CardLayout>
);

/**
 * Three items of 30 % fit in a row if their two gaps fit in the remaining 10 %.
 */
const styles = StyleSheet.create({
  all: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  one: { width: '30%', alignItems: 'center' },
  name: { fontSize: 10, lineHeight: 14 },
});
