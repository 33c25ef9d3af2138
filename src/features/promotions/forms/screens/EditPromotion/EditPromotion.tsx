/*
 * Opens the form for a new or an existing promotion, once the permission is there, the params make
 * sense and the shop has loaded. The typed form and the last successful update are the state that
 * everything else derives from. A press on the button checks the form with `findFault`, may ask
 * whether to switch the promotion on, and goes on to `photos.save`. The callback given to
 * `usePhotoUploads` turns the form into a request and hands it to `makePromotion` or
 * `updatePromotion`. A successful create leads back to the list, while an update keeps the form
 * open and offers the detail screen.
 */
import {useId, useLayoutEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {hasEqualContent} from '@/base/mergeChanges';
import {navigate} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import type {DeliveryPromotionForm} from '@/shared/promotions/deliveryPromotionForm';
import {PromotionType} from '@/shared/promotions/kinds';
import {promotionTabOf} from '@/shared/promotions/promotionTabOf';
import type {RoamlyPromotion} from '@/shared/promotions/state/promotion';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {menuPhoto} from '@/ui/photos/menuPhoto';
import {usePhotoUploads} from '@/ui/photos/usePhotoUploads';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';

import {getPromotionLinkParams} from '../../../getPromotionLinkParams';
import {Redirect} from '../../components/Redirect';
import {useBackToList} from '../../components/useBackToList';
import {DateView} from './DateView';
import {FieldForm} from './FieldForm';
import {findFault} from './findFault';
import {ImagePickerView} from './ImagePickerView';
import {makePromotion} from './makePromotion';
import {
  formToRequest,
  type OnChange,
  remainingErrors,
  toForm,
  withChange,
  withEndDate,
  withStartDate,
} from './promotionForm';
import {RadioFormView} from './RadioFormView';
import {updatePromotion} from './updatePromotion';

/**
 * `editData` counts only together with `edit`: without that flag the screen starts with an empty
 * form.
 */
type Params = {edit?: boolean; editData?: RoamlyPromotion};

const PosNotice = () => (
  <View style={styles.notice}>
    <Icon name="PosPackage" width={24} height={24} color={Gray[700]} />
    <View style={styles.noticeTexts}>
      <AppText fontWeight="Bold">{t('promotion.posSmpBanner.title')}</AppText>
      <AppText>{t('promotion.posSmpBanner.description')}</AppText>
    </View>
  </View>
);

/**
 * Reads `opened` only as a starting point. What staff type lives in `form`, and after an update
 * `lastSave` takes the place of `opened` as the state to compare with and to update from.
 */
function Editor({shop, opened}: {shop: Business; opened?: RoamlyPromotion}) {
  const dispatch = useAppDispatch();
  // Stays the same for as long as this form is mounted, so a second try to create is made under
  // the same id as the first. `makePromotion` relies on this to find a promotion from an earlier
  // try.
  const formId = useId();
  const backToList = useBackToList();
  // The function form runs `toForm` on the first render only, so later renders do not overwrite
  // what staff have typed.
  const [form, setForm] = useState(() => toForm(opened));
  /** The result of the last save, and what staff had entered. The form stays open after a save. */
  const [lastSave, setLastSave] = useState<{promotion: RoamlyPromotion; input: DeliveryPromotionForm}>();
  /** The promotion on the server. Undefined for a new one. */
  const savedPromotion = lastSave?.promotion ?? opened;
  // Not kept in a state: an empty date counts as today, which changes at midnight.
  const savedInput = lastSave?.input ?? formToRequest(toForm(opened));
  // Compares requests instead of typed texts, so differences that the server would not see do not
  // count. For example, "45.50" and "45.5" both become 45.5, and blanks around the name are
  // trimmed. In an untouched new form, both sides have today as their dates.
  const isChanged = !hasEqualContent(formToRequest(form), savedInput);
  // No price may be above the limit for orders with e-payment (`tvw`).
  const highestPrice = shop.businessInformation.deliveryCartSize?.tvw ?? Infinity;

  // Works on the current form, not on the one of this render, so that changes in quick succession
  // build on each other. `withChange` also clears the errors of the field.
  const change: OnChange = (field, value) => setForm(current => withChange(current, field, value));

  const create = async (input: DeliveryPromotionForm) => {
    const [, failure] = await execPromise(dispatch(makePromotion(formId, input, shop)));
    // After a failure the form stays open with all entries, and neither the event nor the way back
    // to the list follows.
    if (failure) return;
    customTrackEvent({
      ec: 'createPromotionFinish',
      ea: EVENT_ACTION.click,
      el: 'promotion',
      c: getPromotionLinkParams(),
    });
    // The request has its dates in seconds, but the tab is chosen from milliseconds, hence the
    // factor of 1000.
    backToList({promotionType: PromotionType.ROAMLY, tab: promotionTabOf(input.startDate * 1000, input.published)});
  };
  const update = async (previous: RoamlyPromotion, input: DeliveryPromotionForm) => {
    const [saved] = await execPromise(dispatch(updatePromotion(formId, previous, input, shop)));
    // Without a result, `lastSave` keeps its old value, so the entries still count as unsaved and
    // the next try updates from the same promotion as before.
    if (!saved) return;
    // Keeps the input that was sent, not the current form. Anything typed while the request was
    // running therefore still counts as a change.
    setLastSave({promotion: saved, input});
    // Waits until the alert has closed.
    const showDetail = () => setTimeout(() => navigate('roamlyPromotionDetail', {promotionDetail: saved}), 500);
    dispatch(actionsAlert.setCustomAlert(t('common.saved'), '', [{text: t('common.ok'), onPress: showDetail}]));
  };
  // The only place that sends the promotion. `create` never sets `lastSave`, so a form opened for
  // a new promotion takes the create path on every try, and an opened one takes the update path.
  const photos = usePhotoUploads(() => {
    const input = formToRequest(form);
    return savedPromotion ? update(savedPromotion, input) : create(input);
  });
  const choosePhoto = () =>
    photos.choose({
      ...menuPhoto(shop.id),
      // Staff can go on typing during an upload, so the result is merged into the current form.
      // The screen shows the local `uri`, while the request contains only the addresses in
      // `imageUrl`.
      onUploaded: ({smallUrl, largeUrl}, uri) =>
        setForm(current => ({
          ...current,
          promotionPic: uri,
          imageUrl: {smallUrl, largeUrl},
          errors: remainingErrors(current, 'fieldPic'),
        })),
    });

  /** Saves a promotion that is off, but first asks whether to switch it on. */
  const askToActivate = () => {
    const activate = () => {
      change('active', true);
      photos.save();
    };
    dispatch(
      actionsAlert.setCustomAlert(t('promotion.open_promotion'), t('promotion.open_promotion_description'), [
        {text: t('promotion.delete.no'), onPress: photos.save},
        {text: t('promotion.set_active'), onPress: activate},
      ]),
    );
  };
  const save = () => {
    // A photo is required only for a new promotion. `promotionPic` is not filled until an upload
    // has finished, so a running upload must not be reported as a missing photo.
    const needsPhoto = !savedPromotion && !photos.isUploading;
    const fault = findFault(form, needsPhoto, highestPrice);
    // Without a fault, this also removes solved errors: the form stays open after a save.
    setForm(current => ({...current, errors: fault?.errors ?? {}}));
    // An invalid name has no title: it is only marked at its field, without an alert.
    if (fault?.title) dispatch(actionsAlert.setCustomAlert(fault.title, fault.message));
    if (fault) return undefined;
    // The question comes only for an existing promotion that is off. A new one is saved without
    // it.
    return savedPromotion && !form.active ? askToActivate() : photos.save();
  };

  // A photo that is still uploading is not in `form` yet, so `isChanged` alone would let staff
  // leave without a question. With `handled`, a press on a button or radio works at once while the
  // keyboard is open.
  return (
    <CustomSafeAreaView style={styles.page}>
      <BackConfirmGuard enabled={isChanged || photos.isUploading} />
      <Saving {...photos.saving} />
      <KeyboardForm keyboardShouldPersistTaps="handled" testID="promotionScrollview">
        {shop.mxEnabled && <PosNotice />}
        <View style={styles.section}>
          <FieldForm results={form} onChange={change} highestPrice={highestPrice} />
          <ImagePickerView
            results={form}
            promotionPic={form.promotionPic}
            photos={photos}
            onImagePicker={choosePhoto}
          />
          <DateView
            results={form}
            onStartDatePicked={date => setForm(current => withStartDate(current, date))}
            onEndDatePicked={date => setForm(current => withEndDate(current, date))}
          />
        </View>
        <View style={styles.divider} />
        <View style={styles.section}>
          <RadioFormView results={form} onChange={change} />
        </View>
      </KeyboardForm>
      <ButtonBar
        onPress={save}
        text={t(savedPromotion ? 'promotion.save' : 'promotion.create_promotion')}
        testID="promotion_createPromotionButton"
      />
    </CustomSafeAreaView>
  );
}

/** The form keeps the params with which it was opened, even if a deep link changes them. */
function EditorWithInitialParams({navigation, route}: ScreenProps<Params>) {
  const shop = useRestaurant();
  const [{edit, editData}] = useState(route.params);

  const newTitle = t('promotion.create_promotion');
  // Runs before the screen is painted, so the other title does not flash up first. The text is a
  // dependency, so that a render in another language sets it again.
  useLayoutEffect(() => {
    if (!edit) navigation.setOptions({title: newTitle});
  }, [navigation, edit, newTitle]);

  // An update needs the `id` of the promotion, so an edit without one goes back to the list. These
  // returns come after the hooks, which must run in the same order on every render.
  if (edit && !editData?.id) return <Redirect to="promotionList" />;
  if (!shop) return <WaitingPage />;
  // `Editor` is mounted only with a shop, so its hooks and requests need no check for a missing
  // one.
  return <Editor shop={shop} opened={edit ? editData : undefined} />;
}

/** Creates or changes one of the shop's own promotions on the delivery service. */
const EditPromotion: Screen<Params> = props => (
  <PermissionGuard scope="PROMOTION_EDIT" refusal={<Redirect to="noPermissionScreen" />}>
    <EditorWithInitialParams {...props} />
  </PermissionGuard>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  notice: {flexDirection: 'row', gap: Space.S12, padding: Space.S16, backgroundColor: Gray[50]},
  noticeTexts: {flex: 1},
  section: {...Column.Form, gap: Space.S24, padding: Space.S16},
  divider: {height: 8, backgroundColor: Gray[75]},
});

export default EditPromotion;
