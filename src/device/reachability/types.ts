/** The state of the device's network. A member is null while the device doesn't know it. */
export type Network = {type: string; isConnected: boolean | null; isInternetReachable: boolean | null};

export type Reachability = {
  read: () => Promise<Network>;
  /** Calls the listener with the current state, and with each new one. */
  watch: (listener: (network: Network) => void) => () => void;
};
