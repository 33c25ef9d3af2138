import {useEffect, useEffectEvent, useRef} from 'react';

import {navigate} from '@/base/navigate';
import type {ScreenProps} from '@/base/screen';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {PromotionCreateType, PromotionStatus, type PromotionType} from '@/shared/promotions/kinds';
import {eventPromotion} from '@/shared/promotions/state/promotion';
import {useComboPartners} from '@/shared/promotions/useComboPartners';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {isListedKind} from '../../listedKinds';
import {promotionList} from '../../operations/promotionList';

/** What those who lead here can ask of the list. Each is answered once. */
export type PromotionListParams = {
  /** The kind to show … */
  promotionType?: PromotionType;
  /** … and its tab: that of the running ones unless given. */
  tab?: PromotionStatus;
  /** "addQuickMenu": the shop has added items of the partner for its combo. */
  fromPage?: string;
  /** An order discount was made. */
  createdSuccess?: boolean;
  /** Starts a new promotion. */
  creating?: boolean;
};

type Options = {
  params: PromotionListParams;
  navigation: ScreenProps['navigation'];
  onCreatePromotion: () => void;
  onCreated: () => void;
};

// Links bring any text.
const isTab = (text: unknown): text is PromotionStatus => Object.values<unknown>(PromotionStatus).includes(text);

/** Gives whether the list is about to show another kind or tab. */
export function useHandleParams({params, navigation, onCreatePromotion, onCreated}: Options): boolean {
  const dispatch = useAppDispatch();
  const {promotionType: kind, tab, fromPage, createdSuccess, creating} = params;
  const createType = useAppSelector(({ui}) => ui.createPromotionPage.type);
  const {partners, hasFailed} = useComboPartners();
  const needsPartners = useRemoteConfigValue('comboPromotionEnable');

  useEffect(() => {
    if (!isListedKind(kind)) return;
    dispatch(eventPromotion.setCurrentType(kind));
    dispatch(eventPromotion.setCurrentStatus(isTab(tab) ? tab : PromotionStatus.Active));
    navigation.setParams({promotionType: undefined, tab: undefined});
  }, [kind, tab, navigation, dispatch]);

  useEffect(() => {
    dispatch(promotionList.loadPartnerItems());
    if (createType !== PromotionCreateType.ComboPromotion || fromPage !== 'addQuickMenu') return;
    navigation.setParams({fromPage: undefined});
    navigate('comboPromotionForm');
  }, [createType, fromPage, navigation, dispatch]);

  const create = useEffectEvent(onCreatePromotion);
  const canCreate = Boolean(creating) && (partners !== undefined || hasFailed || !needsPartners);
  useEffect(() => {
    if (!canCreate) return;
    navigation.setParams({creating: false});
    create();
  }, [canCreate, navigation]);

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A form that a link has opened was not chosen here.
  const offerNext = useEffectEvent(() => {
    if (createType === PromotionCreateType.MinimumPurchasePromotion) onCreated();
  });
  useEffect(() => {
    if (!createdSuccess) return;
    navigation.setParams({createdSuccess: false});
    // The list has to be in front first.
    timer.current = setTimeout(() => navigation.isFocused() && offerNext(), 500);
  }, [createdSuccess, navigation]);
  useEffect(() => () => clearTimeout(timer.current), []);
  const isSwitchingList = isListedKind(kind);
  return isSwitchingList;
}
