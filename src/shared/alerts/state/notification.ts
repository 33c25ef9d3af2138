import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

export type NotificationEntry = {
  text?: string;
  /** `isAutoAccept`: only for new orders. True if the order is accepted automatically. */
  data?: {restaurantId?: number; orderId?: number; isAutoAccept?: boolean};
  /** When the order was cancelled. */
  time?: number;
  onPress?: () => void | Promise<void>;
};

/**
 * The notices above the tab bar. Each has a list of events, oldest first, and a flag that tells if it may show. Notices
 * of the managed shop's new orders, and of shops that can be opened by hand, ignore their flag.
 */
type State = {
  /** New orders, and no other notifications. */
  localNotification: NotificationEntry[];
  showLocalNotification: boolean;
  /** Cancelled orders. */
  cancelNotification: NotificationEntry[];
  showCancelNotification: boolean;
  /** Shops that were closed by force, and can be opened by hand. */
  manualOpenNotification: NotificationEntry[];
  showManualOpenNotification: boolean;
  /** Signed contracts. The entries are empty: only their number counts. */
  signedContractNotification: NotificationEntry[];
  showSignedContractNotification: boolean;
};

const initialState: State = {
  localNotification: [],
  showLocalNotification: true,
  cancelNotification: [],
  showCancelNotification: true,
  manualOpenNotification: [],
  showManualOpenNotification: true,
  signedContractNotification: [],
  showSignedContractNotification: true,
};
const {set} = fieldSetters<State>();

type Queue = 'localNotification' | 'cancelNotification' | 'manualOpenNotification' | 'signedContractNotification';

const add =
  (queue: Queue) =>
  (state: State, {payload}: PayloadAction<NotificationEntry>) => {
    state[queue].push(payload);
  };
const removeFirst = (queue: Queue) => (state: State) => {
  state[queue].shift();
};
const empty = (queue: Queue) => (state: State) => {
  state[queue] = [];
};

const slice = createSlice({
  name: 'notification',
  initialState,
  reducers: {
    // New orders
    addLocalNotification: add('localNotification'),
    updateLocalNotification: set('localNotification'),
    /** Unused. */
    shiftLocalNotification: removeFirst('localNotification'),
    resetLocalNotification: empty('localNotification'),
    setShowNotification: set('showLocalNotification'),

    // Cancelled orders
    addCancelNotification: add('cancelNotification'),
    updateCancelNotification: set('cancelNotification'),
    /** Unused. */
    shiftCancelNotification: removeFirst('cancelNotification'),
    resetCancelNotification: empty('cancelNotification'),
    setShowCancelNotification: set('showCancelNotification'),

    // Shops that can be opened by hand
    addManualOpenNotification(
      {manualOpenNotification},
      {payload}: PayloadAction<NotificationEntry | NotificationEntry[]>,
    ) {
      manualOpenNotification.push(...[payload].flat());
    },
    removeManualOpenNotification(state, {payload}: PayloadAction<number | undefined>) {
      state.manualOpenNotification = state.manualOpenNotification.filter(({data}) => data?.restaurantId !== payload);
    },
    /** Unused. */
    shiftManualOpenNotification: removeFirst('manualOpenNotification'),
    /** Unused. */
    resetManualOpenNotification: empty('manualOpenNotification'),
    setShowManualOpenNotification: set('showManualOpenNotification'),

    // Signed contracts
    addSignedContractNotification({signedContractNotification}) {
      signedContractNotification.push({});
    },
    resetSignedContractNotification: empty('signedContractNotification'),
    setShowSignedContractNotification: set('showSignedContractNotification'),
  },
});

export const eventNotification = slice.actions;
export default slice.reducer;
