/*
 * Draws a grey band with an arrow that points up and a text whose first part is bold, or nothing
 * while `useHint` returns false.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useHint} from '@/shared/tutorials/Hint';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';

/** A hint about the tabs above. Each device shows it once, while there are no new orders. */
export function CreatedTip({status}: {status: string}) {
  // The tab goes in as `isDue` instead of guarding the call, since a hook has to run in every
  // render.
  const isShown = useHint('tutorial_order_new', {isDue: status === 'CREATED'});
  if (!isShown) return null;
  return (
    <View style={styles.band} testID="orderList_tip">
      <Icon name="UpArrow" width={20} height={20} color={Gray[550]} />
      <AppText textAlign="center">
        <AppText fontWeight="Bold">{t('tutorial.order_new_1')}</AppText>
        {t('tutorial.order_new_2')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  band: {alignItems: 'center', justifyContent: 'center', minHeight: 70, padding: Space.S8, backgroundColor: Gray[100]},
});
