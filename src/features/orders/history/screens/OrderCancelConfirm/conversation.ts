import {isHalfHalfReason, isStandardReason} from '@/features/orders/order/cancelReasons';
import {hasHalfHalfSubsidy, isInProgressWithoutSubsidy} from '@/features/orders/order/cancelTerms';
import {i18n, t} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import type {OrderDetail} from '@/shared/orders/orderRecord';

/** Returns the language of the texts that staff read to the customer. They don't exist in English. */
export const getCustomerLocale = () => (i18n.locale === Locale.ZH ? Locale.ZH : Locale.TH);

export function getTitle(order: OrderDetail, reason: string): string {
  if (isStandardReason(reason)) return t(`order.inProgressCancelReason.${reason}`);
  const hasPaymentFailed = hasHalfHalfSubsidy(order) && isHalfHalfReason(reason);
  return hasPaymentFailed ? t('order.cancel_title') : t('order.inProgressCancelReason.OTHER');
}

type Conversation = {
  /** The title above the conversation. */
  guide: string;
  conversation: string;
  /** Shown below a reason that staff have typed. Always in Thai, except for half-half orders. */
  cancelDescription: string;
  cancelButtonText: string;
  backButtonText: string;
};

export function getConversation(order: OrderDetail, reason: string): Conversation {
  if (isInProgressWithoutSubsidy(order)) {
    const texts = 'order.inProgressCancel.confirmation';
    const reasonKey = isStandardReason(reason) ? reason : 'OTHER';
    return {
      guide: t(`${texts}.guide`),
      conversation: t(`${texts}.conversation_${reasonKey}`, {locale: getCustomerLocale()}),
      cancelDescription: t(`${texts}.conversation_OTHER_description`, {locale: Locale.TH}),
      cancelButtonText: t('order.inProgressCancel.confirmCancel'),
      backButtonText: t('order.inProgressCancel.outOfStock'),
    };
  }
  const texts = 'order.confirmCancelHalfHalf';
  // Half-half reasons mean that the payment has failed, which `description` explains. For other reasons, `cancelOther`
  // begins a sentence, and the typed reason completes it.
  const isForOtherReason = hasHalfHalfSubsidy(order) && !isHalfHalfReason(reason);
  return {
    guide: t(`${texts}.guide`),
    conversation: t(isForOtherReason ? `${texts}.cancelOther` : `${texts}.description`),
    cancelDescription: t(`${texts}.cancelOtherDescription`),
    cancelButtonText: t(`${texts}.confirmCancel`),
    backButtonText: t(`${texts}.changeToCash`),
  };
}
