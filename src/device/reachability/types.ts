/** What the device knows of its network; null while it doesn't know yet. */
export type Network = {type: string; isConnected: boolean | null; isInternetReachable: boolean | null};

/** Whether the device has a network. */
export type Reachability = {
  isConnected: () => Promise<boolean>;
  subscribe: (listener: (isConnected: boolean) => void) => () => void;
  read: () => Promise<Network>;
  /** Tells the network as it is now, and each change of it. */
  watch: (listener: (network: Network) => void) => () => void;
};
