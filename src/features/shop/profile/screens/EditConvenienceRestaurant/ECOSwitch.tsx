/*
 * Shows the cutlery setting as a row of texts with a switch, and holds no state of its own. A
 * press is tracked first and then handed to the parent as the opposite of `value`; the switch only
 * moves once the parent passes the new value back.
 */
import {StyleSheet, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Gray, Space} from '@/ui/tokens';

type Props = {value: boolean; onChange: (value: boolean) => void};

/** Switches whether customers can choose plastic cutlery at the checkout. */
export function ECOSwitch({value, onChange}: Props) {
  // Works from `value`, not from the switch's argument. With `value` true, a press tracks
  // "toggleCutleryOff" and calls `onChange(false)`. The event counts presses, so it's also sent
  // for a change that the user never saves.
  const toggle = () => {
    const category = value ? 'toggleCutleryOff' : 'toggleCutleryOn';
    customTrackEvent({ec: category, ea: EVENT_ACTION.click, el: 'cutlery', c: {new: true}});
    onChange(!value);
  };
  return (
    <View style={styles.block}>
      <View style={styles.texts}>
        <AppText role="heading" fontSize="S16" fontWeight="Bold">
          {t('my_restaurant.delivery')}
        </AppText>
        <AppText fontSize="S16" numberOfLines={2}>
          {t('my_restaurant.cutlery_description')}
        </AppText>
        <AppText color={Gray[500]}>{t('my_restaurant.cutlery_sub_description')}</AppText>
      </View>
      <CustomSwitch
        accessibilityLabel={t('my_restaurant.cutlery_description')}
        onValueChange={toggle}
        testID="convenience_eco"
        value={value}
      />
    </View>
  );
}

/**
 * `flex: 1` gives the texts the width that the switch leaves over, so long texts wrap beside it.
 */
const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S16,
    paddingBottom: Space.S16,
    borderBottomWidth: 1,
    borderBottomColor: Gray[100],
  },
  texts: {flex: 1},
});
