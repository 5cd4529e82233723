import { StyleSheet } from 'react-native';

/** For lines of the reports that stand outside of `components/Table`. */
export const reportStyles = StyleSheet.create({
  reportRowOdd: { flexDirection: 'row', backgroundColor: '#e8e8e8' },
});
