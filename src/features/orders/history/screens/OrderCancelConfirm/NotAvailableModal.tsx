import {useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';

import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

type Props = {times: Date[]; onSetCloseTime: (time: Date) => void};

const ROW = 48;

/** Asks when the shop opens again. The order is cancelled already, so there is no way past the question. */
export function NotAvailableModal({times, onSetCloseTime}: Props) {
  const [first] = times;
  const [chosen, setChosen] = useState(first);
  return (
    <AppModal isVisible>
      <View style={styles.content}>
        <AppText fontSize="S16" fontWeight="Medium" textAlign="center">
          {t('order.inProgressCancel.selectTime')}
        </AppText>
        <ScrollView role="radiogroup" style={styles.times}>
          {times.map(time => (
            <TouchableOpacity
              key={time.getTime()}
              accessibilityRole="radio"
              aria-checked={time === chosen}
              onPress={() => setChosen(time)}
              style={[styles.time, time === chosen && styles.chosen]}
            >
              <AppText
                fontSize={time === chosen ? 'S24' : 'S20'}
                fontWeight={time === chosen ? 'Medium' : 'Regular'}
                color={time === chosen ? Gray[850] : Gray[550]}
              >
                {formatDate(time, 'HH:mm')}
              </AppText>
            </TouchableOpacity>
          ))}
        </ScrollView>
        <AppButton
          text={t('common.ok')}
          onPress={() => chosen && onSetCloseTime(chosen)}
          testID="notAvailableModal_ok"
        />
      </View>
    </AppModal>
  );
}

const styles = StyleSheet.create({
  content: {flexShrink: 1, gap: Space.S16, padding: Space.S8},
  // A half row shows that there is more.
  times: {flexGrow: 0, maxHeight: 4.5 * ROW},
  time: {alignItems: 'center', justifyContent: 'center', height: ROW, borderRadius: Radius.R8},
  chosen: {backgroundColor: Gray[50]},
});
