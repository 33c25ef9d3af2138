/*
 * Derives from the store and the listed kind whether the recommendation is due, and keeps beside
 * it whether staff have closed the sheet. Its button checks the permission and then hands over to
 * the create flow, while its link closes the sheet and opens the help page.
 */
import {useState} from 'react';
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {PromotionType} from '@/shared/promotions/kinds';
import {checkPermission} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {openOrderDiscountHelp} from './openOrderDiscountHelp';
import {PromotionBenefit} from './PromotionBenefit';

type Props = {type: PromotionType; onCreatePromotion: () => void};

/** Recommends order discounts to a shop without any. */
export function PromotionBenefitBottomSheet({type, onCreatePromotion}: Props) {
  const {enabled} = useRemoteConfigValue('minimumPurchasePromotionBenefit');
  // An unknown count is `undefined`, which isn't 0, so the sheet stays shut until the discounts
  // have been counted.
  const hasNoOrderDiscounts = useAppSelector(
    ({promotion}) => promotion.minimumPurchasePromotions.numberOfEntities === 0,
  );
  const isDue = hasNoOrderDiscounts && type === PromotionType.MINIMUM_PURCHASE_PROMOTION;
  // The sheet opens each time it becomes due. Staff can close it.
  const [{wasDue, isOpen}, setState] = useState({wasDue: isDue, isOpen: isDue});
  // Setting state during render makes React render again at once, and the condition ends the loop
  // because `wasDue` then equals `isDue`. Example: counts of 0, 1 and 0 make `isDue` true, false
  // and true, so a sheet that staff closed at the first 0 opens again at the second.
  if (wasDue !== isDue) setState({wasDue: isDue, isOpen: isDue});

  // Keeps `wasDue` equal to `isDue`. Otherwise the comparison above would see a change and open
  // the sheet again.
  const close = () => setState({wasDue: isDue, isOpen: false});
  const create = () => {
    if (!checkPermission('PROMOTION_EDIT')) {
      navigate('noPermissionScreen');
      return;
    }
    close();
    onCreatePromotion();
  };
  return (
    <ModalBottomSheet visible={isOpen && enabled} onDismiss={close} testID="promotion_benefit">
      <TouchableOpacity
        accessibilityLabel={t('common.close')}
        hitSlop={10}
        onPress={close}
        style={styles.close}
        testID="promotion_benefitClose"
      >
        <Icon name="Close" color={Gray[700]} />
      </TouchableOpacity>
      <PromotionBenefit
        onLearnMore={() => {
          close();
          openOrderDiscountHelp();
        }}
      />
      <AppButton
        onPress={create}
        startIcon={<Icon name="Add" color={Gray.white} />}
        text={t('promotionList.createPromotion')}
        testID="promotion_benefitCreate"
      />
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({close: {alignSelf: 'flex-end', paddingTop: Space.S16}});
