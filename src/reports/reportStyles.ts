import { StyleSheet } from 'react-native';

/** For lines of the reports that stand outside of `components/list/Table`. */
export const reportStyles = StyleSheet.create({
  reportRowOdd: { flexDirection: 'row', backgroundColor: '#e8e8e8' },
});
