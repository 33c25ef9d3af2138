/*
 * Supplies the rows of the price list: payment method, subtotal, service charge, VAT and the
 * restaurant's own delivery fee. The components take no props; they read the open order themselves
 * and pass a label and a formatted amount to MoneyRow. The rows for the charge, the VAT and the
 * fee vanish if they don't apply, while the payment method and the subtotal are always drawn.
 */
import {StyleSheet, View} from 'react-native';

import {useToggle} from '@/base/useToggle';
import {isThaiLocale, t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {ownDeliveryFee} from '@/shared/orders/customerPrice';
import {VatType} from '@/shared/orders/orderKinds';
import {BusinessFeature, hasBusinessFeature} from '@/shared/shop/businessFeature';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';
import {useOpenOrder} from '../../../useOpenOrder';
import {MoneyRow} from './MoneyRow';

// All amounts come from the server. Don't calculate any here: the page and the bill might differ.

/** How the restaurant gets its money. The text comes from the server. */
export function PaymentMethod() {
  const name = useOpenOrder().paymentMethodRevenueReceived;
  // If the text for the current language is missing, the row stays, with an empty value.
  const text = isThaiLocale() ? name?.thai : name?.english;
  return <MoneyRow label={t('order.order_payment_method')} value={text ?? ''} testID="serverPaymentMethod" />;
}

/** If the price includes VAT, a press shows how much. */
export function SubTotalPrice() {
  const {subtotalPrice, vatAmount, vatType} = useOpenOrder();
  const [isOpen, toggle] = useToggle();
  const subtotal = formatAmount(subtotalPrice);
  const testID = 'orderDetail_subtotalPrice';
  // The plain row, which can't be pressed, serves prices without included VAT, and also included
  // VAT whose amount is missing, 0 or negative, as there is nothing to unfold.
  if (vatType !== VatType.INCLUSIVE || !vatAmount || vatAmount <= 0) {
    return <MoneyRow label={t('order.order_sum')} value={subtotal} testID={testID} />;
  }
  const label = (
    <View style={styles.label}>
      <AppText fontSize="S16" color={Gray[700]}>
        {t('order.order_sum')}
      </AppText>
      <Icon name={isOpen ? 'UpArrow' : 'DownArrow'} width={16} height={16} />
    </View>
  );
  return (
    <>
      <TouchableOpacity aria-expanded={isOpen} onPress={toggle}>
        <MoneyRow label={label} value={subtotal} testID={testID} />
      </TouchableOpacity>
      {isOpen && (
        <>
          {/* The same amount as above, as on receipts. Don't subtract the VAT: only the server calculates prices. */}
          <MoneyRow isDetail label={t('order.sumBeforeTax')} value={subtotal} testID={testID} />
          <MoneyRow isDetail label={t('order.order_tax')} value={formatAmount(vatAmount)} />
        </>
      )}
    </>
  );
}

export function ServiceCharge() {
  const {serviceChargeAmount} = useOpenOrder();
  const hasServiceCharge = useAppSelector(state => hasBusinessFeature(state, BusinessFeature.ALLOW_SERVICE_CHARGE));
  // The business's feature keeps the row even if the charge is 0 or missing. Without the feature
  // the order decides: a charge of 15 is shown, a charge of 0 is not. So an order with a charge
  // keeps its row if the business doesn't have the feature.
  if (!hasServiceCharge && !(serviceChargeAmount && serviceChargeAmount > 0)) return null;
  return <MoneyRow label={t('order.order_sc')} value={formatAmount(serviceChargeAmount)} />;
}

export function VatAmount() {
  const {vatAmount, vatType} = useOpenOrder();
  const hasTax = useAppSelector(state => hasBusinessFeature(state, BusinessFeature.ALLOW_TAX));
  // Covers businesses without the tax feature. VAT of 7 on top of the price still gets this row,
  // since it raises the total; VAT of 7 inside the price doesn't, and appears under the subtotal
  // instead.
  const isOnTop = vatType === VatType.EXCLUSIVE && Boolean(vatAmount && vatAmount > 0);
  if (!hasTax && !isOnTop) return null;
  return <MoneyRow label={t('order.order_tax')} value={formatAmount(vatAmount)} testID="orderDetail_VAT" />;
}

export function DeliveryFee() {
  const fee = ownDeliveryFee(useOpenOrder());
  // The comparison yields false for a fee of 0, and React draws nothing for false. `fee && …`
  // would yield the number 0, which React Native can't draw outside a text.
  return fee > 0 && <MoneyRow label={t('order.order_self_delivery_fee')} value={formatAmount(fee)} />;
}

const styles = StyleSheet.create({label: {flexDirection: 'row', alignItems: 'center', gap: Space.S4}});
