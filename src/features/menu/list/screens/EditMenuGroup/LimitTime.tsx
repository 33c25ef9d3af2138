/*
 * Lets staff limit the hours in which a group is sold: a switch, and below it two lists for start
 * and end while the switch is on. Nothing is kept locally. Each action writes a partial change to
 * `ui.editMenuGroupPage`, from which the component renders again and which the save thunk reads.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {DropDown} from '@/ui/DropDown';
import {ErrorText} from '@/ui/ErrorText';
import {SwitchRow} from '@/ui/SwitchRow';
import {Gray, Red, Space} from '@/ui/tokens';
import {sellingTimes} from '../../sellingTime';
import {type EditMenuGroupPage, eventEditMenuGroupPage} from '../../state/editMenuGroupPage';
import {completeTimes} from './groupForm';

/** The selling hours of the group. */
export function LimitTime() {
  const dispatch = useAppDispatch();
  const {activeLimiteTime: isLimited, startTime, endTime} = useAppSelector(({ui}) => ui.editMenuGroupPage);
  const changeForm = (change: Partial<EditMenuGroupPage>) => {
    dispatch(eventEditMenuGroupPage.setEditMenuGroupPage(change));
  };

  // `isLimited` is the value before the press. Switching on fills a single missing end: "" and
  // "10:15" become "00:00" and "10:15", while two empty times stay empty. Switching off spreads
  // `false`, which adds nothing, so the chosen times are still there when staff switch on again.
  const toggle = () =>
    changeForm({activeLimiteTime: !isLimited, ...(!isLimited && completeTimes({startTime, endTime}))});
  const choose = (start: string, end: string) => {
    // Only equal times are refused; 22:00 to 02:00 passes midnight and is fine. The message
    // concerns both times but is stored with the start, the one place from which it is shown. Each
    // choice replaces both fields, so an earlier message disappears once the times differ.
    const errorMessage = start === end ? t('menugroup.error_time') : undefined;
    changeForm({startTime: {value: start, errorMessage}, endTime: {value: end}});
  };
  return (
    <View style={styles.section}>
      <SwitchRow
        isHeading
        description={t('menugroup.limit_description')}
        onValueChange={toggle}
        testID="editMenuGroup_limitTime"
        title={t('menugroup.limit_time')}
        value={isLimited}
      />
      {isLimited && (
        <PeriodPicker
          start={startTime.value}
          end={endTime.value}
          errorMessage={startTime.errorMessage}
          onChange={choose}
        />
      )}
    </View>
  );
}

type PeriodProps = {start: string; end: string; errorMessage?: string; onChange: (start: string, end: string) => void};

/**
 * Each list passes its new label together with the other list's current value, so `onChange` gets
 * the full pair and can compare the two.
 */
function PeriodPicker({start, end, errorMessage, onChange}: PeriodProps) {
  const box = {style: styles.time, boxStyle: Boolean(errorMessage) && styles.wrong};
  return (
    <View>
      <View style={styles.period}>
        <DropDown
          {...box}
          data={sellingTimes.map(label => ({label, callback: () => onChange(label, end)}))}
          init={t('menugroup.start_time')}
          title={t('menugroup.start_time')}
          value={start}
          testID="editMenuGroup_startTime"
        />
        <DropDown
          {...box}
          data={sellingTimes.map(label => ({label, callback: () => onChange(start, label)}))}
          init={t('menugroup.end_time')}
          title={t('menugroup.end_time')}
          value={end}
          testID="editMenuGroup_endTime"
        />
      </View>
      <ErrorText>{errorMessage}</ErrorText>
    </View>
  );
}

const styles = StyleSheet.create({
  section: {gap: Space.S16, padding: Space.S16, backgroundColor: Gray.white},
  period: {flexDirection: 'row', gap: Space.S16},
  time: {flex: 1},
  wrong: {borderColor: Red[600]},
});
