/*
 * Collects the cover, logo, earn rate and welcome bonus of a new reward card and passes them to
 * the next page. `RewardTemplate` checks the permission and waits for a shop; `Form` then keeps
 * the input in local state. The button runs `openNextPage`, which stops at the first fault or
 * calls `photos.save`, and the callback given to `usePhotoUploads` does the rest. That callback
 * writes only the logo to the shop; the other values travel as navigation parameters.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsChain} from '@/store/operations/chain';
import type {SentPhoto} from '@/store/operations/image';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';
import {FormPage} from '@/ui/FormPage';
import {Icon} from '@/ui/Icon';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {usePhotoUploads} from '@/ui/photos/usePhotoUploads';
import {Saving} from '@/ui/Saving';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {type Fault, readBonus} from '../../cardSettings';
import {RewardCardCover} from '../../components/RewardCardCover';
import {AboutCard} from './AboutCard';
import {EarnRateField, WelcomeBonusField} from './AmountFields';
import {FormPart} from './FormPart';
import {findNumberFault, missingCover} from './faults';

/** An uploaded logo. It becomes the shop's logo when the user presses "Next". */
type NewLogo = {id: string; uri: string};

/**
 * The 500 points are a fixed sample for the preview, not a real balance.
 */
const SamplePoints = () => (
  <View style={styles.points}>
    <AppText>{t('rewardCard.myPoint')}</AppText>
    <View style={styles.count}>
      <Icon name="Reward" color={Orange[600]} width={20} height={20} />
      <AppText fontWeight="Bold">500</AppText>
    </View>
  </View>
);

function Form({shop, navigation}: {shop: Business} & Pick<ScreenProps<object>, 'navigation'>) {
  const dispatch = useAppDispatch();
  // Both numbers are kept as text. The rate starts at 10 baht for a point, while the bonus starts
  // empty so that its placeholder shows.
  const [baht, setBaht] = useState('10');
  const [bonus, setBonus] = useState('');
  const [cover, setCover] = useState<SentPhoto>();
  const [logo, setLogo] = useState<NewLogo>();
  /** The part of the form with the first error. */
  const [wrongPart, setWrongPart] = useState<'cover' | 'rate' | 'bonus'>();
  // Set by each edit and not by a comparison, so it stays true even if the user restores the old
  // text. The preset rate alone does not count as input.
  const [hasUnsavedInput, setHasUnsavedInput] = useState(false);
  // During a fetch the waiting page replaces only the fields. `Form` itself stays mounted, so the
  // input is still there afterwards.
  const isFetching = useAppSelector(({crm}) => crm.value.isFetching);

  // An edit clears the error mark even if it belongs to another part, because the next press
  // checks everything again.
  const changeBaht = (text: string) => {
    setBaht(text);
    setWrongPart(undefined);
    setHasUnsavedInput(true);
  };
  const changeBonus = (text: string) => {
    setBonus(text);
    setWrongPart(undefined);
    setHasUnsavedInput(true);
  };
  // Without a fault, the part is marked but no alert opens. The empty rate uses this, as its field
  // shows its own message.
  const showFault = (part: typeof wrongPart, fault?: Fault) => {
    setWrongPart(part);
    if (fault) dispatch(actionsAlert.setCustomAlert(fault.title, fault.message));
  };

  const photos = usePhotoUploads(async () => {
    // `openNextPage` accepts a cover that is still uploading, so the cover can be missing here if
    // that upload brought no result. The page then stays open.
    if (!cover) return;
    // This fills the visible field only. The `bonus` of the current run remains empty until the
    // next render.
    if (!bonus) setBonus('0');
    if (logo) {
      // The logo has to be saved before the next page opens: on a failure the user stays here and
      // keeps the input.
      const gallery = {logo: {id: logo.id}};
      const [, failure] = await execPromise(dispatch(actionsChain.restaurantInformationUpdate({id: shop.id, gallery})));
      if (failure) return showFailure(failure);
    }
    // The user may have left the page while the logo was being saved, and must not be pulled on to
    // the next one.
    if (!navigation.isFocused()) return;
    // The next page gets the input, so this page may close without a confirmation.
    setHasUnsavedInput(false);
    // `?? 0` covers a bonus that gives no number. With the preset rate and no bonus, the next page
    // gets "10" as text and 0 as a number.
    const crmSettingData = {bahtToPointRatio: baht, welcomeBonus: readBonus(bonus) ?? 0, coverId: cover.id};
    navigate('createCRMPromotion', {crmSettingData});
  });
  const openNextPage = () => {
    if (!baht) return showFault('rate');
    // An undefined progress means that no cover upload is under way. A running upload is enough to
    // pass this check.
    if (!cover && photos.progress.MEMBER_CARD === undefined) return showFault('cover', missingCover());
    const fault = findNumberFault(baht, bonus);
    // The second call finds out which number is to blame. It leaves the bonus empty, which counts
    // as 0, so a fault that remains must come from the rate. With "0" and "5" it remains, so the
    // rate is marked; with "10" and an invalid bonus it disappears, so the bonus is marked.
    if (fault) return showFault(findNumberFault(baht, '') ? 'rate' : 'bonus', fault);
    setWrongPart(undefined);
    return photos.save();
  };
  return (
    <>
      <BackConfirmGuard enabled={hasUnsavedInput || photos.isUploading} />
      {isFetching ? (
        <WaitingPage />
      ) : (
        <FormPage button={t('rewardCard.next')} onPress={openNextPage} testID="rewardTemplate_next">
          <Saving {...photos.saving} />
          <FormPart hasError={wrongPart === 'cover'} title={t('rewardCard.template')}>
            <AppText color={Gray[550]}>{t('rewardCard.sample')}</AppText>
            <View style={styles.card}>
              <RewardCardCover
                coverUrl={cover?.largeUrl}
                logoUrl={logo?.uri ?? shop.businessInformation.gallery?.logo?.largeUrl}
                onCoverUploaded={photo => {
                  setCover(photo);
                  setHasUnsavedInput(true);
                }}
                onLogoUploaded={({id}, uri) => {
                  // The `uri` is kept for the preview, since the shop still has its old logo until
                  // the button is pressed.
                  setLogo({id, uri});
                  setHasUnsavedInput(true);
                }}
                photos={photos}
                shop={shop}
              />
              <SamplePoints />
            </View>
            <AboutCard />
          </FormPart>
          <EarnRateField baht={baht} isWrong={wrongPart === 'rate'} onChange={changeBaht} />
          <WelcomeBonusField bonus={bonus} isWrong={wrongPart === 'bonus'} onChange={changeBonus} />
        </FormPage>
      )}
    </>
  );
}

/**
 * The first page of the set-up: how the card looks, and how customers earn points. The page keeps the shop for which it
 * was opened.
 */
const RewardTemplate: Screen = ({navigation}) => {
  const shop = useRestaurant();
  return (
    <PermissionGuard scope="CRM_SETTING">
      {shop ? <Form navigation={navigation} shop={shop} /> : <WaitingPage />}
    </PermissionGuard>
  );
};

const styles = StyleSheet.create({
  card: {overflow: 'hidden', borderWidth: 1, borderColor: Gray[100], borderRadius: Radius.R12},
  points: {flexDirection: 'row', justifyContent: 'space-between', padding: Space.S12},
  count: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
});

export default RewardTemplate;
