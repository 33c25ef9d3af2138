/*
 * Lets staff with the permission create a promotion for the counter: picture, name, target,
 * discount and the items it applies to. All input lives in one `form` object that is changed
 * through `change`, while the pure functions of `storeFrontForm` decide what is missing, whether
 * the discount is too high and what the request looks like. A press on confirm checks the form,
 * uploads the photo if there is one, creates the promotion and goes back to the list. If a step
 * fails, the form stays open with its input.
 */
import {useEffect, useId, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {DiscountForm} from '@/shared/promotions/counter/DiscountForm';
import {EligibleMenu} from '@/shared/promotions/counter/EligibleMenu';
import {ImagePickerModal} from '@/shared/promotions/image/ImagePickerModal';
import {ImagePickerView} from '@/shared/promotions/image/ImagePickerView';
import {DiscountTarget, DiscountType, PromotionType} from '@/shared/promotions/kinds';
import {makeCounterPromotion} from '@/shared/promotions/operations/makeCounterPromotion';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import type {SentPhoto} from '@/store/operations/image';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';
import {ErrorText} from '@/ui/ErrorText';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {Radio} from '@/ui/Radio';
import {Saving} from '@/ui/Saving';
import {Gray, Space} from '@/ui/tokens';
import {useCancellableWait} from '@/ui/useCancellableWait';
import {WaitingPage} from '@/ui/WaitingPage';

import {Redirect} from '../../../forms/components/Redirect';
import {useBackToList} from '../../../forms/components/useBackToList';
import {
  emptyForm,
  findMissing,
  formToRequest,
  hasExcessiveDiscount,
  itemDiscount,
  type StoreFrontForm,
} from './storeFrontForm';

const textKey = 'createPromotionStoreFront';

type TargetChoiceProps = {target?: DiscountTarget; isMissing: boolean; onChange: (target: DiscountTarget) => void};

/**
 * No option is active as long as `target` is undefined, so staff have to choose one. The test ids
 * are built from the values of the enum, such as `storeFront_PER_BILL`.
 */
const TargetChoice = ({target, isMissing, onChange}: TargetChoiceProps) => (
  <View style={styles.part}>
    <AppText fontSize="S16" fontWeight="Bold">
      {t(`${textKey}.type`)}
    </AppText>
    {isMissing && <ErrorText>{t(`${textKey}.pleaseSelectDiscountType`)}</ErrorText>}
    {([DiscountTarget.Bill, DiscountTarget.Menu] as const).map(option => (
      <Radio
        key={option}
        active={option === target}
        onActive={() => onChange(option)}
        style={styles.radio}
        testID={`storeFront_${option}`}
        text={t(option === DiscountTarget.Bill ? `${textKey}.billDiscount` : `${textKey}.menuDiscount`)}
      />
    ))}
  </View>
);

function Form({shop}: {shop: Business}) {
  const dispatch = useAppDispatch();
  // Keeps a retry from creating a second promotion.
  const formId = useId();
  const backToList = useBackToList();
  const [form, setForm] = useState(emptyForm);
  // The fields found empty at the last press, not a live check. It starts empty, so a new form
  // shows no errors.
  const [missing, setMissing] = useState<(keyof StoreFrontForm)[]>([]);
  const [isChoosingImage, setChoosingImage] = useState(false);
  const {imageUrl, color, name, target, discount, menuItems} = form;
  // Shared by the picture on the page and the picker, so that both get the same rule and target
  // for the picture used without a photo.
  const defaultPicture = {promotionType: PromotionType.Offline, discountType: discount.rule, type: target};

  useEffect(() => fireAndForget(dispatch(actionsMenu.getMenuGroup(shop.id))), [dispatch, shop.id]);

  // Merges into the latest state, so two changes in a row don't overwrite each other. A message
  // disappears as soon as its field is touched, even if the new value is empty too, because `in`
  // looks at the key and not at the value: `change({name: ''})` clears the message for the name
  // until the next press.
  const change = (changes: Partial<StoreFrontForm>) => {
    setForm(current => ({...current, ...changes}));
    setMissing(current => current.filter(field => !(field in changes)));
  };
  // `waitFor` wraps the upload below, and `giveUp` goes to the `Saving` overlay, so staff needn't
  // wait for a slow photo.
  const [waitFor, giveUp] = useCancellableWait();
  const [save, isSaving] = useOneAtATime(async () => {
    const found = findMissing(form);
    setMissing(found);
    // An excessive discount isn't part of `missing`. `DiscountForm` shows it live through
    // `isTooMuch`, so here it only has to stop the save.
    if (found.length > 0 || hasExcessiveDiscount(form)) return;
    let photo: SentPhoto | undefined;
    if (imageUrl) {
      // The photo goes first, because the body of the promotion needs its id. Without a photo this
      // step is skipped and `photoId` stays undefined.
      const upload = actionsPromotion.uploadImage(imageUrl, PHOTO_UPLOAD_TYPE.PROMOTION, shop);
      [photo] = await execPromise(waitFor(dispatch(upload)));
      // No photo means that the upload failed or was given up. Going on would create the promotion
      // without the picture that staff chose.
      if (!photo) return;
    }
    const promotion = {kind: PromotionType.Offline, body: formToRequest(form, photo), imageUrl, shop};
    // `formId` stays the same as long as this form is mounted, so each retry is sent under the
    // same id, even after a correction.
    const [created] = await execPromise(dispatch(makeCounterPromotion(formId, promotion)));
    if (created) backToList({promotionType: PromotionType.Offline});
  });
  // The guard compares JSON texts, so a name that was typed and deleted again counts as unchanged.
  // That works because `change` keeps the order of the existing keys. A chosen target adds a key
  // that `emptyForm` lacks, so from then on the form counts as changed.
  return (
    <FormPage button={t('common.confirm')} onPress={save} testID="storeFront_confirm">
      <BackConfirmGuard enabled={JSON.stringify(form) !== JSON.stringify(emptyForm)} />
      <Saving onGiveUp={giveUp} visible={isSaving} />
      <ImagePickerView
        {...defaultPicture}
        color={color}
        imageUrl={imageUrl}
        onImagePicker={() => setChoosingImage(true)}
      />
      <ImagePickerModal
        {...defaultPicture}
        color={color}
        onCloseModal={() => setChoosingImage(false)}
        onSelectImage={change}
        visible={isChoosingImage}
      />
      <FormTextField
        $errorMessage={missing.includes('name') ? t(`${textKey}.pleaseEnterPromotionName`) : undefined}
        $hintMessage={t(`${textKey}.hintPromotionName`)}
        $label={t(`${textKey}.labelPromotionName`)}
        $maxLength={100}
        onChangeText={text => change({name: text})}
        testID="storeFront_name"
        value={name}
      />
      <TargetChoice
        isMissing={missing.includes('target')}
        onChange={chosen => change({target: chosen})}
        target={target}
      />
      <DiscountForm
        discount={discount}
        isMissing={missing.includes('discount')}
        isTooMuch={hasExcessiveDiscount(form)}
        onChange={changed => change({discount: changed})}
        rules={[
          DiscountType.Amount,
          DiscountType.Percentage,
          ...(target === DiscountTarget.Menu ? [DiscountType.Replace] : []),
        ]}
      />
      <View style={styles.divider} />
      <EligibleMenu
        businessId={shop.id}
        discount={itemDiscount(form)}
        errorMessage={missing.includes('menuItems') && t(`${textKey}.pleaseSelectEligibleItems`)}
        menuItems={menuItems}
        onSelectMenu={chosen => change({menuItems: chosen})}
        promotionType={PromotionType.Offline}
      />
    </FormPage>
  );
}

/**
 * The permission is checked around the form, so without it the form never mounts and doesn't load
 * the menu. While there is no shop yet, a waiting page stands in, which lets `Form` rely on having
 * one.
 */
const CreatePromotionStoreFront: Screen = () => {
  const shop = useRestaurant();
  return (
    <PermissionGuard scope="PROMOTION_EDIT" refusal={<Redirect to="noPermissionScreen" />}>
      {shop ? <Form shop={shop} /> : <WaitingPage />}
    </PermissionGuard>
  );
};

const styles = StyleSheet.create({
  part: {gap: Space.S12},
  radio: {minHeight: 36},
  divider: {height: 1, backgroundColor: Gray[100]},
});

export default CreatePromotionStoreFront;
