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

type Navigation = ScreenProps['navigation'];

// A deep link can pass any text.
const isTab = (text: unknown): text is PromotionStatus => Object.values<unknown>(PromotionStatus).includes(text);

/** Switches the list to the kind and tab in the params. Returns true if it is about to do so. */
function useSwitchList({promotionType: kind, tab}: PromotionListParams, navigation: Navigation): boolean {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!isListedKind(kind)) return;
    dispatch(eventPromotion.setCurrentType(kind));
    dispatch(eventPromotion.setCurrentStatus(isTab(tab) ? tab : PromotionStatus.Active));
    navigation.setParams({promotionType: undefined, tab: undefined});
  }, [kind, tab, navigation, dispatch]);
  return isListedKind(kind);
}

/** Opens the form of a combo again, after staff have added items of the partner to the menu. */
function useReturnToCombo({fromPage}: PromotionListParams, navigation: Navigation) {
  const dispatch = useAppDispatch();
  const createType = useAppSelector(({ui}) => ui.createPromotionPage.type);
  useEffect(() => {
    // Staff may have chosen a partner, or added its items to the menu.
    dispatch(actionsPromotionList.loadPartnerItems());
    const isBackFromMenu = createType === PromotionCreateType.ComboPromotion && fromPage === 'addQuickMenu';
    if (!isBackFromMenu) return;
    navigation.setParams({fromPage: undefined});
    navigate('comboPromotionForm');
  }, [createType, fromPage, navigation, dispatch]);
}

/**
 * The popup to choose a kind lists a combo for each partner. Returns true once the partners are loaded or have failed
 * to load, and always if the app offers no combos.
 */
function useAreCombosReady(): boolean {
  const {partners, hasFailed} = useComboPartners();
  const offersCombos = useRemoteConfigValue('comboPromotionEnable');
  return !offersCombos || partners !== undefined || hasFailed;
}

function useStartCreation(isDue: boolean, navigation: Navigation, onCreatePromotion: () => void) {
  const create = useEffectEvent(onCreatePromotion);
  useEffect(() => {
    if (!isDue) return;
    navigation.setParams({creating: false});
    create();
  }, [isDue, navigation]);
}

/** After staff have created an order discount, suggests another one. */
function useSuggestNext({createdSuccess}: PromotionListParams, navigation: Navigation, suggestNext: () => void) {
  const createType = useAppSelector(({ui}) => ui.createPromotionPage.type);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // If a link has opened the form of the first discount, `createType` is unset, and nothing is suggested.
  const suggestIfStartedHere = useEffectEvent(() => {
    if (createType === PromotionCreateType.MinimumPurchasePromotion) suggestNext();
  });
  useEffect(() => {
    if (!createdSuccess) return;
    navigation.setParams({createdSuccess: false});
    // Waits until the list is in front.
    timer.current = setTimeout(() => navigation.isFocused() && suggestIfStartedHere(), 500);
  }, [createdSuccess, navigation]);
  useEffect(() => () => clearTimeout(timer.current), []);
}

type Options = {
  params: PromotionListParams;
  navigation: Navigation;
  onCreatePromotion: () => void;
  /** Suggests another order discount. */
  suggestNext: () => void;
};

/** Handles the route params of the list. Returns true if the list is about to switch to another kind or tab. */
export function useHandleParams({params, navigation, onCreatePromotion, suggestNext}: Options): boolean {
  const areCombosReady = useAreCombosReady();
  const isSwitchingList = useSwitchList(params, navigation);
  useReturnToCombo(params, navigation);
  useStartCreation(Boolean(params.creating) && areCombosReady, navigation, onCreatePromotion);
  useSuggestNext(params, navigation, suggestNext);
  return isSwitchingList;
}
