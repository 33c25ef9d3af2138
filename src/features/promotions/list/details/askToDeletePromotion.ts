/*
 * Asks before a promotion is deleted: Cancel has no handler, and only the second button runs
 * `onDelete`.
 */
import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';

export const askToDeletePromotion = (onDelete: () => void) =>
  actionsAlert.setCustomAlert(
    t('promotionInfo.alertDeletePromotionTitle'),
    t('promotionInfo.alertDeletePromotionDescription'),
    [{text: t('common.cancel')}, {text: t('common.delete'), onPress: onDelete}],
  );
