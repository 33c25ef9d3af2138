/** The outside analytics service. */
export type Analytics = {
  logEvent: (name: string, params?: object) => void;
  /** Names the user that later events belong to; null for nobody. */
  setUserId: (userId: string | null) => void;
  setUserProperties: (properties: Record<string, string>) => void;
  /** Forgets what the service has noted about this device. */
  reset: () => void;
};
