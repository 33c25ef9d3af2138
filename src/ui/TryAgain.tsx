import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {t} from '@/i18n/i18n';

import {AppButton} from './AppButton';
import {Message} from './Message';
import {Space} from './tokens';

/**
 * Says that something didn't load, with a retry button. Also retries when the network is back. `onPress` may fail.
 */
export function TryAgain({onPress}: {onPress: () => unknown}) {
  const retry = () => fireAndForget((async () => onPress())());
  useRetryOnReconnect(retry);
  return (
    <View style={styles.place}>
      <Message text={t('manageBranch.errorState.cannotGetData')} />
      <AppButton mode="secondary" text={t('common.try_again')} onPress={retry} />
    </View>
  );
}

const styles = StyleSheet.create({place: {alignItems: 'center', gap: Space.S16, padding: Space.S24}});
