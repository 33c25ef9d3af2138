import {t} from '@/i18n/i18n';
import {PromotionType} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {AppThunk, RootState} from '@/store/types';
import type {ListedPromotion} from './records';

type ListedKind = {
  /** What its rows say it is. Order discounts have rows of their own. */
  name?: () => string;
  rows: (promotions: RootState['promotion']) => ListedPromotion[] | undefined;
  load: () => AppThunk<Promise<unknown>>[];
  /** For lists that come page by page. */
  loadMore?: () => AppThunk<Promise<unknown>>;
  /** Whether the server tells those apart that are still to come. */
  hasUpcoming: boolean;
  /** The form of a new one, where there is nothing to choose first. */
  form?: 'createPromotionStoreFront' | 'createCRMPromotion';
};

/** Whether there are any promotions of the delivery service decides what the filter offers beside the other kinds. */
const loadDelivery = () => [actionsPromotion.getRoamlyPromotion(), actionsPromotion.getSMPPromotion()];
const loadCounter = () => [actionsPromotion.getPromotion()];

/** What the list has to know of each kind of promotion. */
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
    rows: ({value}) => value?.offlinePromotions,
    load: loadCounter,
    hasUpcoming: false,
    form: 'createPromotionStoreFront',
  },
  [PromotionType.CRM]: {
    name: () => t('promotionList.crm'),
    rows: ({value}) => value?.crmPromotions,
    load: loadCounter,
    hasUpcoming: false,
    form: 'createCRMPromotion',
  },
};

export const isListedKind = (kind: string | null | undefined): kind is PromotionType =>
  Object.values<unknown>(PromotionType).includes(kind);
