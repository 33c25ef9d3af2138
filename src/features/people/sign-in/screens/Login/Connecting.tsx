import {ActivityIndicator, StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {confirmLogout} from '@/shared/account/confirmLogout';
import {useAppDispatch} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Gray, Orange, Space} from '@/ui/tokens';

import {FormPage} from '../../components/FormPage';

/** Stands where the login would, while the app tries to get the stored session back: nobody needs a password then. */
export function Connecting() {
  const dispatch = useAppDispatch();
  return (
    <FormPage
      hasHeader={false}
      width={400}
      footer={
        <AppButton
          mode="flat"
          onPress={() => dispatch(confirmLogout())}
          testID="connecting_logout"
          text={t('settings.logout')}
        />
      }
    >
      <ActivityIndicator color={Orange[600]} size="large" style={styles.spinner} />
      <AppText aria-live="polite" role="heading" fontSize="S18" fontWeight="Bold" textAlign="center">
        {t('login.connecting.title')}
      </AppText>
      <AppText color={Gray[650]} textAlign="center" style={styles.description}>
        {t('login.connecting.description')}
      </AppText>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  spinner: {marginTop: 'auto', marginBottom: Space.S24},
  description: {marginTop: Space.S8, marginBottom: 'auto'},
});
