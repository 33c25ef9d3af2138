import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Space} from '@/ui/tokens';

/** The button in the order list's header that opens the sound settings of the chosen branch. */
export const NotiSetting = () => (
  <TouchableOpacity
    accessibilityLabel={t('settings.notificationSound.title')}
    onPress={() => navigate('notificationSound', {shopId: getStore().getState().branch.id})}
    style={styles.gear}
    testID="settings_notificationSound"
  >
    <Icon name="Setting" />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  gear: {alignItems: 'center', justifyContent: 'center', width: 44, height: 44, marginRight: Space.S6},
});
