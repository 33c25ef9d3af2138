import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

export type NotificationEntry = {
  text?: string;
  /** `isAutoAccept`: on new orders only, whether they are accepted without staff. */
  data?: {restaurantId?: number; orderId?: number; isAutoAccept?: boolean};
  /** Of a cancelled order: when that was. */
  time?: number;
  /** What a press on the entry's toast does. */
  onPress?: () => void | Promise<void>;
};

/** What the toasts above the tab bar tell, oldest first. Each queue has a flag: its toast may show. */
type State = {
  /** New orders. */
  localNotification: NotificationEntry[];
  showLocalNotification: boolean;
  cancelNotification: NotificationEntry[];
  showCancelNotification: boolean;
  /** Businesses that were closed by force and can be opened by hand. */
  manualOpenNotification: NotificationEntry[];
  showManualOpenNotification: boolean;
  /** Only the number of its entries counts. */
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
    /** Its staff have said whether it opens. */
    removeManualOpenNotification(state, {payload}: PayloadAction<number | undefined>) {
      state.manualOpenNotification = state.manualOpenNotification.filter(({data}) => data?.restaurantId !== payload);
    },
    addSignedContractNotification({signedContractNotification}) {
      signedContractNotification.push({});
    },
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
