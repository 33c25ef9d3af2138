/*
 * Shows the given times as a radio group and reports the chosen one when staff press OK. The
 * choice lives here until then, so tapping a time only moves the highlight. The parent owns the
 * rest: it mounts the modal when there are times to offer, and takes it away once it has the
 * answer.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {InfoModal} from '@/ui/InfoModal';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius} from '@/ui/tokens';

/** `onSetCloseTime`: gets the chosen one of the `reopeningTimes`, in spite of its name. */
type Props = {reopeningTimes: Date[]; onSetCloseTime: (time: Date) => void};

/** Asks when the shop opens again. Staff have to answer, since the order is cancelled already. */
export function NotAvailableModal({reopeningTimes, onSetCloseTime}: Props) {
  // The first time is chosen from the start, so OK works without a tap. The rows compare `Date`
  // objects by identity, not by their time, so the parent has to pass the same objects on each
  // render; `OrderCancelConfirm` does so by keeping them in its state. With an empty list `chosen`
  // is undefined, and OK does nothing.
  const [chosen, setChosen] = useState(reopeningTimes[0]);
  // `isVisible` is constantly true, so the modal goes away only when the parent stops rendering
  // it.
  return (
    <InfoModal
      isVisible
      buttons={
        <AppButton
          text={t('common.ok')}
          onPress={() => chosen && onSetCloseTime(chosen)}
          testID="notAvailableModal_ok"
        />
      }
    >
      <AppText fontSize="S16" fontWeight="Medium" textAlign="center">
        {t('order.inProgressCancel.selectTime')}
      </AppText>
      <View role="radiogroup">
        {reopeningTimes.map(time => (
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
      </View>
    </InfoModal>
  );
}

const styles = StyleSheet.create({
  time: {alignItems: 'center', justifyContent: 'center', minHeight: 48, borderRadius: Radius.R8},
  chosen: {backgroundColor: Gray[50]},
});
