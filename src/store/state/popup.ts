import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {isE2E} from '@/base/build';
import {selectMightHaveNewOrder} from '../mightHaveNewOrder';
import {shopChanged} from '../shopChanged';
import type {RootState} from '../types';

// Popups that open by themselves wait in a queue, and show one after the other. New orders come first. A popup that the
// user has asked for doesn't wait: it is stored apart, in `popupFromAction`.

/** The names of all popups. `navigation/popups` shows them. */
export const PopupName = {
  cancelOrder: 'cancelOrder',
  tutorialGp: 'tutorialGp',
  gpContractVersion: 'gpContractVersion',
  announcement: 'announcement',
  changePassword: 'changePassword',
  newDesign: 'newDesign',
  newVersionUpdate: 'newVersionUpdate',
  holidayPopup: 'holidayPopup',
  expansionPopup: 'expansionPopup',
  insightPopup: 'insightPopup',
  insightSurveyDialog: 'insightSurveyDialog',
  cannotApplyLoan: 'cannotApplyLoanPopup',
  loanStartRepaymentPopup: 'loanStartRepaymentPopup',
  loanStopDeductionPopup: 'loanStopDeductionPopup',
  cSatSurvey: 'cSatSurvey',
  condimentBottomSheet: 'condimentBottomSheet',
  manageMenuOnPosManagerModal: 'manageMenuOnPosManagerModal',
  expatTranslationBottomsheet: 'expatTranslationBottomsheet',
} as const;

export type PopupName = (typeof PopupName)[keyof typeof PopupName];

type PopupState = {
  /** The queue. Its first popup is on screen, unless the queue is paused or a new order waits. */
  list: PopupName[];
  /**
   * For the popup "cancelOrder". `count`: the unread orders that were cancelled after the time `since`. `businessIds`:
   * all shops that were counted, also those without cancelled orders.
   */
  cancelledOrders: {count: number; businessIds: number[]; since: number};
  /** True while another page covers the home. Its popups then wait in `waitingForHome`. */
  isHomeCovered: boolean;
  waitingForHome: PopupName[];
  /** Who pauses the queue at the moment. */
  holders: string[];
  /** True while the queue is paused. */
  disable: boolean;
  /** A popup that the user has asked for by a press. It comes before the queue. */
  popupFromAction?: PopupName;
  /** Key of the route on which the user has asked for `popupFromAction`. */
  pageOfAction?: string;
};

const initialState: PopupState = {
  list: [],
  cancelledOrders: {count: 0, businessIds: [], since: 0},
  isHomeCovered: false,
  waitingForHome: [],
  holders: [],
  disable: false,
};

/**
 * Popups that only show on the home. They are about one shop, so they leave the queue if staff open another shop. The
 * home queues them again at its next visit.
 */
const homePopups: PopupName[] = [
  PopupName.announcement,
  PopupName.condimentBottomSheet,
  PopupName.cSatSurvey,
  PopupName.expansionPopup,
  PopupName.expatTranslationBottomsheet,
  PopupName.gpContractVersion,
  PopupName.holidayPopup,
  PopupName.loanStartRepaymentPopup,
  PopupName.loanStopDeductionPopup,
  PopupName.tutorialGp,
];
const isHomePopup = (name: PopupName) => homePopups.includes(name);
const isForAnyPage = (name: PopupName) => !isHomePopup(name);

const slice = createSlice({
  name: 'popup',
  initialState,
  reducers: {
    showPopup(state, {payload}: PayloadAction<PopupName | null | undefined>) {
      if (!payload) return;
      if (state.isHomeCovered && isHomePopup(payload)) state.waitingForHome.push(payload);
      else state.list.push(payload);
    },
    closePopup(state) {
      state.list.shift();
    },
    /** Queues the popup about cancelled orders. */
    tellCancelledOrders(state, {payload}: PayloadAction<PopupState['cancelledOrders']>) {
      state.cancelledOrders = payload;
      state.list.push(PopupName.cancelOrder);
    },
    removeCancelledOrders(state) {
      state.list = state.list.filter(name => name !== PopupName.cancelOrder);
    },
    putOffHomePopups(state) {
      state.isHomeCovered = true;
      state.waitingForHome.push(...state.list.filter(isHomePopup));
      state.list = state.list.filter(isForAnyPage);
    },
    bringBackHomePopups(state) {
      state.list = [...new Set([...state.list, ...state.waitingForHome])];
      state.isHomeCovered = false;
      state.waitingForHome = [];
    },
    setDisable(state, {payload: {isDisabled, holder}}: PayloadAction<{isDisabled: boolean; holder: string}>) {
      const isHolding = state.holders.includes(holder);
      if (isHolding === isDisabled) return;
      state.holders = isDisabled ? [...state.holders, holder] : state.holders.filter(name => name !== holder);
      state.disable = state.holders.length > 0;
    },
    resetPopup(state) {
      state.list = [];
      state.isHomeCovered = false;
      state.waitingForHome = [];
    },
    showPopupFromAction: {
      prepare: (name: PopupName, page?: string) => ({payload: name, meta: {page}}),
      reducer(state, {payload, meta}: PayloadAction<PopupName, string, {page?: string}>) {
        state.popupFromAction = payload;
        state.pageOfAction = meta.page;
      },
    },
    resetPopupFromAction(state) {
      state.popupFromAction = undefined;
    },
  },
  extraReducers: builder =>
    builder.addCase(shopChanged, state => {
      state.list = state.list.filter(isForAnyPage);
      state.waitingForHome = [];
    }),
});

/**
 * Returns the popup that the user has opened by a press, if its page is still in front. `frontPage`: key of the route
 * in front.
 */
export const selectAskedPopup = ({popup}: RootState, frontPage: string | undefined) =>
  popup.pageOfAction === frontPage ? popup.popupFromAction : undefined;

/** New orders come first: returns nothing while one waits for staff. */
export const selectQueuedPopup = (state: RootState): PopupName | undefined =>
  state.popup.disable || selectMightHaveNewOrder(state) ? undefined : state.popup.list[0];

/** True if a queued popup would cover an alert of the app. Builds for end-to-end tests show the alert anyway. */
export const isPopupInFront = (state: RootState) => selectQueuedPopup(state) !== undefined && !isE2E();

export const eventPopup = slice.actions;
export default slice.reducer;
