import {createSlice} from '@reduxjs/toolkit';

import type {MenuItemUnitFieldsFragment} from '@/services/graphql/types.generated';
import type {MenuItem, MenuOption} from '@/shared/menu/menuRecords';
import type {DiscountType} from '@/shared/promotions/kinds';
import type {DiscountErrors} from '@/shared/promotions/menuDiscount/validateSmpForm';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {type Field, mergeFields} from '@/store/formFields';

import type {MultiChannelType} from '../../channels/channelTypes';
import type {NamedForm} from '../namedForm';

/** The item's price on a sales channel. */
export type MenuMultiChannelPrice = {
  multiChannelId?: string;
  currentPrice: string;
  active: boolean;
  type?: MultiChannelType;
  name?: string;
  errorMessage?: string;
};

/** `discountType` and `error` are unused: the form has fields of its own for them. */
export type SmpPromotion = {
  discountType?: DiscountType;
  discount: string;
  startDate?: Date;
  endDate?: Date;
  noExpired: Field<boolean>;
  error?: DiscountErrors;
};

/** The form of the item editor. */
export type ItemForm = NamedForm & {
  thaiName: Field<string>;
  primaryDescription: Field<string>;
  englishDescription: Field<string>;
  thaiDescription: Field<string>;
  salesChannelErrorMessage?: string;
  deliveryAvailable: boolean;
  onlinePrice: Field<string>;
  selfPickupAvailable: boolean;
  selfPickupPrice: Field<string>;
  offlineAvailable: boolean;
  offlinePrice: Field<string>;
  /** Unused. */
  deliveryAllow: Field<boolean>;
  menuGroupIds: Field<string[]>;
  /** `selectDefaultPhoto`: how often staff have chosen a photo of the platform. */
  photo: {
    url?: string;
    id?: string;
    errorMessage?: string;
    selectedDefaultPhotoId?: string;
    selectDefaultPhoto?: number;
  };
  recommended: Field<boolean>;
  /** The options of the item. */
  properties: Field<MenuOption[]>;
  visibleMultiChannelDescriptionModal: boolean;
  menuMultiChannelPrices: MenuMultiChannelPrice[];
  /** A copy of `offlinePrice` for the list of sales channels. Change both together. */
  storeFrontChannelPrice?: MenuMultiChannelPrice;
  hideFromKelvra: Field<boolean>;
  isComboMenu: boolean;
  comboConfig?: PartnerComboConfig;
  unit: Field<MenuItemUnitFieldsFragment | undefined>;
  isBundleMenu: boolean;
  smpPromotion?: SmpPromotion;
  smpPromotionDiscountType?: DiscountType;
  smpPromotionError: DiscountErrors;
  isMartPharmacy: boolean;
  isPartnerMenu: boolean;
  /** Not the route's params. `item`: the item from the server, undefined for a new item. */
  params?: {item?: MenuItem};
  /** Whether the discount hasn't started yet. */
  incomingSMP?: boolean;
};

const initialState: ItemForm = {
  primaryName: {value: ''},
  englishName: {value: ''},
  thaiName: {value: ''},
  primaryDescription: {value: ''},
  englishDescription: {value: ''},
  thaiDescription: {value: ''},
  previousPrimaryName: '',
  autoEnglishName: '',
  deliveryAvailable: true,
  onlinePrice: {value: ''},
  selfPickupAvailable: false,
  selfPickupPrice: {value: ''},
  offlineAvailable: false,
  offlinePrice: {value: ''},
  deliveryAllow: {value: true},
  menuGroupIds: {value: []},
  photo: {},
  recommended: {value: false},
  properties: {value: []},
  visibleMultiChannelDescriptionModal: false,
  menuMultiChannelPrices: [],
  hideFromKelvra: {value: false},
  isComboMenu: false,
  unit: {value: undefined},
  isBundleMenu: false,
  smpPromotionError: {},
  isMartPharmacy: false,
  isPartnerMenu: false,
};

const slice = createSlice({
  name: 'editMenuPage',
  initialState,
  reducers: {setEditMenuPage: mergeFields<ItemForm>(), resetEditMenuPage: () => initialState},
});

export const actionsEditMenuPage = slice.actions;
export default slice.reducer;
