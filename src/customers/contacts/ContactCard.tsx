/*
 * Shows one contact as an editable card with its delivery details. The card keeps no state of its
 * own: small edits go up through `onChange` as partial changes, while the name, number and product
 * are edited elsewhere after `onOpen`. The parent then passes a new card back down, which draws
 * the result. Removal goes up the same way, after a question to the user.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { DateField } from '../../components/form/DateField';
import { Field, PickField } from '../../components/form/Field';
import { Select } from '../../components/form/Select';
import { Icon } from '../../components/Icon';
import { IconButton } from '../../components/IconButton';
import { Disc } from '../../components/Picture';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import { askToDelete } from '../../core/messages';
import { color, space } from '../../core/theme';
import { RepeatFields } from '../../schedules/RepeatFields';
import { shifts } from '../../schedules/schedule';
import { type BulkCustomer, quantityError } from './contact';

/**
 * Names the part to edit: 'contact' for the name and number, 'product' for what gets delivered.
 */
export type ContactStep = 'contact' | 'product';

type Props = {
  /**
   * `memo` compares this by reference, so an edit must arrive as a new object. Changing the old
   * one in place would not draw the card again.
   */
  card: BulkCustomer;
  /**
   * Gets the `recordID` and just the changed fields, which the parent has to merge into the card.
   * As the id is passed along, one stable function can serve all cards, and `memo` can skip those
   * that didn't change.
   */
  onChange: (id: string, changes: Partial<BulkCustomer>) => void;
  /** Opens the sheet or dialog that edits this part of the card. */
  onOpen: (card: BulkCustomer, step: ContactStep) => void;
  /**
   * Called only once the user has confirmed the deletion.
   */
  onRemove: (id: string) => void;
};

/** A contact that is about to become a customer. */
export const ContactCard = memo(({ card, onChange, onOpen, onRemove }: Props) => {
  const t = useText();
  const { recordID, name, mobile_no, product_name, unit, quantity, shift, start_date } = card;
  // Binds the id, so that the inputs below, including `RepeatFields`, need to name only their own
  // fields. Typing 2 as the quantity calls `onChange(recordID, { quantity: '2' })`.
  const change = (changes: Partial<BulkCustomer>) => onChange(recordID, changes);
  // Asks with the contact's name, so the user can tell which card is about to go.
  const remove = () => askToDelete({ whom: name, message: t('message.confDeleteMsg'), onYes: () => onRemove(recordID) });
  return (
    <CardLayout cardStyle={listCard}>
      <View style={styles.row}>
        <Press accessibilityLabel={name} onPress={() => onOpen(card, 'contact')} style={[styles.row, styles.fill]}>
          <Disc side={48}>
            <Icon name="person" color={color.brandDark} />
          </Disc>
          <View style={styles.fill}>
            <View style={styles.row}>
              <AppText kind="strong" numberOfLines={1} style={styles.shrink}>
                {name}
              </AppText>
              <Icon name="edit" size={18} color={color.brandDark} />
            </View>
            <View style={styles.row}>
              <AppText tone="inkSoft">{mobile_no}</AppText>
              <Icon name="edit" size={18} color={color.brandDark} />
            </View>
          </View>
        </Press>
        <IconButton name="close" label={`${name}: ${t('btn.delete')}`} onPress={remove} />
      </View>
      <View style={styles.row}>
        <PickField
          label={t('label.productName')}
          text={product_name}
          required
          onPress={() => onOpen(card, 'product')}
          boxStyle={styles.fill}
        />
        <Select
          label={t('label.shift')}
          required
          sheet
          data={shifts.map(({ value, title }) => ({ id: value, name: t(title) }))}
          value={shift}
          onChange={(picked) => change({ shift: picked })}
          boxStyle={styles.fill}
        />
      </View>
      <View style={[styles.row, styles.top]}>
        <DateField
          label={t('label.deliveryStartDate')}
          required
          value={start_date}
          onChange={(date) => change({ start_date: date })}
          boxStyle={styles.fill}
        />
        <Field
          label={t('label.quantity')}
          placeholder={t('label.quantity')}
          inputMode="decimal"
          maxLength={10}
          value={quantity}
          error={quantityError(quantity, unit)}
          onChangeText={(typed) => change({ quantity: typed })}
          boxStyle={styles.fill}
        />
      </View>
      <RepeatFields schedule={card} onChange={change} />
    </CardLayout>
  );
});

/**
 * Where `row` and `top` are combined, the later `top` wins and aligns the fields at their upper
 * edges instead of their centres.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  top: { alignItems: 'flex-start' },
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
});
