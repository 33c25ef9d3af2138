import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {BearError} from '@/ui/images/scenes';
import {Message} from '@/ui/Message';
import {Gray, Space} from '@/ui/tokens';

/** Stands in for a screen that didn't load. */
export const ErrorScreen = ({onRetry, onBack}: {onRetry: () => void; onBack?: () => void}) => (
  <View style={styles.page}>
    <BearError width={240} height={160} />
    <Message title={t('error.screen.title')} text={t('error.screen.description')} />
    <View style={styles.buttons}>
      <AppButton onPress={onRetry} text={t('error.screen.retry')} />
      {onBack && <AppButton mode="flat" onPress={onBack} text={t('error.screen.back')} />}
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S8,
    padding: Space.S16,
    backgroundColor: Gray.white,
  },
  buttons: {gap: Space.S12, width: '100%', maxWidth: 400, marginTop: Space.S16},
});
