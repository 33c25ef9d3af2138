/*
 * Lets staff set the photo, discount and period of a new bundle, and creates it through the
 * caller's `onCreateBundle`. `useBundleForm` holds the input, while name, description and prices
 * are derived from the items at each render. Pressing the button runs `create`, which validates
 * and then calls `photos.save()`; the callback given to `usePhotoUploads` sends the bundle. After
 * a success the button is disabled and the page is left without the question about unsaved input.
 */
import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent, useLayoutEffect, useState} from 'react';
import {StyleSheet} from 'react-native';
import {execPromise} from '@/base/execPromise';
import {runWithoutUnsavedCheck} from '@/base/unsavedCheck';
import {t} from '@/i18n/i18n';
import {usePromotionBundleConfig} from '@/shared/promotions/bundleNames';
import {DiscountForm} from '@/shared/promotions/menuDiscount/DiscountForm';
import {NewSMPMenuPreview} from '@/shared/promotions/menuDiscount/NewSMPMenuPreview';
import {PromotionDuration} from '@/shared/promotions/menuDiscount/PromotionDuration';
import {getIsDiscountMoreThanOrigin} from '@/shared/promotions/menuDiscount/priceRules';
import {validateSmpForm} from '@/shared/promotions/menuDiscount/validateSmpForm';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {menuPhoto} from '@/ui/photos/menuPhoto';
import {usePhotoUploads} from '@/ui/photos/usePhotoUploads';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {StepHeading} from '../../../list/components/StepHeading';
import {useBackStep} from '../../../useBackStep';
import {type BundleItemSummary, getDescriptionAndPrices} from '../../bundle/figures';
import type {CreateBundleState} from '../../bundle/requests';
import {useAddBundleKeyword} from '../../bundle/useAddBundleKeyword';
import {Header} from './Header';
import {
  trackPromotionBundleCreateBack,
  trackPromotionBundleCreateClick,
  trackPromotionBundleCreateImpression,
} from './tracking';
import {useBundleForm} from './useBundleForm';
import {useLeaveAfterCreation} from './useLeaveAfterCreation';

type Props = {
  restaurantId: number;
  menuItems: BundleItemSummary[];
  /** Without the keyword by which the platform recognizes bundles. */
  bundleName: string;
  /**
   * Set for a suggested bundle and absent for one that staff have put together themselves.
   */
  bundleId?: string;
  /** The suggested discount (not a price), in baht. 0 means that there is no suggestion. */
  suggestionDiscountPrice?: number;
  /** Rejects if the bundle wasn't created. The user has seen the failure by then. */
  onCreateBundle: (state: CreateBundleState) => Promise<unknown>;
};

/** The form in which staff price a new bundle, and create it. */
export function PromotionBundleCreateLayout({
  restaurantId,
  menuItems,
  bundleName,
  bundleId,
  suggestionDiscountPrice: suggestedDiscount = 0,
  onCreateBundle,
}: Props) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const leave = useLeaveScreen();
  const leaveAfterCreation = useLeaveAfterCreation();
  // The suggested discount goes into the form hook, so `isChanged` is judged by the same hook that
  // knows the starting values.
  const {form, change, clearErrors, isChanged} = useBundleForm(suggestedDiscount);
  const {photo, discountType, noExpired, error} = form;
  // The field delivers text, while prices and tracking need a number. An empty text becomes 0, and
  // text that isn't a number becomes NaN.
  const discount = Number(form.discount);
  const name = useAddBundleKeyword()(bundleName);
  // `summary` serves as the price after the discount. The warning for large discounts compares it
  // with half of the original: for an original price of 200 it is on at 99 and off at exactly 100.
  const {
    description,
    originalPrice,
    selfPickupPrice,
    summary: discountedPrice,
  } = getDescriptionAndPrices(menuItems, discount, discountType);
  const prices = {onlinePrice: originalPrice, selfPickupPrice};

  // `||` makes an empty configured title fall back to the translation as well, which `??` wouldn't
  // do.
  const title = usePromotionBundleConfig().title.primary || t('promotionBundle.createBundleSuggestion.title');
  // A layout effect sets the title before the screen is painted, so the previous title doesn't
  // flash up.
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title]);
  useBackStep({
    navigation,
    onBack: () => {
      trackPromotionBundleCreateBack();
      leave();
    },
    testID: 'promotionBundle_backButton',
  });
  // Tracking data with the plain name. The click event below replaces it with the full name,
  // including the keyword, under which the bundle is created.
  const bundle = {bundleId, bundleName, items: menuItems, photo};
  // Reads the current `bundle`, which is a new object at each render, without being a dependency.
  // The impression is therefore sent on mount and not after each change of the form.
  const impress = useEffectEvent(() => trackPromotionBundleCreateImpression(bundle));
  useEffect(() => impress(), []);

  // Disables the button, since staff can return to this page with the device's back key.
  const [isCreated, setCreated] = useState(false);
  // Sends the derived name, description and prices over the raw form values. With `noExpired` set,
  // the end date is left out of the request only; the form keeps it, so staff find it again when
  // they turn the option off.
  const photos = usePhotoUploads(async () => {
    trackPromotionBundleCreateClick({...bundle, bundleName: name}, discount, discountType);
    const [, failure] = await execPromise(
      onCreateBundle({
        ...form,
        bundleId,
        title: name,
        description,
        price: originalPrice,
        selfPickupPrice,
        photoId: photo.id,
        endDate: noExpired ? undefined : form.endDate,
      }),
    );
    // The caller has already shown the failure, so the page just stays open with its input and an
    // active button.
    if (failure) return;
    setCreated(true);
    // `setCreated` takes effect with the next render, so the guard may still be enabled at this
    // moment. Without this wrapper, leaving could ask about input that has just been saved.
    runWithoutUnsavedCheck(leaveAfterCreation);
  });
  // Errors are stored in the form, where the discount and period sections pick them up. In that
  // case `photos.save()` isn't called, so no bundle is sent.
  const create = () => {
    const {hasErrors, errors} = validateSmpForm({...form, originalPrice, selfPickupPrice});
    if (hasErrors) {
      change({error: errors});
      return undefined;
    }
    return photos.save();
  };
  // The photo enters the form when its upload has finished, not when it is chosen. A missing
  // thumbnail address becomes an empty text, because the form and `Header` expect a string.
  const choosePhoto = () =>
    photos.choose({
      ...menuPhoto(restaurantId),
      onUploaded: ({id, thumbUrl}) => change({photo: {id, thumbnailUrl: thumbUrl ?? ''}}),
    });
  // The guard also asks during an upload, since `isChanged` can't reflect a photo that hasn't
  // reached the form yet. Once the bundle is created, the changed input alone no longer triggers
  // the question.
  return (
    <CustomSafeAreaView style={styles.page}>
      <BackConfirmGuard enabled={(isChanged && !isCreated) || photos.isUploading} />
      <Saving {...photos.saving} />
      <KeyboardForm contentContainerStyle={styles.form} testID="promotionBundleCreate_scrollview">
        <StepHeading
          description={t('promotionBundle.createBundleSuggestion.description')}
          step={2}
          title={t('promotionBundle.createBundleSuggestion.title')}
        />
        <Header
          {...{name, description, selfPickupPrice}}
          photoUpload={{progress: photos.progress.menu, onImageEdit: choosePhoto}}
          price={originalPrice}
          thumbnailUrl={photo.thumbnailUrl}
        />
        <DiscountForm
          discountMoreThanHalf={discountedPrice < originalPrice / 2}
          discountType={discountType}
          error={error}
          isDiscountMoreThanOrigin={getIsDiscountMoreThanOrigin({...prices, discount, discountType})}
          onError={() => clearErrors('errDiscount', 'errNumber')}
          setDiscountType={type => change({discountType: type})}
          setValue={text => change({discount: text})}
          suggestedDiscount={suggestedDiscount}
          value={discount}
        />
        <NewSMPMenuPreview
          {...prices}
          discountAmount={discount}
          discountType={discountType}
          imageUrl={photo.thumbnailUrl}
          menuName={name}
          selfPickupAvailable
        />
        <PromotionDuration
          onErrorEndDate={() => clearErrors('errEndDate', 'errValidDate')}
          onErrorStatDate={() => clearErrors('errStartDate', 'errValidDate')}
          onErrorValidDate={() => clearErrors('errValidDate')}
          setEndDate={endDate => change({endDate})}
          setNoExpired={value => change({noExpired: value})}
          setStartDate={startDate => change({startDate})}
          state={form}
        />
      </KeyboardForm>
      <ButtonBar
        disabled={isCreated}
        onPress={create}
        text={t('promotionList.createPromotion')}
        testID="promotionBundle_createPromotionButton"
      />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {...Column.List, gap: Space.S24, padding: Space.S16},
});
