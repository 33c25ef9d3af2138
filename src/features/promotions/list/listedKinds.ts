import {t} from '@/i18n/i18n';
import {PromotionType} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {AppThunk, RootState} from '@/store/types';
import type {ListedPromotion} from './records';

type ListedKind = {
  /** The label in each row. The rows of order discounts have none. */
  name?: () => string;
  rows: (promotions: RootState['promotion']) => ListedPromotion[] | undefined;
  /** On the delivery service, always loads `ROAMLY` promotions: `FilterBy` has to know whether there are any. */
  load: () => AppThunk<Promise<unknown>>[];
  /** Only for lists that load page by page. */
  loadMore?: () => AppThunk<Promise<unknown>>;
  /** True if the list has a tab for upcoming promotions. */
  hasUpcoming: boolean;
  /** The form of a new promotion, if staff needn't choose anything before. */
  form?: 'createPromotionStoreFront' | 'createCRMPromotion';
};

const loadDelivery = () => [actionsPromotion.getRoamlyPromotion(), actionsPromotion.getSMPPromotion()];
const loadCounter = () => [actionsPromotion.getPromotion()];

/** The differences between the kinds of promotion in the promotion list. */
export const listedKinds: Record<PromotionType, ListedKind> = {
  [PromotionType.SMP]: {
    name: () => t('promotionList.smp'),
    rows: ({selfMenuPromotions}) => selfMenuPromotions.data,
    load: loadDelivery,
    hasUpcoming: true,
  },
  [PromotionType.ROAMLY]: {
    name: () => t('promotionList.roamlyDelivery'),
    rows: ({roamlyPromotions}) => roamlyPromotions.items,
    load: loadDelivery,
    loadMore: actionsPromotion.loadMoreRoamlyPromotion,
    hasUpcoming: true,
  },
  [PromotionType.MINIMUM_PURCHASE_PROMOTION]: {
    rows: ({minimumPurchasePromotions}) => minimumPurchasePromotions.data,
    load: () => [actionsPromotion.getMinimumPurchasePromotionList(), actionsPromotion.getRoamlyPromotion()],
    loadMore: actionsPromotion.loadMoreMinimumPurchasePromotionList,
    hasUpcoming: true,
  },
  [PromotionType.Offline]: {
    name: () => t('promotionList.storeFront'),
    rows: ({value: counterPromotions}) => counterPromotions?.offlinePromotions,
    load: loadCounter,
    hasUpcoming: false,
    form: 'createPromotionStoreFront',
  },
  [PromotionType.CRM]: {
    name: () => t('promotionList.crm'),
    rows: ({value: counterPromotions}) => counterPromotions?.crmPromotions,
    load: loadCounter,
    hasUpcoming: false,
    form: 'createCRMPromotion',
  },
};

export const isListedKind = (kind: string | null | undefined): kind is PromotionType =>
  Object.values<unknown>(PromotionType).includes(kind);
