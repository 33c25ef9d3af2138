/** The outside analytics service. */
export type Analytics = {
  logEvent: (name: string, params?: object) => void;
  /** Names the user that later events belong to; null for nobody. */
  setUserId: (userId: string | null) => void;
  setUserProperties: (properties: Record<string, string>) => void;
  /** Whether the service may gather data: the user's choice. */
  setCollection: (isOn: boolean) => Promise<void>;
  /** What the service calls this installation of the app. */
  instanceId: () => Promise<string>;
  /** Forgets what the service has noted about this device. */
  reset: () => void;
};
