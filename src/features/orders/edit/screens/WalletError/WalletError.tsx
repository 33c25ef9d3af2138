import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {goBack} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {CustomerCallCard} from '@/features/orders/order/components/CustomerCallCard';
import {SadBearPicture} from '@/features/orders/order/pictures/SadBearPicture';
import {Stamp} from '@/features/orders/order/pictures/Stamp';
import {isThaiLocale, t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CloseButton} from '@/ui/CloseButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {Message} from '@/ui/Message';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Green, Radius, Red, Space} from '@/ui/tokens';

import {walletErrorBackTracking, walletErrorCloseTracking, walletErrorImpTracking} from '../../editTracker';
import type {EditSummary} from '../../saveOrReviewEdit';
import {useOrderOrLeave} from '../../useOrderOrLeave';

type Params = {error: EditSummary};

/** Returns the highest price that the edited order may have, and its present price, as texts. */
function describeLimit(error: EditSummary) {
  const {oldTotalPriceWithDeliveryFee: oldTotal, newTotalPriceWithDeliveryFee: newTotal} = error;
  const hasFee = Boolean(oldTotal || newTotal);
  const limit = (hasFee ? oldTotal : error.oldSubTotalPrice) ?? 0;
  const current = (hasFee ? newTotal : error.newSubTotalPrice) ?? 0;
  const texts = 'editOrder.walletError2';
  return {
    isKept: current <= limit,
    limit: t(`${texts}.${hasFee ? 'errorChoice3' : 'errorChoice1'}`, {value: limit}),
    current: t(`${texts}.${hasFee ? 'currentTotalWithDeliveryPrice' : 'currentTotalPrice'}`, {value: current}),
  };
}

const Condition = ({isKept, text}: {isKept: boolean; text: string}) => (
  <View style={styles.condition}>
    {isKept ? (
      <Icon name="CheckCircle" width={20} height={20} color={Green[600]} />
    ) : (
      <Icon name="WarningCircleFilled" width={20} height={20} color={Red[600]} />
    )}
    <AppText style={styles.text}>{text.trim()}</AppText>
  </View>
);

function Explanation({error, order}: {error: EditSummary; order: OrderDetail}) {
  const {minimumPurchase, newSubTotalPrice} = error;
  const {isKept, limit, current} = describeLimit(error);
  useEffect(
    () => walletErrorImpTracking(minimumPurchase ? 'mobile_banking_with_coupon_or_cart_pro' : 'mobile_banking'),
    [minimumPurchase],
  );

  const close = () => {
    walletErrorCloseTracking();
    goBack();
  };
  const editAgain = () => {
    walletErrorBackTracking();
    goBack();
  };
  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page} testID="walletError_page">
      <CloseButton onPress={close} testID="walletError_close" />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.picture}>
          <SadBearPicture />
          <View style={styles.stamp}>
            <Stamp text={isThaiLocale() ? 'แก้ไขไม่ได้' : 'Cannot edit'} color={Red[600]} fontSize="S16" />
          </View>
        </View>
        <Message
          title={t('editOrder.walletError2.title').trim()}
          text={t(`editOrder.walletError2.${minimumPurchase ? 'couponDescription' : 'errorDescription'}`)}
        />
        <AppText fontWeight="Bold" fontSize="S16">
          {t('editOrder.walletError2.updateToCustomer')}
        </AppText>
        <View style={styles.box}>
          {minimumPurchase ? (
            <Condition
              isKept={(newSubTotalPrice ?? 0) >= minimumPurchase}
              text={t('editOrder.walletError2.couponDescriptionChoice1', {minimumPurchase})}
            />
          ) : null}
          {/* Without a minimum purchase, only a broken price limit can lead to this page. */}
          <Condition isKept={Boolean(minimumPurchase) && isKept} text={limit} />
          <View style={styles.divider} />
          <AppText fontWeight="Medium">{current}</AppText>
        </View>
        <AppText fontWeight="Bold" fontSize="S16" textAlign="center">
          {t('editOrder.walletError2.errorChoice2').trim()}
        </AppText>
        <AppText fontWeight="Bold" fontSize="S16">
          {t('editOrder.walletError2.contactCustomer').trim()}
        </AppText>
        <CustomerCallCard customerName={order.customer?.name} phoneNumber={order.customer?.phoneNumber} />
      </ScrollView>
      <ButtonBar text={t('editOrder.walletError2.backToEdit')} onPress={editAgain} testID="walletError_backToEdit" />
    </CustomSafeAreaView>
  );
}

/** Says that the customer's payment method doesn't allow the new price, and which limits an edit has to keep. */
const WalletError: Screen<Params> = ({route: {params}}) => {
  const edited = useOrderOrLeave(typeof params.error === 'object');
  return edited ? <Explanation error={params.error} order={edited.order} /> : null;
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S12, padding: Space.S16, paddingTop: 0},
  picture: {alignItems: 'center'},
  stamp: {position: 'absolute', bottom: 0},
  box: {gap: Space.S8, padding: Space.S12, borderWidth: 1, borderColor: Gray[150], borderRadius: Radius.R8},
  condition: {flexDirection: 'row', gap: Space.S8},
  text: {flex: 1},
  divider: {height: 1, backgroundColor: Gray[100]},
});

export default WalletError;
