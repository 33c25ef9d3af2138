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

/** The notices above the tab bar: a list of events for each notice, oldest first, and whether the notice may show. */
type State = {
  /** New orders. */
  localNotification: NotificationEntry[];
  showLocalNotification: boolean;
  cancelNotification: NotificationEntry[];
  showCancelNotification: boolean;
  /** Shops that were closed by force, and can be opened by hand. */
  manualOpenNotification: NotificationEntry[];
  showManualOpenNotification: boolean;
  /** The entries are empty: only their number counts. */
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
const shift = (queue: Queue) => (state: State) => {
  state[queue].shift();
};
const empty = (queue: Queue) => (state: State) => {
  state[queue] = [];
};

const slice = createSlice({
  name: 'notification',
  initialState,
  reducers: {
    addLocalNotification: add('localNotification'),
    addCancelNotification: add('cancelNotification'),
    addManualOpenNotification(
      {manualOpenNotification},
      {payload}: PayloadAction<NotificationEntry | NotificationEntry[]>,
    ) {
      manualOpenNotification.push(...[payload].flat());
    },
    removeManualOpenNotification(state, {payload}: PayloadAction<number | undefined>) {
      state.manualOpenNotification = state.manualOpenNotification.filter(({data}) => data?.restaurantId !== payload);
    },
    addSignedContractNotification({signedContractNotification}) {
      signedContractNotification.push({});
    },
    /** For the notice of new orders. */
    setShowNotification: set('showLocalNotification'),
    setShowCancelNotification: set('showCancelNotification'),
    setShowManualOpenNotification: set('showManualOpenNotification'),
    setShowSignedContractNotification: set('showSignedContractNotification'),
    /** Unused. */
    shiftLocalNotification: shift('localNotification'),
    /** Unused. */
    shiftCancelNotification: shift('cancelNotification'),
    /** Unused. */
    shiftManualOpenNotification: shift('manualOpenNotification'),
    resetLocalNotification: empty('localNotification'),
    resetCancelNotification: empty('cancelNotification'),
    /** Unused. */
    resetManualOpenNotification: empty('manualOpenNotification'),
    resetSignedContractNotification: empty('signedContractNotification'),
    updateLocalNotification: set('localNotification'),
    updateCancelNotification: set('cancelNotification'),
  },
});

export const eventNotification = slice.actions;
export default slice.reducer;
