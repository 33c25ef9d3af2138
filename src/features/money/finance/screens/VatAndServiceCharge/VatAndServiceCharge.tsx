/*
 * Runs the screen where staff edit how a shop's bills are charged. Opening it copies the shop's
 * setting into the form in the store, and the parts of the screen edit that form. The screen
 * compares the form with the shop as it was at opening, to guard unsaved input. Saving checks the
 * rate, sends the changes through `saveShop` and leaves the screen if that succeeds.
 */
import {useEffectEvent, useId, useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {execPromise} from '@/base/execPromise';

import {useOneAtATime} from '@/base/useOneAtATime';
import {useIsServiceChargeAvailable} from '@/shared/finance/useIsServiceChargeAvailable';
import type {Business} from '@/store/business';
import {useHasPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import {saveShop} from '@/store/operations/shopForm';
import {useRestaurant} from '@/store/useRestaurant';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';

import {eventVatAndServiceChargePage} from '../../state/vatAndServiceChargePage';
import {Rounding, RoundingBottomSheet, RoundingDescriptionModal} from './Rounding';
import {ServiceChargeDescriptionModal, ServiceChargeSetting} from './ServiceChargeSetting';
import {findRateFault, getStoredSetting, toForm, toPercent, toSetting} from './settingForm';
import {useBillChargesForm} from './useBillChargesForm';
import {VatSetting} from './VatSetting';

const {resetVatAndServiceChargePage, setVatAndServiceChargePage} = eventVatAndServiceChargePage;

/**
 * The limit in per cent. Without a configured ratio, 0.1 applies, which gives 10. A configured 0
 * is kept, since `??` replaces only null and undefined.
 */
const useMaxServiceChargePercent = () =>
  toPercent(useAppSelector(({config}) => config.value?.dpqConfig?.maxServiceChargeRatio) ?? 0.1);

/**
 * Fills the form with the shop's setting, and again when the user switches shops. Returns the shop as it was then: a
 * save compares with this record, to keep the changes of colleagues.
 */
function useShopAtOpening(shop: Business | undefined) {
  const dispatch = useAppDispatch();
  const [shopAtOpening, setShopAtOpening] = useState(shop);
  // Setting state during rendering makes React render again at once, before the children see the
  // old shop. Only a new `id` counts: if the same shop is reloaded, the record from the opening
  // must stay, or changes by colleagues would look like the user's own.
  if (shop?.id !== shopAtOpening?.id) setShopAtOpening(shop);

  // Resets first because setting merges fields: a shop without a setting would otherwise show the
  // values of the shop before it. The reset also closes sheets and modals. As an effect event, it
  // reads the current `shopAtOpening` without being a dependency of the effect.
  const fillForm = useEffectEvent(() => {
    const setting = shopAtOpening?.restaurantSetting?.setting;
    dispatch(resetVatAndServiceChargePage());
    if (setting) dispatch(setVatAndServiceChargePage(toForm(setting)));
  });
  // A layout effect fills the form before the screen is painted, so values left from an earlier
  // visit don't flash up.
  useLayoutEffect(() => fillForm(), [shopAtOpening?.id]);
  return shopAtOpening;
}

/** Settings for the bills of a shop: VAT, service charge and rounding. */
export default function VatAndServiceCharge() {
  const dispatch = useAppDispatch();
  const formId = useId();
  const guard = useRef<BackGuardHandle>(null);
  const shop = useRestaurant();
  const [page, change] = useBillChargesForm();
  const maxPercent = useMaxServiceChargePercent();
  const isServiceChargeAvailable = useIsServiceChargeAvailable();
  const maySave = useHasPermission('BIZINFO_MANAGE');

  const shopAtOpening = useShopAtOpening(shop);
  // Comparing text works because both sides come from `toSetting`, with the same keys in the same
  // order. Only what would be saved counts: "7.50" equals a stored 7.5, and a rate edited and then
  // switched off counts as 0.
  const isChanged = JSON.stringify(toSetting(page)) !== JSON.stringify(getStoredSetting(shopAtOpening));

  const [save] = useOneAtATime(async () => {
    const {value} = page.serviceCharge;
    // Where the service charge isn't available, its field is hidden. Checking the rate would then
    // block the save with an error that the user can't see.
    const hasServiceCharge = isServiceChargeAvailable && page.serviceChargeActive;
    const errorMessage = hasServiceCharge ? findRateFault(value, maxPercent) : undefined;
    change({serviceCharge: {value, errorMessage}});
    if (errorMessage) return;
    const id = shopAtOpening?.businessInformation.id;
    if (!id) return;
    change({isFetching: true});
    const update = saveShop({
      formId,
      opened: shopAtOpening,
      edited: {restaurantId: id, ...toSetting(page)},
      // Brings the newest record of the shop into the same shape as `edited`, so the fields of
      // both can be compared.
      toRequest: newest => ({restaurantId: id, ...getStoredSetting(newest)}),
      // The VAT and its type belong together. If staff change one of them, both are sent as entered.
      together: [['vat', 'vatType']],
      send: actionsChain.restaurantSettingUpdate,
    });
    // The failure comes back as a value instead of being thrown, so the next line removes the
    // saving indicator in both cases.
    const [, failure] = await execPromise(dispatch(update));
    change({isFetching: false});
    // `shopAtOpening` doesn't change after a save, so `isChanged` can still be true. Leaving goes
    // through the guard's own handle for that reason. After a failure the form stays open with its
    // input.
    if (!failure) guard.current?.back();
  });

  // The `key` remounts `VatSetting` for another shop, which discards the VAT type it remembers
  // from the previous one. The sheet and the modals stand outside the scrolling form and appear
  // through their flags.
  return (
    <CustomSafeAreaView style={styles.screen}>
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <Saving visible={page.isFetching} />
      <KeyboardForm contentContainerStyle={styles.page}>
        <VatSetting key={shopAtOpening?.id} />
        {isServiceChargeAvailable && <ServiceChargeSetting />}
        {isServiceChargeAvailable && shop?.posEnabled && <Rounding />}
      </KeyboardForm>
      <ButtonBar disabled={!maySave} onPress={() => save()} testID="vatAndServiceCharge_save" />
      <RoundingBottomSheet />
      <ServiceChargeDescriptionModal />
      <RoundingDescriptionModal />
    </CustomSafeAreaView>
  );
}

/**
 * `Column.Form` comes first, so the gap and padding given here win over any that it contains.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S24, padding: Space.S16},
});
