/*
 * Lets staff create a reward, either on its own or as the last step of setting up a card. The
 * screen settles the permission and the shop, then `Form` holds all values and passes them to its
 * parts, which answer with partial changes. Saving checks the form, uploads the photo if there is
 * one, creates the reward and leaves the page, in this order.
 */
import {useEffect, useId, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {PromotionStatus, PromotionType} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {promotionTabOf} from '@/shared/promotions/promotionTabOf';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import type {SentPhoto} from '@/store/operations/image';
import {useRestaurant} from '@/store/useRestaurant';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {PriceField} from '@/ui/PriceField';
import {Saving} from '@/ui/Saving';
import {Gray} from '@/ui/tokens';
import {useBackTo} from '@/ui/useBackTo';
import {useCancellableWait} from '@/ui/useCancellableWait';
import {WaitingPage} from '@/ui/WaitingPage';

import type {CardSetup} from '../../cardSettings';
import {AdvancedSettings} from './AdvancedSettings';
import {createReward} from './createReward';
import {RewardImage} from './RewardImage';
import {RewardRules} from './RewardRules';
import {emptyForm, type FieldName, findFaults, hasExcessiveDiscount, type RewardForm} from './rewardForm';

type Params = {
  /** The card's settings, if this page ends its set-up. They are saved with the reward. */
  crmSettingData?: CardSetup;
};

const texts = 'createCRMPromotion';
const {Active, Inactive} = PromotionStatus;

/**
 * Rendered only once the shop is known, so its hooks can use `shop.id` without a check.
 */
function Form({shop, cardSetup}: {shop: Business; cardSetup?: CardSetup}) {
  const dispatch = useAppDispatch();
  // Stays the same while the form is mounted, so `createReward` gets the same id when staff press
  // the button again after a failure.
  const formId = useId();
  const backToList = useBackTo('promotionList');
  const backToCounter = useBackTo('rewardcardMain');
  const guard = useRef<BackGuardHandle>(null);
  // Starts as the shared `emptyForm`, which must not be mutated: the back guard compares the form
  // with it to find unsaved input.
  const [form, setForm] = useState(emptyForm);
  // Filled only by a save, so a new form shows no missing fields before the first try.
  const [faults, setFaults] = useState<FieldName[]>([]);
  // The set-up of a new card has the simpler form, even in a shop with the point-of-sale service.
  const isPosForm = Boolean(shop.posEnabled) && !cardSetup;
  const {imageUrl, name, point, rewardRule} = form;

  // Loads the menu early, for the page on which staff choose dishes.
  useEffect(() => fireAndForget(dispatch(actionsMenu.getMenuGroup(shop.id))), [dispatch, shop.id]);

  // Merges the changes and removes the error marks of the fields they name. For example, `{point:
  // '5'}` clears the mark of `point` and leaves that of `name`. The presence of the key counts, so
  // setting a field to undefined clears its mark too. Both updates build on the previous state, so
  // several calls in one event don't overwrite each other.
  const change = (changes: Partial<RewardForm>) => {
    setForm(before => ({...before, ...changes}));
    setFaults(before => before.filter(field => !(field in changes)));
  };
  const leave = () => {
    // The form still differs from the empty one after a save, so the guard is enabled and has to
    // be released before the navigation.
    guard.current?.release();
    // Rewards have no tab for upcoming ones.
    const isRunning = promotionTabOf(form.startDate, form.active) === Active;
    // After a card's set-up, staff go on to the counter. Otherwise the list opens on the tab with
    // the new reward, and every status other than active leads to the inactive tab.
    if (cardSetup) backToCounter();
    else backToList({promotionType: PromotionType.CRM, tab: isRunning ? Active : Inactive});
  };
  // Only the upload runs inside this wait, so giving up does not cancel the request that creates
  // the reward.
  const [waitForUpload, giveUpUpload] = useCancellableWait();
  // Each step that fails ends the save and leaves the form open with its input, so staff can
  // correct it or try again.
  const [save, isSaving] = useOneAtATime(async () => {
    const newFaults = findFaults(form, isPosForm);
    setFaults(newFaults);
    // The field of the discount already shows that it is too high.
    if (newFaults.length > 0 || hasExcessiveDiscount(form)) return;
    // The requests show their failures themselves.
    let photo: SentPhoto | undefined;
    // A form without a photo that gets this far has passed `findFaults`, so the reward is created
    // without one.
    if (imageUrl) {
      const upload = dispatch(actionsPromotion.uploadImage(imageUrl, PHOTO_UPLOAD_TYPE.REDEEMABLE_ITEM, shop));
      [photo] = await execPromise(waitForUpload(upload));
      if (!photo) return;
    }
    // `execPromise` gives a pair of result and failure and does not throw, so the page is left
    // only if the second part is empty.
    const [, failure] = await execPromise(dispatch(createReward(shop, {formId, form, photo, isPosForm, cardSetup})));
    if (!failure) leave();
  });
  // The guard compares the forms as JSON, by content: text that is typed and deleted again needs
  // no confirmation. In the point-of-sale form, the advanced settings appear only after a reward
  // rule is chosen. The simpler form has no rules and shows them at once.
  return (
    <FormPage button={t('common.confirm')} onPress={save} testID="item_confirm">
      <BackConfirmGuard ref={guard} enabled={JSON.stringify(form) !== JSON.stringify(emptyForm)} />
      <Saving onGiveUp={giveUpUpload} visible={isSaving} />
      <RewardImage canBeColor={isPosForm} change={change} form={form} isMissing={faults.includes('imageUrl')} />
      <FormTextField
        $errorMessage={faults.includes('name') ? t(`${texts}.pleaseEnterPromotionName`) : undefined}
        $hintMessage={t(`${texts}.hintPromotionName`)}
        $label={t(`${texts}.labelPromotionName`)}
        onChangeText={text => change({name: text})}
        testID="item_name"
        value={name}
      />
      <PriceField
        $errorMessage={faults.includes('point') ? t(`${texts}.enterPointRequire`) : undefined}
        $label={t(`${texts}.point`)}
        $startIcon={<Icon name="Star" color={Gray[550]} />}
        isWhole={isPosForm}
        onChangeText={text => change({point: text})}
        style={styles.point}
        testID="item_point"
        value={point}
      />
      {isPosForm && <RewardRules businessId={shop.id} change={change} faults={faults} form={form} />}
      {(!isPosForm || rewardRule) && (
        <AdvancedSettings change={change} faults={faults} form={form} hasQuota={isPosForm} />
      )}
    </FormPage>
  );
}

/** Creates a reward, which members get for their points. The page keeps the shop for which it was opened. */
const CreateCRMPromotion: Screen<Params> = ({route: {params}}) => {
  // A deep link can pass a text instead of the record.
  const [cardSetup] = useState(params.crmSettingData?.coverId ? params.crmSettingData : undefined);
  const shop = useRestaurant();
  // The two uses of the page need different permissions: the set-up of a card that for card
  // settings, a separate reward that for editing promotions.
  return (
    <PermissionGuard scope={cardSetup ? 'CRM_SETTING' : 'PROMOTION_EDIT'}>
      {shop ? <Form cardSetup={cardSetup} shop={shop} /> : <WaitingPage />}
    </PermissionGuard>
  );
};

const styles = StyleSheet.create({point: {maxWidth: '50%'}});

export default CreateCRMPromotion;
