import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent, useLayoutEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {isE2E} from '@/base/build';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {runWithoutUnsavedCheck} from '@/base/unsavedCheck';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {usePromotionBundleConfig} from '@/shared/promotions/bundleNames';
import {DiscountType} from '@/shared/promotions/kinds';
import {DiscountForm} from '@/shared/promotions/menuDiscount/DiscountForm';
import {NewSMPMenuPreview} from '@/shared/promotions/menuDiscount/NewSMPMenuPreview';
import {PromotionDuration} from '@/shared/promotions/menuDiscount/PromotionDuration';
import {DEFAULT_DISCOUNT_AMOUNT, getIsDiscountMoreThanOrigin} from '@/shared/promotions/menuDiscount/priceRules';
import {type DiscountErrors, findWrongPart, validateSmpForm} from '@/shared/promotions/menuDiscount/validateSmpForm';
import {selectSuggestedPromotionBundles} from '@/shared/promotions/promotionBundleApi';
import {getStore} from '@/store/current';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {actionsToast} from '@/ui/operations/toast';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useScrollToFaults} from '@/ui/useScrollToFaults';

import {StepHeading} from '../../../list/components/StepHeading';
import {returnToBundleList} from '../../../returnToBundleList';
import {useBackStep} from '../../../useBackStep';
import {type BundleItemSummary, getDescriptionAndPrices} from '../../bundle/figures';
import type {CreateBundleState} from '../../bundle/requests';
import {useFormatBundleName} from '../../bundle/useFormatBundleName';
import {usePhotoUpload} from '../../components/usePhotoUpload';
import {startOfDay} from '../../menuDiscount/requests';
import {Header} from './Header';
import {
  trackPromotionBundleCreateBack,
  trackPromotionBundleCreateClick,
  trackPromotionBundleCreateImpression,
} from './tracking';

type Props = {
  restaurantId: number;
  menuItems: BundleItemSummary[];
  /** Without the keyword by which the platform recognizes bundles. */
  bundleName: string;
  bundleId?: string;
  /** In baht. 0 means that there is no suggestion. */
  suggestionDiscountPrice?: number;
  /** Rejects if the bundle wasn't created. The user has seen the failure by then. */
  onCreateBundle: (state: CreateBundleState) => Promise<unknown>;
};

type Form = Pick<CreateBundleState, 'discountType' | 'discount' | 'startDate' | 'endDate'> & {
  photo: {id: string | number; thumbnailUrl: string};
  noExpired: boolean;
  error: DiscountErrors;
};

const toComparableText = (form: Form) =>
  JSON.stringify({...form, startDate: startOfDay(form.startDate), error: undefined});

function useForm(suggestedDiscount: number) {
  const {defaultImageId, defaultImageUrl} = usePromotionBundleConfig();
  const [form, setForm] = useState<Form>(() => ({
    photo: {id: defaultImageId, thumbnailUrl: defaultImageUrl},
    discountType: suggestedDiscount ? DiscountType.Suggested : DiscountType.Amount,
    discount: String(suggestedDiscount || DEFAULT_DISCOUNT_AMOUNT),
    startDate: new Date(),
    noExpired: true,
    error: {},
  }));
  const [openedForm] = useState(form);
  const change = (fields: Partial<Form>) => setForm(current => ({...current, ...fields}));
  /** Call this after staff have changed the fields with these errors. */
  const clearErrors = (...names: (keyof DiscountErrors)[]) => {
    const cleared = Object.fromEntries(names.map(name => [name, false]));
    setForm(current => ({...current, error: {...current.error, ...cleared}}));
  };
  return {form, change, clearErrors, isChanged: toComparableText(form) !== toComparableText(openedForm)};
}

/** Returns a function that goes from the form to the other suggested bundles or, if none is left, to the bundle list. */
function useLeaveAfterCreation() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const leave = useLeaveScreen();
  return () => {
    const {dispatch, getState} = getStore();
    // The cache no longer contains the suggestion that was just used.
    const {data: suggestions = []} = selectSuggestedPromotionBundles(getState());
    const offersMore = suggestions.length > 0 && !isE2E();
    // `createMoreBundleSuggestion` says itself that the bundle was created.
    if (!offersMore) dispatch(actionsToast.show(t('promotionBundle.createBundleSuccess')));
    // If staff have opened another page meanwhile, only the form closes.
    if (!navigation.isFocused()) leave();
    else if (offersMore) navigate('createMoreBundleSuggestion');
    else returnToBundleList(navigation);
  };
}

/** The form in which staff price a new bundle, and create it. */
export function PromotionBundleCreateLayout({
  restaurantId,
  menuItems,
  bundleName,
  bundleId,
  suggestionDiscountPrice = 0,
  onCreateBundle,
}: Props) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const leave = useLeaveScreen();
  const leaveAfterCreation = useLeaveAfterCreation();
  const {form, change, clearErrors, isChanged} = useForm(suggestionDiscountPrice);
  const {scrollView: scroll, onPartLayout, showPart} = useScrollToFaults();
  const {photo, discountType, noExpired, error} = form;
  const discount = Number(form.discount);
  const name = useFormatBundleName()(bundleName);
  const {
    description,
    originalPrice,
    selfPickupPrice,
    summary: discountedPrice,
  } = getDescriptionAndPrices(menuItems, discount, discountType);
  const prices = {onlinePrice: originalPrice, selfPickupPrice};
  const photoUpload = usePhotoUpload(restaurantId, ({id, thumbUrl}) =>
    change({photo: {id, thumbnailUrl: thumbUrl ?? ''}}),
  );

  const title = usePromotionBundleConfig().title.primary || t('promotionBundle.createBundleSuggestion.title');
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title]);
  useBackStep({
    navigation,
    onBack: () => {
      trackPromotionBundleCreateBack();
      leave();
    },
    testID: 'promotionBundle_backButton',
  });
  const bundle = {bundleId, bundleName, items: menuItems, photo};
  const impress = useEffectEvent(() => trackPromotionBundleCreateImpression(bundle));
  useEffect(() => impress(), []);

  // Disables the button, since staff can return to this page with the device's back key.
  const [isCreated, setCreated] = useState(false);
  const [create, isCreating] = useOneAtATime(async () => {
    const {hasErrors, errors} = validateSmpForm({...form, originalPrice, selfPickupPrice});
    if (hasErrors) {
      change({error: errors});
      showPart(findWrongPart(errors));
      return;
    }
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
    if (failure) return;
    setCreated(true);
    runWithoutUnsavedCheck(leaveAfterCreation);
  });
  return (
    <CustomSafeAreaView style={styles.page}>
      <BackConfirmGuard enabled={isChanged && !isCreated} />
      <Saving visible={isCreating} />
      <KeyboardForm ref={scroll} contentContainerStyle={styles.form} testID="promotionBundleCreate_scrollview">
        <StepHeading
          description={t('promotionBundle.createBundleSuggestion.description')}
          step={2}
          title={t('promotionBundle.createBundleSuggestion.title')}
        />
        <Header
          {...{photoUpload, name, description, selfPickupPrice}}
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
          suggestedDiscount={suggestionDiscountPrice}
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
        <View onLayout={onPartLayout('dates')}>
          <PromotionDuration
            onErrorEndDate={() => clearErrors('errEndDate', 'errValidDate')}
            onErrorStatDate={() => clearErrors('errStartDate', 'errValidDate')}
            onErrorValidDate={() => clearErrors('errValidDate')}
            setEndDate={endDate => change({endDate})}
            setNoExpired={value => change({noExpired: value})}
            setStartDate={startDate => change({startDate})}
            state={form}
          />
        </View>
      </KeyboardForm>
      <ButtonBar
        // During an upload, the bundle would be created without the new photo.
        disabled={isCreated || photoUpload.uploading}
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
