/*
 * Draws a picture, a text and a button that calls onRetry. It keeps no state, so the caller has to
 * load again and replace this view.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {BearError} from '@/ui/images/scenes';
import {Message} from '@/ui/Message';
import {Space} from '@/ui/tokens';

/** Stands in for orders that couldn't be loaded. */
export const OrderError = ({onRetry}: {onRetry: () => void}) => (
  <View style={styles.page} testID="orderError">
    <BearError width={216} height={144} />
    <Message title={t('order.orderListError.title')} text={t('order.orderListError.description')} />
    <AppButton onPress={onRetry} style={styles.button} text={t('error.try_again')} />
  </View>
);

/**
 * The page takes all the height its parent leaves, which puts the content in the middle.
 */
const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: Space.S8, padding: Space.S24},
  button: {marginTop: Space.S16, minWidth: 200},
});
