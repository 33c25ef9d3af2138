import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {isE2E} from '@/base/build';

import {anotherShop} from '../anotherShop';
import {selectMightHaveNewOrder} from '../mightHaveNewOrder';
import type {RootState} from '../types';

/** The popups that the popup host knows, each with the text that is queued for it. */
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
  /** First in, first out; the head is the popup on screen. */
  list: PopupName[];
  /** What the popup "cancelOrder" tells: how many orders of which shops, and since when they count. */
  cancelled: {count: number; businessIds: number[]; since: number};
  /** Those of the home, as long as another page is in front of it. */
  putOff?: PopupName[];
  /** Who keeps queued popups back. Each lets go only for itself. */
  holders: string[];
  /** Whether there are any `holders`: queued popups wait then. */
  disable: boolean;
  /** Opened by something the user did: shown at once, whatever the queue holds. */
  popupFromAction?: PopupName;
  /** The page on which that was, by its key. */
  pageOfAction?: string;
};

const initialState: PopupState = {
  list: [],
  cancelled: {count: 0, businessIds: [], since: 0},
  holders: [],
  disable: false,
};

/**
 * What the home of a shop raises, and again when it opens the next time. It is for that shop only, and must not cover a
 * page that a link or a notification has opened over the home.
 */
const ofHome: PopupName[] = [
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

const slice = createSlice({
  name: 'popup',
  initialState,
  reducers: {
    showPopup(state, {payload}: PayloadAction<PopupName | null | undefined>) {
      if (payload) (state.putOff && ofHome.includes(payload) ? state.putOff : state.list).push(payload);
    },
    closePopup(state) {
      state.list.shift();
    },
    tellCancelled(state, {payload}: PayloadAction<PopupState['cancelled']>) {
      state.cancelled = payload;
      state.list.push(PopupName.cancelOrder);
    },
    takeBackCancelled(state) {
      state.list = state.list.filter(name => name !== PopupName.cancelOrder);
    },
    putOffHomePopups(state) {
      state.putOff = [...(state.putOff ?? []), ...state.list.filter(name => ofHome.includes(name))];
      state.list = state.list.filter(name => !ofHome.includes(name));
    },
    bringBackHomePopups(state) {
      state.list = [...new Set([...state.list, ...(state.putOff ?? [])])];
      state.putOff = undefined;
    },
    setDisable(state, {payload: {isDisabled, holder}}: PayloadAction<{isDisabled: boolean; holder: string}>) {
      if (state.holders.includes(holder) === isDisabled) return;
      state.holders = isDisabled ? [...state.holders, holder] : state.holders.filter(name => name !== holder);
      state.disable = state.holders.length > 0;
    },
    resetPopup(state) {
      state.list = [];
      state.putOff = undefined;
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
    builder.addCase(anotherShop, state => {
      state.list = state.list.filter(name => !ofHome.includes(name));
      if (state.putOff) state.putOff = [];
    }),
});

/** What the user has asked for lies on the page where that was, and waits while another one is in front. */
export const selectAskedPopup = ({popup}: RootState, frontPage: string | undefined) =>
  popup.pageOfAction === frontPage ? popup.popupFromAction : undefined;

/** The queued popup that may lie over the screens now: first come the orders. */
export const selectQueuedPopup = (state: RootState): PopupName | undefined =>
  state.popup.disable || selectMightHaveNewOrder(state) ? undefined : state.popup.list[0];

/** Dialogs of the app would hide under it. Builds for end-to-end tests don't care. */
export const isPopupInFront = (state: RootState) => selectQueuedPopup(state) !== undefined && !isE2E();

export const eventPopup = slice.actions;
export default slice.reducer;
