import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useText } from '../../core/i18n';
import { space } from '../../core/theme';
import { AppText } from '../AppText';
import { CardLayout } from '../CardLayout';
import { Picture } from '../Picture';
import type { PictureName } from '../pictures';
import { useClearOfMessages } from '../window/clearOfMessages';

type Props = {
  text?: string;
  image?: PictureName;
  /** Gives the card a shadow. */
  card?: boolean;
  /** A button, such as one to add the first record. */
  children?: ReactNode;
};

/** Shown instead of an empty list. */
export function NoData({ text, image = 'notFound1Icon', card = false, children }: Props) {
  const t = useText();
  const button = useClearOfMessages();
  // On a short phone, a message at the bottom would cover the button.
  const isLow = useWindowDimensions().height < LOW;
  return (
    <CardLayout cardStyle={[styles.card, !card && styles.flat]} cardItemStyle={[styles.content, isLow && Boolean(children) && styles.high]}>
      <Picture name={image} size={76} disc={120} />
      <AppText align="center" tone={children ? 'ink' : 'inkNote'} style={styles.text}>
        {text ?? t('message.noDataFound')}
      </AppText>
      {children && <View {...button}>{children}</View>}
    </CardLayout>
  );
}

const LOW = 750;

const styles = StyleSheet.create({
  card: { flexGrow: 1 },
  flat: { elevation: 0, boxShadow: 'none' },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl },
  high: { justifyContent: 'flex-start' },
  text: { marginVertical: space.s, lineHeight: 25 },
});
