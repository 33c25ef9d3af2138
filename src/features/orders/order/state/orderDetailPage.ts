import {createSlice} from '@reduxjs/toolkit';

import type {Business} from '@/store/business';
import {mergeFields} from '@/store/formFields';
import type {EditOrderOrigin} from '../operations/orderGates';

export type OrderDetailPage = {
  visiblePreparingOrderModal: boolean;
  visibleHalfHalfModal: boolean;
  visiblePopupConfirmGovernmentOrder: boolean;
  visibleCouponAndPromotionInfoEditOrderModal: boolean;
  /** From where staff have started the edit to which the notice above belongs. */
  editOrigin?: EditOrderOrigin;
  visiblePaidModal: boolean;
  visibleEditOrCancelAfterAcceptOrderBottomSheet: boolean;
  /** The ticked entries of a cloud kitchen's check list. */
  checkOrder: {title: string; index: number}[];
  /** The business of the open order. */
  restaurant?: Business;
  /** These two are true while their print button says "printed". */
  isPrintReceipt: boolean;
  isPrintOrder: boolean;
  visibleCannotEditOrderModal: boolean;
  visibleContactCustomerReasonModal: boolean;
};

const initialState: OrderDetailPage = {
  visiblePreparingOrderModal: false,
  visibleHalfHalfModal: false,
  visiblePopupConfirmGovernmentOrder: false,
  visibleCouponAndPromotionInfoEditOrderModal: false,
  visiblePaidModal: false,
  visibleEditOrCancelAfterAcceptOrderBottomSheet: false,
  checkOrder: [],
  isPrintReceipt: false,
  isPrintOrder: false,
  visibleCannotEditOrderModal: false,
  visibleContactCustomerReasonModal: false,
};

const slice = createSlice({
  name: 'orderDetailPage',
  initialState,
  reducers: {setOrderDetailPage: mergeFields<OrderDetailPage>(), resetOrderDetailPage: () => initialState},
});

export const eventOrderDetailPage = slice.actions;
export default slice.reducer;
