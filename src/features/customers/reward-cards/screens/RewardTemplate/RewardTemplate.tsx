import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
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
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {PriceField} from '@/ui/PriceField';
import {Saving} from '@/ui/Saving';
import {Gray, Orange, Radius, Red, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {MAX_BONUS_DIGITS, readBonus} from '../../cardSettings';
import {RewardCardCover} from '../../components/RewardCardCover';
import {useCardPhotoUpload} from '../../components/useCardPhotoUpload';
import {AboutCard} from './AboutCard';
import {findFault} from './findFault';

/** An uploaded logo. It becomes the shop's logo when the user presses "Next". */
type NewLogo = {id: string; uri: string};

const Heading = ({text}: {text: string}) => (
  <AppText fontSize="S16" fontWeight="Bold">
    {text}
  </AppText>
);

const SamplePoints = () => (
  <View style={styles.points}>
    <AppText>{t('rewardCard.myPoint')}</AppText>
    <View style={[styles.row, styles.count]}>
      <Icon name="Reward" color={Orange[600]} width={20} height={20} />
      <AppText fontWeight="Bold">500</AppText>
    </View>
  </View>
);

function Form({shop, navigation}: {shop: Business} & Pick<ScreenProps<object>, 'navigation'>) {
  const dispatch = useAppDispatch();
  const [baht, setBaht] = useState('10');
  const [bonus, setBonus] = useState('');
  const [cover, setCover] = useState<SentPhoto>();
  const [logo, setLogo] = useState<NewLogo>();
  const [isBahtMissing, setBahtMissing] = useState(false);
  const [isChanged, setChanged] = useState(false);
  const isFetching = useAppSelector(({crm}) => crm.value.isFetching);

  const photos = useCardPhotoUpload(shop, {
    onCoverUploaded(photo) {
      setCover(photo);
      setChanged(true);
    },
    onLogoUploaded: ({id}, uri) => setLogo({id, uri}),
  });

  const [openNextPage, isSaving] = useOneAtATime(async () => {
    if (!baht) {
      setBahtMissing(true);
      return;
    }
    const fault = findFault({baht, bonus, hasCover: Boolean(cover)});
    if (fault) {
      dispatch(actionsAlert.setCustomAlert(fault.title, fault.message));
      return;
    }
    if (!cover) return;
    if (!bonus) setBonus('0');
    if (logo) {
      const gallery = {logo: {id: logo.id}};
      const [, failure] = await execPromise(dispatch(actionsChain.restaurantInformationUpdate({id: shop.id, gallery})));
      if (failure) return showFailure(failure);
    }
    // The next page gets the input, so this page may close without a confirmation.
    setChanged(false);
    const crmSettingData = {bahtToPointRatio: baht, welcomeBonus: readBonus(bonus) ?? 0, coverId: cover.id};
    if (navigation.isFocused()) navigate('createCRMPromotion', {crmSettingData});
  });
  return (
    <>
      <BackConfirmGuard enabled={isChanged} />
      {isFetching ? (
        <WaitingPage />
      ) : (
        <FormPage
          button={t('rewardCard.next')}
          // The next page wouldn't get a picture that is still being uploaded.
          disabled={photos.coverLoading || photos.logoLoading}
          onPress={openNextPage}
          testID="rewardTemplate_next"
        >
          <Saving visible={isSaving} />
          <View style={styles.part}>
            <Heading text={t('rewardCard.template')} />
            <AppText color={Gray[550]}>{t('rewardCard.sample')}</AppText>
            <View style={styles.card}>
              <RewardCardCover
                coverUrl={cover?.largeUrl}
                logoUrl={logo?.uri ?? shop.businessInformation.gallery?.logo?.largeUrl}
                photos={photos}
              />
              <SamplePoints />
            </View>
            <AboutCard />
          </View>
          <View style={styles.part}>
            <Heading text={t('rewardCard.howEarn')} />
            <View style={styles.row}>
              <PriceField
                $hideLabel
                $inputStyle={styles.number}
                $isError={isBahtMissing}
                $width={120}
                accessibilityLabel={t('rewardCard.howEarn')}
                keyboardType="number-pad"
                onChangeText={text => {
                  setBaht(text);
                  setBahtMissing(false);
                  setChanged(true);
                }}
                testID="rewardTemplate_baht"
                value={baht}
              />
              <AppText style={styles.unit}>{t('rewardCard.moneytopoint', {number: 1})}</AppText>
            </View>
            {isBahtMissing && (
              <AppText aria-live="polite" color={Red[600]}>
                {` ${t('rewardCard.field_required')}`}
              </AppText>
            )}
          </View>
          <View style={styles.part}>
            <Heading text={t('rewardCard.welcomeBonus')} />
            <AppText color={Gray[550]}>{t('rewardCard.welcomeBonusDes')}</AppText>
            <View style={styles.row}>
              <FormTextField
                $hideLabel
                $inputStyle={styles.number}
                $width={120}
                accessibilityLabel={t('rewardCard.welcomeBonus')}
                keyboardType="number-pad"
                maxLength={MAX_BONUS_DIGITS}
                onChangeText={text => {
                  setBonus(text);
                  setChanged(true);
                }}
                placeholder="0"
                testID="rewardTemplate_bonus"
                value={bonus}
              />
              <AppText style={styles.unit}>{t('rewardCard.point')}</AppText>
            </View>
          </View>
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
  part: {gap: Space.S12},
  card: {overflow: 'hidden', borderWidth: 1, borderColor: Gray[100], borderRadius: Radius.R12},
  points: {flexDirection: 'row', justifyContent: 'space-between', padding: Space.S12},
  row: {flexDirection: 'row', gap: Space.S8},
  count: {alignItems: 'center'},
  number: {textAlign: 'center'},
  unit: {marginTop: Space.S12},
});

export default RewardTemplate;
