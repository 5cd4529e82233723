/*
 * Shows a carousel that is given an interval above a list whose rows can be reordered, both filled
 * from the sample people.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout } from '../components/CardLayout';
import { Carousel } from '../components/Carousel';
import { Icon } from '../components/Icon';
import { ReorderList } from '../components/list/ReorderList';
import { color, space } from '../core/theme';
import { people } from './samples';

export function Motion() {
  // The hook renders again when the window changes, so the cards follow a rotation: a width of 400
  // gives cards of 220, which leaves room for part of the next one.
  const { width } = useWindowDimensions();
  // The slice is a copy, so a new order never touches the shared samples. Rows are keyed by id
  // because an index would change with the order.
  const [rows, setRows] = useState(() => people.slice(0, 200));
  return (
    <View style={styles.fill}>
      <Carousel
        data={people.slice(0, 5)}
        itemWidth={width * 0.55}
        height={150}
        interval={3000}
        renderItem={({ name }) => (
          <CardLayout cardStyle={[styles.fill, { marginRight: 0 }]}>
            <AppText kind="strong">{name}</AppText>
          </CardLayout>
        )}
      />
      <ReorderList
        data={rows}
        keyOf={({ id }) => String(id)}
        rowHeight={54}
        onReorder={setRows}
        renderRow={({ name }) => (
          <View style={styles.row}>
            <AppText style={styles.fill}>{name}</AppText>
            <Icon name="drag-handle" color={color.inkSoft} />
          </View>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flex: 1, paddingHorizontal: space.m, flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: color.line },
});
