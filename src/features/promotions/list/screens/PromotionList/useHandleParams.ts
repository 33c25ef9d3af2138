import {useEffect, useEffectEvent, useRef} from 'react';

import {navigate} from '@/base/navigate';
import type {ScreenProps} from '@/base/screen';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {PromotionCreateType, PromotionStatus, type PromotionType} from '@/shared/promotions/kinds';
import {eventPromotion} from '@/shared/promotions/state/promotion';
import {useComboPartners} from '@/shared/promotions/useComboPartners';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {isListedKind} from '../../listedKinds';
import {actionsPromotionList} from '../../operations/promotionList';

/** Route params with which other screens and deep links control the list. Each one is handled once. */
export type PromotionListParams = {
  /** The kind of promotion to show. */
  promotionType?: PromotionType;
  /** The tab to show with `promotionType`. By default the active promotions. */
  tab?: PromotionStatus;
  /** "addQuickMenu": staff have added items of the partner to the menu, and return to their combo. */
  fromPage?: string;
  /** True after staff have created an order discount. */
  createdSuccess?: boolean;
  /** True if the list should start the creation of a promotion. */
  creating?: boolean;
};

type Options = {
  params: PromotionListParams;
  navigation: ScreenProps['navigation'];
  onCreatePromotion: () => void;
  onCreated: () => void;
};

// A deep link can pass any text.
const isTab = (text: unknown): text is PromotionStatus => Object.values<unknown>(PromotionStatus).includes(text);

/** Handles the route params of the list. Returns true if the list is about to switch to another kind or tab. */
export function useHandleParams({params, navigation, onCreatePromotion, onCreated}: Options): boolean {
  const dispatch = useAppDispatch();
  const {promotionType: kind, tab, fromPage, createdSuccess, creating} = params;
  const createType = useAppSelector(({ui}) => ui.createPromotionPage.type);
  const {partners, hasFailed} = useComboPartners();
  const offersCombos = useRemoteConfigValue('comboPromotionEnable');

  useEffect(() => {
    if (!isListedKind(kind)) return;
    dispatch(eventPromotion.setCurrentType(kind));
    dispatch(eventPromotion.setCurrentStatus(isTab(tab) ? tab : PromotionStatus.Active));
    navigation.setParams({promotionType: undefined, tab: undefined});
  }, [kind, tab, navigation, dispatch]);

  useEffect(() => {
    // Staff may have chosen a partner, or added its items to the menu.
    dispatch(actionsPromotionList.loadPartnerItems());
    if (createType !== PromotionCreateType.ComboPromotion || fromPage !== 'addQuickMenu') return;
    navigation.setParams({fromPage: undefined});
    navigate('comboPromotionForm');
  }, [createType, fromPage, navigation, dispatch]);

  const create = useEffectEvent(onCreatePromotion);
  // The popup to choose a kind lists a combo for each partner.
  const areCombosReady = !offersCombos || partners !== undefined || hasFailed;
  const canCreate = Boolean(creating) && areCombosReady;
  useEffect(() => {
    if (!canCreate) return;
    navigation.setParams({creating: false});
    create();
  }, [canCreate, navigation]);

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Suggests another order discount, unless a link opened the form of the first: `createType` is then unset.
  const offerNext = useEffectEvent(() => {
    if (createType === PromotionCreateType.MinimumPurchasePromotion) onCreated();
  });
  useEffect(() => {
    if (!createdSuccess) return;
    navigation.setParams({createdSuccess: false});
    // Waits until the list is in front.
    timer.current = setTimeout(() => navigation.isFocused() && offerNext(), 500);
  }, [createdSuccess, navigation]);
  useEffect(() => () => clearTimeout(timer.current), []);
  const isSwitchingList = isListedKind(kind);
  return isSwitchingList;
}
