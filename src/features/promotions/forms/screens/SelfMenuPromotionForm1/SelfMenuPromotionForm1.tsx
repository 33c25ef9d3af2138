/*
 * Collects the discount and its dates, and for a combo also a name and photo, in the shared
 * `smpPromotionFormPage` state, and creates the promotion from them. `useFormSetup` prepares that
 * state at mount and resets it at unmount. The child components change it through the store, and
 * `Form` reads it back. On submit, validation comes first: errors go into the same state, where
 * the fields pick them up, and a valid form goes on to `photos.save()`.
 */
import {useEffect, useLayoutEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Screen, ScreenProps} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {PromotionCreateType} from '@/shared/promotions/kinds';
import {PromotionDuration} from '@/shared/promotions/menuDiscount/PromotionDuration';
import {validateSmpForm} from '@/shared/promotions/menuDiscount/validateSmpForm';
import {actionsSmpPromotionForm1} from '@/shared/promotions/state/smpPromotionFormPage';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {menuPhoto} from '@/ui/photos/menuPhoto';
import {usePhotoUploads} from '@/ui/photos/usePhotoUploads';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';

import {getPromotionLinkParams} from '../../../getPromotionLinkParams';
import {Redirect} from '../../components/Redirect';
import {useCreateComboPromotion} from '../../menuDiscount/useCreateComboPromotion';
import {setAsideQuotas} from '../../setAsideForms';
import {Discount} from './Discount';
import {MenuHeader} from './MenuHeader';
import {changeForm, clearErrors, toComparableText} from './smpForm';

function trackNext(isCombo: boolean) {
  const {partnerConfig} = getStore().getState().ui.comboPromotionPage;
  const event = isCombo
    ? {ec: `next${partnerConfig?.partnerName}ProForm`, el: 'comboPromotion'}
    : {ec: 'nextSelfMenuPromotionForm', el: 'promotion'};
  customTrackEvent({...event, ea: EVENT_ACTION.click, c: getPromotionLinkParams()});
}

type FormProps = {menu: MenuItem; isCombo: boolean};

/** Sets the title and the start date of a new form, and resets the form when it closes. */
function useFormSetup(isCombo: boolean, navigation: ScreenProps['navigation']) {
  const comboTitle = t('promotion.createComboSet');
  useLayoutEffect(() => {
    if (isCombo) navigation.setOptions({title: comboTitle});
  }, [isCombo, navigation, comboTitle]);

  // The empty dependency list ties this to the mount: the setup isn't repeated on later renders,
  // and its cleanup waits until the page unmounts.
  useEffect(() => {
    // A deep link can open `SelfMenuPromotionForm2` on top, which mustn't start with the quotas of another open form.
    const restoreQuotas = setAsideQuotas();
    changeForm({startDate: new Date()});
    customTrackEvent({ec: 'createItemDiscount', ea: EVENT_ACTION.impress});
    // The store outlives the page, so without the reset this input would still be there for the
    // next form.
    return () => {
      getStore().dispatch(actionsSmpPromotionForm1.resetSmpPromotionForm1());
      restoreQuotas();
    };
  }, []);
}

function Form({menu, isCombo, navigation}: FormProps & Pick<ScreenProps, 'navigation'>) {
  useFormSetup(isCombo, navigation);
  const form = useAppSelector(({ui}) => ui.smpPromotionFormPage);
  // `useFormSetup` sets today as the start date, which doesn't count as a change by staff.
  const [openedForm] = useState(() => ({...form, startDate: new Date()}));
  const {createComboPromotion, createSMPPromotion} = useCreateComboPromotion();
  // The store wraps this flag as `{value}`, while validation and the request take the plain value.
  const noExpired = form.noExpired.value;
  // The request is handed to the photo hook instead of being sent by `submit`, which calls
  // `photos.save()`.
  const photos = usePhotoUploads(async () => {
    trackNext(isCombo);
    const create = isCombo ? createComboPromotion : createSMPPromotion;
    // 0 is also what `validateLimits` returns for a limit that is switched off.
    await create({noExpired, quota: 0, limitPerOrder: 0, limitPerUser: 0, enable: true});
  });
  const submit = () => {
    // The prices come from the item, not from typed input. A missing online price counts as 0, but
    // a missing pickup price stays undefined.
    const prices = {originalPrice: menu.price?.exact ?? 0, selfPickupPrice: menu.selfPickupPrice?.exact ?? undefined};
    // The order matters: the plain `noExpired` has to come after `form` to replace the wrapped
    // one.
    const {hasErrors, errors} = validateSmpForm({...form, ...prices, noExpired});
    if (hasErrors) {
      changeForm({error: errors});
      return undefined;
    }
    return photos.save();
  };
  const choosePhoto = () =>
    photos.choose({
      ...menuPhoto(menu.restaurantId),
      // The upload can end after staff have renamed the combo. So the photo is added to the item
      // now in the store; the `menu` of this closure would bring the old name back.
      onUploaded({id, largeUrl, smallUrl, thumbUrl: thumbnailUrl}) {
        // Drop the photo if the form now has another item.
        const {menu: currentMenu} = getStore().getState().ui.smpPromotionFormPage;
        if (currentMenu?.gid === menu.gid)
          changeForm({menu: {...currentMenu, photo: {id, largeUrl, smallUrl, thumbnailUrl}}});
      },
    });
  // The guard compares the input as text, with the discount as a number and the start date cut to
  // its day: `10` and `10.0` are equal, and so are two times on the same day. A running upload
  // counts as a change before its photo is in the form.
  return (
    <CustomSafeAreaView style={styles.page}>
      <BackConfirmGuard enabled={toComparableText(form) !== toComparableText(openedForm) || photos.isUploading} />
      <Saving {...photos.saving} />
      <KeyboardForm contentContainerStyle={styles.form}>
        <MenuHeader
          menu={menu}
          isCombo={isCombo}
          photoUpload={{progress: photos.progress.menu, onImageEdit: choosePhoto}}
        />
        <Discount menu={menu} isCombo={isCombo} />
        <View style={styles.divider} />
        <PromotionDuration
          onErrorEndDate={() => clearErrors('errEndDate', 'errValidDate')}
          onErrorStatDate={() => clearErrors('errStartDate', 'errValidDate')}
          onErrorValidDate={() => clearErrors('errValidDate')}
          setEndDate={endDate => changeForm({endDate})}
          setNoExpired={value => changeForm({noExpired: {value}})}
          setStartDate={startDate => changeForm({startDate})}
          state={{...form, noExpired: form.noExpired.value}}
        />
      </KeyboardForm>
      <ButtonBar onPress={submit} text={t('promotion.create_promotion')} testID="promotionForm_create" />
    </CustomSafeAreaView>
  );
}

/** Creates a discount on the menu item that staff have chosen before, or a combo: a new item with a discount. */
const SelfMenuPromotionForm1: Screen = ({navigation}) => {
  const menu = useAppSelector(({ui}) => ui.smpPromotionFormPage.menu);
  // A later reset of the form doesn't redirect staff.
  const [openedWithItem] = useState(menu !== undefined);
  const isCombo = useAppSelector(({ui}) => ui.createPromotionPage.type === PromotionCreateType.ComboPromotion);
  if (!openedWithItem) return <Redirect to="promotionList" />;
  // After a reset, the page can stay mounted without an item and then renders nothing.
  return menu ? <Form {...{menu, isCombo, navigation}} /> : null;
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {...Column.List, gap: Space.S24, padding: Space.S16},
  divider: {height: 1, backgroundColor: Gray[100]},
});

export default SelfMenuPromotionForm1;
