import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {appealableComplainsSelector, haveComplainsSelector} from '@/features/orders/order/complainSelectors';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Red, Space} from '@/ui/tokens';
import {trackAppealOrderHistoryImpress, trackAppealOrderHistoryPress} from '../../complainTracking';

const openComplaints = () => {
  trackAppealOrderHistoryPress();
  navigate('appealComplains');
};

function Complaints() {
  const count = useAppSelector(state => appealableComplainsSelector(state).length);
  useEffect(() => trackAppealOrderHistoryImpress(count), [count]);

  const isUrgent = count > 0;
  return (
    <TouchableOpacity
      hitSlop={4}
      onPress={openComplaints}
      style={[styles.button, isUrgent && styles.urgent]}
      testID="orderHistory_complaints"
    >
      <AppText fontWeight={isUrgent ? 'Medium' : 'Regular'} color={isUrgent ? undefined : Gray[550]}>
        {t('order_history.complaint.text')}
      </AppText>
      {isUrgent && (
        <View style={styles.badge}>
          <AppText fontSize="S12" color={Gray.white}>
            {count}
          </AppText>
        </View>
      )}
    </TouchableOpacity>
  );
}

/** Leads to the customers' complaints, and counts those that the shop can still appeal against. */
export const ComplaintButton = () => (useAppSelector(haveComplainsSelector) ? <Complaints /> : null);

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    minHeight: 36,
    paddingHorizontal: Space.S12,
    borderWidth: 1,
    borderColor: Gray[150],
    borderRadius: Radius.R16,
  },
  urgent: {borderColor: Orange[100], backgroundColor: Orange[100]},
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 20,
    height: 20,
    paddingHorizontal: Space.S4,
    borderRadius: 10,
    backgroundColor: Red[600],
  },
});
