import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {TGenMenuStatus, TGenPropertyValueStatus, TGenRoamlyPromotionStatus} from '@/services/graphql/enums';
import type {OnlineOrderDetailFieldsFragment} from '@/services/graphql/types.generated';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {fieldSetters} from '@/store/fieldSetters';

// Staff mark dishes of a cancelled or edited order as sold out. "Structured" dishes have options.

type PromotionOptionValue = {
  id: string;
  name: string;
  additionalPrice?: number | null;
  status: TGenPropertyValueStatus;
};
/** Made from the ordered promotion, not read from the server. */
export type PromotionMenuItem = {
  id: string;
  promotionStatus: TGenRoamlyPromotionStatus;
  name: {primary: string; thai: string; english: string};
  businessPublicId: string;
  image: null;
  options: {id: string; name: string; values: PromotionOptionValue[]}[];
};

type State = {
  /** The order whose items are being marked as sold out. */
  order: OnlineOrderDetailFieldsFragment | null;
  /**
   * The menu ids of the dishes and choices that an edit has removed or reduced. If all three lists are empty, staff
   * choose from all items of `order`.
   */
  outOfStockItemIds: string[];
  outOfStockPromotionItemIds: string[];
  outOfStockStructuredItemIds: string[];
  /** The items from which staff choose, with their status on the menu. */
  menuItemList: MenuItem[];
  structuredMenuList: MenuItem[];
  promotionMenuList: PromotionMenuItem[];
  menuItemLoading: boolean;
  structuredMenuLoading: boolean;
  /** The item whose new status is being sent. */
  updatingItemId: string | null;
  /** The item for which staff are choosing a status. */
  selectedItemIdForStatusChange: string | null;
  selectedOptionValueIdForStatusChange: string | null;
};

const initialState: State = {
  order: null,
  outOfStockItemIds: [],
  outOfStockPromotionItemIds: [],
  outOfStockStructuredItemIds: [],
  menuItemList: [],
  structuredMenuList: [],
  promotionMenuList: [],
  menuItemLoading: false,
  structuredMenuLoading: false,
  updatingItemId: null,
  selectedItemIdForStatusChange: null,
  selectedOptionValueIdForStatusChange: null,
};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'disableOrderItemConfirmation',
  initialState,
  reducers: {
    setOutOfStockOrder: set('order'),
    setOutOfStockItemIds: set('outOfStockItemIds'),
    setOutOfStockPromotionItemIds: set('outOfStockPromotionItemIds'),
    setOutOfStockStructuredItemIds: set('outOfStockStructuredItemIds'),
    setMenuItemList: set('menuItemList'),
    setStructuredMenuList: set('structuredMenuList'),
    setPromotionMenuList: set('promotionMenuList'),
    setMenuItemLoading: set('menuItemLoading'),
    setStructuredMenuLoading: set('structuredMenuLoading'),
    setUpdatingItemId: set('updatingItemId'),
    setSelectedItemIdForStatusChange: set('selectedItemIdForStatusChange'),
    setSelectedOptionValueIdForStatusChange: set('selectedOptionValueIdForStatusChange'),
    /** `id`: the item's `gid`. */
    updateMenuItemStatus(state, {payload}: PayloadAction<{id: string; status: TGenMenuStatus}>) {
      for (const list of [state.menuItemList, state.structuredMenuList])
        for (const item of list) if (item.gid === payload.id) item.availableStatus = payload.status;
    },
    updateOptionValueStatus(state, {payload}: PayloadAction<{gid: string; status: TGenPropertyValueStatus}>) {
      for (const item of state.structuredMenuList)
        for (const property of item.properties)
          for (const value of property.values) if (value.gid === payload.gid) value.status = payload.status;
    },
    updatePromotionMenuItemStatus(state, {payload}: PayloadAction<{id: string; status: TGenRoamlyPromotionStatus}>) {
      for (const item of state.promotionMenuList) if (item.id === payload.id) item.promotionStatus = payload.status;
    },
    updatePromotionOptionValueStatus(
      state,
      {payload}: PayloadAction<{valueId: string; status: TGenPropertyValueStatus}>,
    ) {
      for (const item of state.promotionMenuList)
        for (const option of item.options)
          for (const value of option.values) if (value.id === payload.valueId) value.status = payload.status;
    },
    resetDisableOrderItemConfirmation: () => initialState,
  },
});

export const eventDisableOrderItemConfirmation = slice.actions;
export default slice.reducer;
