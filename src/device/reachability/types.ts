/** The state of the device's network. A member is null while the device doesn't know it. */
export type Network = {type: string; isConnected: boolean | null; isInternetReachable: boolean | null};

/** Tells whether the device has a network. */
export type Reachability = {
  isConnected: () => Promise<boolean>;
  subscribe: (listener: (isConnected: boolean) => void) => () => void;
  read: () => Promise<Network>;
  /** Calls the listener with the current state, and with each new one. Returns the function to unsubscribe. */
  watch: (listener: (network: Network) => void) => () => void;
};
