import { StyleSheet } from 'react-native';

/** For lines that look like rows of `components/list/Table`, but are not part of a table. */
export const reportStyles = StyleSheet.create({
  reportRowOdd: { flexDirection: 'row', backgroundColor: '#e8e8e8' },
});
