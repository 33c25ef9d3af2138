import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {
  GetRoamlyPromotionOptionsQuery,
  MinimumPurchasePromotionFragmentFragment,
  RoamlyPromotionFragmentFragment,
} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

import type {PromotionStatus, PromotionType} from '../kinds';

/** A promotion from the REST interface, as received. Read its fields with `readPromotionFields`. */
export type RestPromotion = {id: number | string; promotionType?: string | null; [field: string]: unknown};
/** An order discount. `new`: created since its tab was opened. */
export type MinimumPurchasePromotion = MinimumPurchasePromotionFragmentFragment & {new?: boolean};
export type RoamlyPromotion = RoamlyPromotionFragmentFragment;
export type RoamlyPromotionOptions = ResponsePart<
  GetRoamlyPromotionOptionsQuery,
  ['my', 'promotion', 'roamlyPromotionOptions', 'options']
>;

type State = {
  value?: {
    /** Promotions at the store front. */
    offlinePromotions?: RestPromotion[];
    /** Rewards that members of the reward card get for their points. */
    crmPromotions?: RestPromotion[];
    /** New combos. Unused: lists show `selfMenuPromotions.data` below. */
    selfMenuPromotions?: RestPromotion[];
  };
  /** Discounts on single menu items. */
  selfMenuPromotions: {data: RestPromotion[]};
  /** `numberOfEntities`: how many are running or upcoming. Undefined until they are counted. */
  minimumPurchasePromotions: {data: MinimumPurchasePromotion[]; numberOfEntities?: number};
  roamlyPromotions: {
    items: RoamlyPromotion[];
    nextPage?: string | null;
    numberOfEntities: number;
    isFetching: boolean;
  };
  roamlyPromotionOptions: RoamlyPromotionOptions;
  isFetching: boolean;
  /** Whether the last request for each kind failed. Absent until the tab's first response. */
  hasFailed: Partial<Record<PromotionType, boolean>>;
  ui: {
    /** The selected tab. */
    status: PromotionStatus;
    /** The kind of promotion that the list shows. */
    type: PromotionType;
    promotionFilterVisible: boolean;
    /** Whether the shop has any order discounts, also inactive ones. Undefined until they are counted. */
    hasOrderDiscounts?: boolean;
  };
};

const initialState: State = {
  selfMenuPromotions: {data: []},
  minimumPurchasePromotions: {data: []},
  roamlyPromotions: {items: [], numberOfEntities: 0, isFetching: false},
  roamlyPromotionOptions: [],
  isFetching: false,
  hasFailed: {},
  ui: {status: 'ACTIVE', type: 'SMP', promotionFilterVisible: false},
};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'promotion',
  initialState,
  reducers: {
    setPromotion: set('value'),
    /** Sets the flag of this name. */
    isFetching: set('isFetching'),
    setHasFailed({hasFailed}, {payload}: PayloadAction<State['hasFailed']>) {
      Object.assign(hasFailed, payload);
    },
    /** Selects a tab, and empties the lists: the old rows would show a wrong status there. */
    setCurrentStatus(state, {payload}: PayloadAction<PromotionStatus>) {
      if (payload === state.ui.status) return;
      state.ui.status = payload;
      state.value = undefined;
      state.selfMenuPromotions.data = [];
      state.minimumPurchasePromotions.data = [];
      state.roamlyPromotions.items = [];
      state.hasFailed = {};
    },
    setCurrentType({ui}, {payload}: PayloadAction<PromotionType>) {
      ui.type = payload;
    },
    setSmpPromotionItems({selfMenuPromotions}, {payload}: PayloadAction<RestPromotion[]>) {
      selfMenuPromotions.data = payload;
    },
    setMinimumPurchasePromotionData({minimumPurchasePromotions}, {payload}: PayloadAction<MinimumPurchasePromotion[]>) {
      minimumPurchasePromotions.data = payload;
    },
    /** Stores the number of running and upcoming order discounts. */
    setNumberOfActiveMinPro({minimumPurchasePromotions}, {payload}: PayloadAction<number | undefined>) {
      minimumPurchasePromotions.numberOfEntities = payload;
    },
    setRoamlyPromotionItems({roamlyPromotions}, {payload}: PayloadAction<RoamlyPromotion[]>) {
      roamlyPromotions.items = payload;
    },
    setRoamlyPromotionNextPage({roamlyPromotions}, {payload}: PayloadAction<string | null | undefined>) {
      roamlyPromotions.nextPage = payload;
    },
    setRoamlyPromotionFetching({roamlyPromotions}, {payload}: PayloadAction<boolean>) {
      roamlyPromotions.isFetching = payload;
    },
    setNumberOfActiveRoamlyPromotion({roamlyPromotions}, {payload}: PayloadAction<number>) {
      roamlyPromotions.numberOfEntities = payload;
    },
    appendRoamlyPromotions({roamlyPromotions}, {payload}: PayloadAction<RoamlyPromotion[] | null | undefined>) {
      if (payload) roamlyPromotions.items.push(...payload);
    },
    setPromotionFilterVisible({ui}, {payload}: PayloadAction<boolean>) {
      ui.promotionFilterVisible = payload;
    },
    setHasOrderDiscounts({ui}, {payload}: PayloadAction<boolean>) {
      ui.hasOrderDiscounts = payload;
    },
    setRoamlyPromotionItemsOptions: setIfGiven('roamlyPromotionOptions'),
    resetPromotions: () => initialState,
  },
  // The chosen kind and tab stay when the managed shop changes.
  extraReducers: builder =>
    builder.addCase(shopChanged, ({ui: {type, status}}) => ({...initialState, ui: {...initialState.ui, type, status}})),
});

export const eventPromotion = slice.actions;
export default slice.reducer;
