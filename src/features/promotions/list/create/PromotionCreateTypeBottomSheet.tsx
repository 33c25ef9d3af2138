/*
 * Lists the kinds of promotion that staff can start, each as a row that closes the sheet and
 * passes the choice to the create flow. The store selector decides on the plain discounts and,
 * with a remote switch and the mart check, on combos, which get one row per partner. Order
 * discounts follow their own rules in `useOrderDiscountChoice`. A missing contract changes only
 * the look of a row, because `ensureContractFor` acts on it after the press.
 */
import {useEffect} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {currentLocale, t} from '@/i18n/i18n';
import {PromotionCreateType} from '@/shared/promotions/kinds';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {useComboPartners} from '@/shared/promotions/useComboPartners';
import {useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {useRestaurant} from '@/store/useRestaurant';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Gray, Orange, Red} from '@/ui/tokens';
import {Waiting} from '@/ui/WaitingPage';

import {Lock, RoundPicture} from '../components/RoundPicture';
import {isRealGPEnabled, selectorPromotionCreateType} from '../selectors';
import {ListItem} from './ListItem';

/** Returns whether to offer order discounts, and whether the shop's contract allows them yet. */
function useOrderDiscountChoice() {
  const business = useRestaurant();
  const hasGpContract = useAppSelector(isRealGPEnabled);
  const isOffered = useRemoteConfigValue('minimumPurchasePromotionConfig').enable;
  const isManagedOnWebPage = useRemoteConfigValue('selfCouponWebview');
  const isMart = useIsMart();
  // The badge shows until `openOrderDiscountForm` stores `false` for this shop. A shop without an
  // entry gives `undefined !== false`, so it sees the badge.
  const isNew = useAppSelector(({storage}) => storage.newBadgeMinimumPurchasePromotion[business?.id ?? ''] !== false);
  // These are the two conditions that `ensureContractFor` checks for order discounts. Keep them in
  // step, or a row without a lock could lead to the sign-up or the support chat.
  const isReady = hasGpContract && business?.cashCollection === true;
  // The missing GP contract comes first, as in `ensureContractFor`. Without it the text is
  // `joinGP`, even if `cashCollection` is true; with it but without `cashCollection`, the text is
  // `updateContract`.
  const getDescription = () => {
    if (!hasGpContract) return t('promotion.joinGP');
    return isReady ? t('minimumPurchasePromotion.description') : t('minimumPurchasePromotion.updateContract');
  };
  // The row needs all four conditions, and a shop that hasn't loaded fails the last one. `isReady`
  // isn't among them: it only controls the lock, the text and its colour.
  return {
    isVisible:
      isOffered &&
      !isManagedOnWebPage &&
      !isMart &&
      business?.restaurantSetting?.minimumPurchasePromotionEnabled === true,
    isReady,
    isNew,
    description: getDescription(),
  };
}

type Props = {
  onClose: () => void;
  /**
   * `partner` is passed for combos only, where it tells which partner's row was pressed.
   */
  onSelectCreateType: (type: PromotionCreateType, partner?: PartnerComboConfig) => void;
};

/**
 * Lets staff choose the kind of a new promotion. Kinds that the shop's contract doesn't allow yet are shown, too: a
 * press on them leads to the right contract.
 */
export function PromotionCreateTypeBottomSheet({onClose, onSelectCreateType}: Props) {
  const createTypes = useAppSelector(selectorPromotionCreateType);
  const hasGpContract = useAppSelector(isRealGPEnabled);
  // `partners` can be undefined, in which case no rows are drawn. A partner whose `enabled` is
  // null or undefined is still listed; only `false` drops it.
  const {partners, load, hasFailed, isLoading: arePartnersLoading} = useComboPartners();
  // The ids come from another part of the store than the partner configs, so rows can already be
  // visible, with a spinner, while their ids are still on the way.
  const arePartnerIdsLoading = useAppSelector(({partnerMenu}) => partnerMenu.isFetching);
  const offersCombos = useRemoteConfigValue('comboPromotionEnable');
  const isMart = useIsMart();
  const orderDiscount = useOrderDiscountChoice();
  const language = currentLocale();

  useEffect(() => {
    // Sent on opening and again when `createTypes` changes. React compares by reference, so the
    // selector must return the same array while the kinds are the same, or extra impressions would
    // be sent.
    customTrackEvent({ec: 'itemDiscountPopup', ea: EVENT_ACTION.impress, c: {components: createTypes}});
  }, [createTypes]);

  // Returns the press handler instead of running it: `select(SMP)` is called during render, but
  // nothing closes or starts until the row is pressed.
  const select = (type: PromotionCreateType, partner?: PartnerComboConfig) => () => {
    // Closes first, because the choice can open the partner popup, and the list keeps a single
    // open popup. Closing afterwards could shut the new one.
    onClose();
    onSelectCreateType(type, partner);
  };
  const {SMP, ROAMLY, ComboPromotion, MinimumPurchasePromotion} = PromotionCreateType;
  // Guards the whole combo block, including the retry line and the loading area, so a failed load
  // of partners stays unseen where combos aren't offered.
  const hasCombos = offersCombos && !isMart && createTypes.includes(ComboPromotion);
  return (
    <ModalBottomSheet visible onDismiss={onClose} testID="promotion_createTypes">
      {createTypes.includes(ROAMLY) && (
        <ListItem
          image={<RoundPicture name="DiscountTag" size={40} />}
          title={t('promotion.type.discount_menu_title')}
          description={t('promotion.type.discount_menu_description')}
          onPress={select(ROAMLY)}
          testID={`promotion_create${ROAMLY}`}
        />
      )}
      {createTypes.includes(SMP) && (
        <ListItem
          image={<RoundPicture name="DiscountTag" size={40} />}
          title={t('promotion.smpPromotionTitle')}
          description={t('promotion.type.discount_menu_description')}
          onPress={select(SMP)}
          testID={`promotion_create${SMP}`}
        />
      )}
      {hasCombos && (
        <>
          {hasFailed && <TryAgainLine onPress={load} />}
          {arePartnersLoading && (
            <View style={styles.waiting}>
              <Waiting />
            </View>
          )}
          {partners
            ?.filter(({enabled}) => enabled ?? true)
            .map(partner => (
              <ListItem
                key={partner.partnerName}
                image={
                  <View>
                    <Image source={{uri: partner.logoImage ?? undefined}} style={styles.logo} />
                    {!hasGpContract && <Lock size={40} />}
                  </View>
                }
                title={partner.name?.[language] ?? ''}
                description={hasGpContract ? (partner.description?.[language] ?? '') : t('promotion.joinGP')}
                descriptionColor={hasGpContract ? undefined : Red[600]}
                // A combo needs the id of its partner, which is still loading.
                isLoading={arePartnerIdsLoading}
                onPress={select(ComboPromotion, partner)}
                testID={`promotion_create${partner.partnerName}`}
              />
            ))}
        </>
      )}
      {orderDiscount.isVisible && (
        <ListItem
          image={
            <RoundPicture
              name="Receipt"
              size={40}
              color={Gray.white}
              backgroundColor={Orange[600]}
              isLocked={!orderDiscount.isReady}
            />
          }
          title={t('minimumPurchasePromotion.title')}
          description={orderDiscount.description}
          descriptionColor={orderDiscount.isReady ? undefined : Red[600]}
          newBadge={orderDiscount.isNew}
          onPress={select(MinimumPurchasePromotion)}
          testID={`promotion_create${MinimumPurchasePromotion}`}
        />
      )}
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({
  // As high as the row of a single partner, so that nothing moves when it has loaded.
  waiting: {height: 64},
  logo: {width: 40, height: 40, borderRadius: 20},
});
