/*
 * Shows a switch for today's sales with an example picture below it. The stored value
 * `salesDisplay` drives both: pressing the switch dispatches the opposite value to storage, and
 * the selector then renders the new switch position and the matching picture. The component keeps
 * no state of its own, so the switch moves only when the store changes.
 */
import {Image, type ImageSourcePropType, StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {currentLocale, t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {SwitchRow} from '@/ui/SwitchRow';
import {Column, Gray, Space} from '@/ui/tokens';

/**
 * Keyed by the locale, so a new language needs a picture in both records. Each `require` has a
 * literal path because the bundler resolves assets at build time.
 */
const shownExample: Record<'th' | 'en', ImageSourcePropType> = {
  th: require('../../../../../assets/sales-display-example-th.webp'),
  en: require('../../../../../assets/sales-display-example-en.webp'),
};
const hiddenExample: typeof shownExample = {
  th: require('../../../../../assets/sales-hidden-example-th.webp'),
  en: require('../../../../../assets/sales-hidden-example-en.webp'),
};

/**
 * Takes the state after the switch: if sales are shown now, `onSwitch` passes false and
 * 'hideTodaySales' is tracked.
 */
const trackToggleSalesDisplay = (isShown: boolean) =>
  customTrackEvent({ec: isShown ? 'showTodaySales' : 'hideTodaySales', ea: EVENT_ACTION.click});

/** Switches whether the home screen shows today's sales, since customers may see the screen at the counter. */
export default function SalesDisplaySetting() {
  const dispatch = useAppDispatch();
  const isShown = useAppSelector(({storage}) => storage.salesDisplay);

  // Ignores the value that the switch reports and negates the stored one, so tracking and storage
  // agree on the same new state.
  const onSwitch = () => {
    trackToggleSalesDisplay(!isShown);
    fireAndForget(dispatch(actionsStorage.set('salesDisplay', !isShown)));
  };

  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.row}>
          <SwitchRow
            onValueChange={onSwitch}
            testID="salesDisplaySetting_switch"
            title={t('salesDisplaySetting.menu')}
            value={isShown}
          />
        </View>
        <AppText fontSize="S16" style={styles.heading}>
          {t('salesDisplaySetting.example')}
        </AppText>
        <Image
          resizeMode="contain"
          source={(isShown ? shownExample : hiddenExample)[currentLocale()]}
          style={styles.picture}
          testID="salesDisplaySetting_preview"
        />
      </ScrollView>
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, paddingBottom: Space.S32},
  row: {padding: Space.S16, borderBottomWidth: 0.5, borderBottomColor: Gray[100]},
  heading: {padding: Space.S16},
  picture: {width: 'auto', height: 'auto', aspectRatio: 1, marginHorizontal: Space.S32},
});
