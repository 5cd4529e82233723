import { useNavigation } from '@react-navigation/native';

/** Closes the screen that uses it, such as after a failed load, unless the user has left it meanwhile. */
export function useLeave() {
  const navigation = useNavigation();
  return () => {
    if (navigation.isFocused()) navigation.goBack();
  };
}
