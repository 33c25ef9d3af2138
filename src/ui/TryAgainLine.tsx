import {StyleSheet} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {t} from '@/i18n/i18n';

import {AppText} from './AppText';
import {Icon} from './Icon';
import {TouchableOpacity} from './TouchableOpacity';
import {Gray, Orange, Space} from './tokens';

/** `TryAgain` in one line, in place of a number or short list. The line is a button: don't put it into another one. */
export function TryAgainLine({onPress}: {onPress: () => unknown}) {
  const retry = () => fireAndForget((async () => onPress())());
  useRetryOnReconnect(retry);
  return (
    <TouchableOpacity hitSlop={Space.S8} onPress={retry} style={styles.line} testID="tryAgainLine">
      <Icon name="WarningCircleFilled" width={14} height={14} color={Gray[300]} />
      <AppText color={Gray[300]} style={styles.text}>
        {t('manageBranch.errorState.cannotGetData')}
        <AppText color={Orange[600]}>{` ${t('common.try_again')}`}</AppText>
      </AppText>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', gap: Space.S4, flexShrink: 1},
  text: {flexShrink: 1},
});
