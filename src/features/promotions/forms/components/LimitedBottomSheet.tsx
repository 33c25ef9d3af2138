/*
 * One sheet serves all three limits of a discount. The parent calls `openModal` through the ref
 * with the limit in question, which selects the flag that is read from the shared page state. A
 * choice is written back to the same flag and closes the sheet, while dismissing it changes
 * nothing.
 */
import {type Ref, useImperativeHandle, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Radio} from '@/ui/Radio';
import {Space} from '@/ui/tokens';

import {actionsEnablePromotionManagePage} from '../state/enablePromotionManagePage';

type Limit = 'limitPromotion' | 'limitPerDay' | 'limitPerUser';

export type LimitedSheet = {openModal: (limit: Limit) => void};

/** Lets staff choose between "unlimited" and "limited" for one of the limits of a discount. */
export function LimitedBottomSheet({ref}: {ref: Ref<LimitedSheet>}) {
  const dispatch = useAppDispatch();
  // The initial value is never shown, because `openModal` sets the limit before the sheet becomes
  // visible.
  const [limit, setLimit] = useState<Limit>('limitPromotion');
  const [isOpen, setIsOpen] = useState(false);
  const isLimited = useAppSelector(({ui}) => ui.enablePromotionManagePage[limit]);

  useImperativeHandle(ref, () => ({
    openModal(openedLimit) {
      setLimit(openedLimit);
      setIsOpen(true);
    },
  }));

  const choose = (value: boolean) => {
    // The computed key names the opened limit: choosing "limited" for the daily one sends
    // `{limitPerDay: true, error: {}}`.
    dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage({[limit]: value, error: {}}));
    setIsOpen(false);
  };
  return (
    <ModalBottomSheet onDismiss={() => setIsOpen(false)} visible={isOpen}>
      <View style={styles.choices}>
        <Radio active={!isLimited} onActive={() => choose(false)} text={t('promotion.unlimit')} testID="limit_off" />
        <Radio active={isLimited} onActive={() => choose(true)} text={t('promotion.limited')} testID="limit_on" />
      </View>
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({choices: {gap: Space.S24, paddingVertical: Space.S24}});
