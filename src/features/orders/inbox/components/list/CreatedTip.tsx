import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

/** Points at the tabs above, until it is pressed once. */
export function CreatedTip({status}: {status: string}) {
  const dispatch = useAppDispatch();
  const isSeen = useAppSelector(({storage}) => Boolean(storage.tutorial_order_new));
  if (status !== 'CREATED' || isSeen) return null;
  return (
    <TouchableOpacity
      onPress={() => dispatch(actionsStorage.set('tutorial_order_new', 'YES')).catch(() => {})}
      style={styles.band}
      testID="orderList_tip"
    >
      <Icon name="UpArrow" width={20} height={20} color={Gray[550]} />
      <AppText textAlign="center">
        <AppText fontWeight="Bold">{t('tutorial.order_new_1')}</AppText>
        {t('tutorial.order_new_2')}
      </AppText>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  band: {alignItems: 'center', justifyContent: 'center', minHeight: 70, padding: Space.S8, backgroundColor: Gray[100]},
});
