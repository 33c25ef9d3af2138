import type {Dayjs} from 'dayjs';
import {StyleSheet, View} from 'react-native';

import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {Wheel} from '@/ui/datePicker/Wheel';
import {SwitchRow} from '@/ui/SwitchRow';
import {Gray, Space} from '@/ui/tokens';

type Props = {
  isVisible: boolean;
  /** Only the time of day counts, here and in `end`. */
  start: Dayjs;
  end: Dayjs;
  is24Hr: boolean;
  /** Shows the switch "Open 24 hours". */
  canSelect24Hr?: boolean;
  changeIs24Hour?: (is24Hr: boolean) => void;
  onChangeStartTime: (time: Dayjs) => void;
  onChangeEndTime: (time: Dayjs) => void;
  /** Called by "Cancel". Close the dialog then. */
  resetState: () => void;
  /** Called by "OK". */
  onSetTime: () => void;
};

/** Asks for an opening period. The parent holds the state, as `useTimeRangePicker` does. */
export const WorkingHourPicker = ({
  isVisible,
  start,
  end,
  is24Hr,
  canSelect24Hr = true,
  changeIs24Hour,
  onChangeStartTime,
  onChangeEndTime,
  resetState,
  onSetTime,
}: Props) => (
  <AppModal isVisible={isVisible}>
    <View style={workingHourPickerStyles.content}>
      <View style={[workingHourPickerStyles.times, is24Hr && workingHourPickerStyles.disabled]}>
        <Time label={t('workingHour.timePicker.selectOpen')} onChange={onChangeStartTime} testID="open" time={start} />
        <Time label={t('workingHour.timePicker.selectClose')} onChange={onChangeEndTime} testID="close" time={end} />
      </View>
      {canSelect24Hr && (
        <SwitchRow
          onValueChange={changeIs24Hour}
          testID="workingHourPicker_24hours"
          title={t('workingHour.timePicker.open24Hr')}
          value={is24Hr}
        />
      )}
      <ButtonGroup
        onPressLeft={resetState}
        onPressRight={onSetTime}
        testIDLeft="dateTimePicker_cancel"
        testIDRight="dateTimePicker_ok"
        textRight={t('common.ok')}
      />
    </View>
  </AppModal>
);

type TimeProps = {label: string; time: Dayjs; onChange: (time: Dayjs) => void; testID: 'open' | 'close'};

const Time = ({label, time, onChange, testID}: TimeProps) => (
  <>
    <AppText color={Gray[700]} fontSize="S18" fontWeight="Bold" role="heading">
      {label}
    </AppText>
    <View style={workingHourPickerStyles.wheel}>
      <Wheel
        accessibilityLabel={label}
        date={time.toDate()}
        maxDate={time.endOf('day').toDate()}
        minDate={time.startOf('day').toDate()}
        minuteInterval={30}
        mode="time"
        setDate={date => onChange(dateLib(date))}
        testID={`dateTimePicker_${testID}`}
        width={240}
        // So both wheels and the buttons fit on a small phone.
        height={162}
      />
    </View>
  </>
);

const workingHourPickerStyles = StyleSheet.create({
  content: {gap: Space.S12, padding: Space.S8},
  times: {gap: Space.S12},
  /** While the shop is open 24 hours, these times don't count. */
  disabled: {opacity: 0.4, pointerEvents: 'none'},
  wheel: {alignItems: 'center'},
});
