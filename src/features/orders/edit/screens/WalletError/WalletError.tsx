/*
 * Explains to staff why an edit can't be saved at its new price, and marks each condition as kept
 * or broken. `describeLimit` turns the summary into a price limit, the new price and a verdict,
 * and `Condition` draws one line with the matching icon. The page sends nothing to the server: its
 * buttons report an event and go back. It renders only while `useOrderOrLeave` supplies an order,
 * which it needs for the customer's contact card.
 */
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

/**
 * Despite its name, `error` isn't an exception but the summary of the refused edit, with prices
 * from before and after it.
 */
type Params = {error: EditSummary};

/** Returns the highest price that the edited order may have, and its price after the edit, as texts. */
function describeLimit(summary: EditSummary) {
  const {oldTotalPriceWithDeliveryFee: oldTotal, newTotalPriceWithDeliveryFee: newTotal} = summary;
  // One switch selects both prices and both texts, so that a total with the delivery fee isn't
  // compared with a subtotal. If both totals are missing or 0, the subtotals count: an old
  // subtotal of 200 and a new one of 230 give a limit of 200 and a price of 230.
  const includesFee = Boolean(oldTotal || newTotal);
  const limit = (includesFee ? oldTotal : summary.oldSubTotalPrice) ?? 0;
  const price = (includesFee ? newTotal : summary.newSubTotalPrice) ?? 0;
  const texts = 'editOrder.walletError2';
  // The edit breaks a condition. Without a minimum purchase, the price limit is the only condition.
  const isOnlyCondition = !summary.minimumPurchase;
  // A price equal to the limit keeps it. With a minimum purchase, a limit of 200 and a price of
  // 180, the limit is kept, and the minimum is left as the broken condition. Without a minimum
  // purchase, the limit is marked as broken whatever the prices say, since nothing else can
  // explain the refusal.
  return {
    isLimitKept: !isOnlyCondition && price <= limit,
    limitText: t(`${texts}.${includesFee ? 'errorChoice3' : 'errorChoice1'}`, {value: limit}),
    priceText: t(`${texts}.${includesFee ? 'currentTotalWithDeliveryPrice' : 'currentTotalPrice'}`, {value: price}),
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

function WalletErrorPage({summary, order}: {summary: EditSummary; order: OrderDetail}) {
  // A `minimumPurchase` that is missing or 0 means that there is no such condition. It then
  // changes the tracked label, the description and the list of conditions together.
  const {minimumPurchase, newSubTotalPrice} = summary;
  const {isLimitKept, limitText, priceText} = describeLimit(summary);
  useEffect(
    () => walletErrorImpTracking(minimumPurchase ? 'mobile_banking_with_coupon_or_cart_pro' : 'mobile_banking'),
    [minimumPurchase],
  );

  // Closing and editing again both return to the previous screen. They are separate functions
  // because each reports its own event.
  const close = () => {
    walletErrorCloseTracking();
    goBack();
  };
  const editAgain = () => {
    walletErrorBackTracking();
    goBack();
  };
  // The minimum is checked against the subtotal, without the delivery fee: with a minimum of 100,
  // a new subtotal of 90 breaks it and 100 keeps it. The condition uses a ternary with `null`
  // because `&&` would yield a bare 0 for a minimum of 0, and React Native can't render a number
  // outside a text element.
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
          <Condition isKept={isLimitKept} text={limitText} />
          <View style={styles.divider} />
          <AppText fontWeight="Medium">{priceText}</AppText>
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
  // `describeLimit` destructures the summary at once and would throw if it were undefined. So the
  // page isn't rendered without the param, and the hook closes the screen instead.
  const orderAndRestaurant = useOrderOrLeave({hasParams: typeof params.error === 'object'});
  return orderAndRestaurant ? <WalletErrorPage summary={params.error} order={orderAndRestaurant.order} /> : null;
};

/**
 * `stamp` is positioned absolutely, so it lies over the lower edge of the picture and adds no
 * height to the page.
 */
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
