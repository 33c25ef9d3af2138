import {useEffect, useEffectEvent, useRef} from 'react';

import {navigate} from '@/base/navigate';
import type {ScreenProps} from '@/base/screen';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {PromotionCreateType} from '@/shared/promotions/kinds';
import {usePartners} from '@/shared/promotions/usePartners';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {promotionList} from '../../operations/promotionList';

/** What those who lead here can ask of the list. Each is answered once. */
export type Arrival = {
  /** "addQuickMenu": the shop has added items of the partner for its combo. */
  fromPage?: string;
  /** An order discount was made. */
  createdSuccess?: boolean;
  /** Starts a new promotion. */
  creating?: boolean;
};

type Options = {
  params: Arrival;
  navigation: ScreenProps['navigation'];
  onCreatePromotion: () => void;
  onCreated: () => void;
};

export function useArrivals({params, navigation, onCreatePromotion, onCreated}: Options) {
  const dispatch = useAppDispatch();
  const {fromPage, createdSuccess, creating} = params;
  const choice = useAppSelector(({ui}) => ui.createPromotionPage.type);
  const {partners, hasFailed} = usePartners();
  const needsPartners = useRemoteConfigValue('comboPromotionEnable');

  useEffect(() => {
    dispatch(promotionList.loadPartnerItems());
    if (choice !== PromotionCreateType.ComboPromotion || fromPage !== 'addQuickMenu') return;
    navigation.setParams({fromPage: undefined});
    navigate('comboPromotionForm');
  }, [choice, fromPage, navigation, dispatch]);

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
    if (choice === PromotionCreateType.MinimumPurchasePromotion) onCreated();
  });
  useEffect(() => {
    if (!createdSuccess) return;
    navigation.setParams({createdSuccess: false});
    // The list has to be in front first.
    timer.current = setTimeout(() => navigation.isFocused() && offerNext(), 500);
  }, [createdSuccess, navigation]);
  useEffect(() => () => clearTimeout(timer.current), []);
}
