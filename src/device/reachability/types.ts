/** Whether the device has a network. */
export type Reachability = {
  isConnected: () => Promise<boolean>;
  subscribe: (listener: (isConnected: boolean) => void) => () => void;
};
