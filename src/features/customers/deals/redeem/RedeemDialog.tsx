/*
 * Turns the stored coupon into a title and lines of text, and shows them in a modal. The state
 * decides the title and the first lines; the lines on order, deal and price follow for every
 * record that isn't empty. A paid coupon can be redeemed from here, while for other records the
 * confirm button just closes the dialog.
 */
import {dealState} from '@/base/constants/promotions';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {AppText} from '@/ui/AppText';
import {ConfirmModal} from '@/ui/ConfirmModal';
import {branchText, toDateTimeParams} from '../couponTexts';
import type {DealCoupon} from '../state/deal';

const DAY = 'DD/MM/YYYY';
const texts = 'deal.qrCode.alertDescription';

/** Returns the title of the dialog, and the lines that depend on the coupon's state. */
function describeState({orderState, ...coupon}: DealCoupon): {title: string; lines: string[]} {
  switch (orderState) {
    case dealState.PAID:
      return {title: t('deal.qrCode.alertTitle.paid'), lines: []};
    case dealState.REDEMPTION:
      return {
        title: t('deal.qrCode.alertTitle.redeemed'),
        lines: [
          t(`${texts}.date.redeemed`, toDateTimeParams(coupon.redemptionTime, DAY)),
          t(`${texts}.redeemedCode`, {value: coupon.code ?? ''}),
        ],
      };
    case dealState.EXPIRE: {
      // If `branchText` gives an empty string, `trim` removes the space left after the date.
      const date = t(`${texts}.date.expired`, toDateTimeParams(coupon.expirationTime, DAY));
      return {
        title: t('deal.qrCode.alertTitle.expired'),
        lines: [`${date} ${branchText(coupon.businessBranch)}`.trim()],
      };
    }
    case dealState.CANCEL:
      return {
        title: t('deal.qrCode.alertTitle.canceled'),
        lines: [t(`${texts}.date.canceled`, toDateTimeParams(coupon.refundTime, DAY))],
      };
    // Reached by a record that has fields but none of these four states. It gets the error title,
    // yet its order and price lines still follow.
    default:
      return {title: t('deal.qrCode.alertError.title'), lines: []};
  }
}

export function describeCoupon(coupon: DealCoupon): {title: string; lines: string[]} {
  // `confirmRedeemDeal` stores `{}` when a redemption fails. A single key is enough to count as a
  // coupon, even if its value is undefined.
  const isUnknownCode = Object.keys(coupon).length === 0;
  if (isUnknownCode)
    return {title: t('deal.qrCode.alertError.title'), lines: [t('deal.qrCode.alertError.description')]};
  const {title, lines} = describeState(coupon);
  const {dealId, dealTitle, orderId, orderState, price} = coupon;
  // A paid coupon gives four lines: order, deal, title, price. A redeemed one gives five: date,
  // code, order, title, price.
  return {
    title,
    lines: [
      ...lines,
      t(`${texts}.orderId`, {value: orderId ?? ''}),
      // The text says "Coupon ID", but this is the id of the deal.
      ...(orderState === dealState.PAID ? [t(`${texts}.dealId`, {value: dealId ?? ''})] : []),
      dealTitle ?? '',
      t(`${texts}.price`, {value: formatAmount(price)}),
    ],
  };
}

/**
 * `onConfirm` runs for a paid coupon only. `onClose` also serves the back button, and the confirm
 * button in other states.
 */
type Props = {coupon: DealCoupon; isVisible: boolean; onConfirm: () => void; onClose: () => void};

/** Shows the scanned coupon. If the coupon can still be used, asks whether to redeem it. */
export function RedeemDialog({coupon, isVisible, onConfirm, onClose}: Props) {
  const canRedeem = coupon.orderState === dealState.PAID;
  const {title, lines} = describeCoupon(coupon);
  return (
    <ConfirmModal
      confirmText={t(canRedeem ? 'common.confirm' : 'common.ok')}
      isVisible={isVisible}
      onBackButtonPress={onClose}
      onCancelPress={onClose}
      onConfirmPress={canRedeem ? onConfirm : onClose}
      onlyConfirm={!canRedeem}
    >
      <AppText fontSize="S18" fontWeight="Bold" role="heading" textAlign="center">
        {title}
      </AppText>
      {lines.map(line => (
        <AppText key={line} textAlign="center">
          {line}
        </AppText>
      ))}
    </ConfirmModal>
  );
}
