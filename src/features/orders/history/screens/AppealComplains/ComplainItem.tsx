/*
 * Draws one row of the complaint list: short order number, reason, date and a badge with the state
 * of the appeal. The row keeps no state; a press passes the whole complaint to `onPress`.
 */
import {StyleSheet, View} from 'react-native';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import {AppText} from '@/ui/AppText';
import {memo} from '@/ui/memo';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import type {Complain} from '../../state/appeals';

import {trimGuiltType} from '../../trimGuiltType';

/**
 * `as const` keeps keys and labels as literal types, so that the compiler can check both the
 * lookup and the keys given to `t`.
 */
const LABELS = new Map([
  ['APPEALABLE', 'appeals.appealComplains.appealable'],
  ['APPEALED', 'appeals.appealComplains.appealed'],
  ['EXPIRED', 'appeals.appealComplains.expired'],
] as const);

function AppealStatus({status}: {status: Complain['appealedStatus']}) {
  const isOpen = status === 'APPEALABLE';
  // For example, 'APPEALED' gives the appealed label in grey. A missing status, or one that isn't
  // in the map, gives no label; the badge then holds a single space, which keeps a text line in
  // it.
  const label = status && LABELS.get(status);
  return (
    <View style={[styles.badge, isOpen && styles.open]}>
      <AppText fontSize="S12" fontWeight="Medium" color={isOpen ? Orange[600] : Gray[550]}>
        {label ? t(label) : ' '}
      </AppText>
    </View>
  );
}

type Props = {complain: Complain; onPress: (complain: Complain) => void};

/**
 * Memoization only helps while the parent passes the same `onPress` and the same complaint object.
 */
export const ComplainItem = memo(function ComplainItem({complain, onPress}: Props) {
  const {roamlyOrderId, guiltType, complainedTime, appealedStatus} = complain;
  return (
    <TouchableOpacity onPress={() => onPress(complain)} style={styles.row} testID={`complain_${roamlyOrderId}`}>
      <View style={styles.top}>
        <View style={styles.texts}>
          <AppText fontWeight="Bold" fontSize="S16">{`ID${getShortOrderNumber(roamlyOrderId)}`}</AppText>
          <AppText fontSize="S16">{trimGuiltType(guiltType ?? '')}</AppText>
        </View>
        <AppText color={Gray[550]}>{formatDate(complainedTime, 'DD MMM YYYY')}</AppText>
      </View>
      <AppealStatus status={appealedStatus} />
    </TouchableOpacity>
  );
});

/**
 * `open` comes after `badge` in the style array, so its border and background colours replace the
 * grey and white ones.
 */
const styles = StyleSheet.create({
  row: {
    alignItems: 'flex-start',
    gap: Space.S8,
    padding: Space.S16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Gray[150],
  },
  top: {flexDirection: 'row', gap: Space.S12, width: '100%'},
  texts: {flex: 1},
  badge: {
    paddingHorizontal: Space.S8,
    borderWidth: 1,
    borderColor: Gray[550],
    borderRadius: Radius.R12,
    backgroundColor: Gray.white,
  },
  open: {borderColor: Orange[600], backgroundColor: Orange[10]},
});
