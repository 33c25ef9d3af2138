import type {Analytics} from './types';

export const logged: {name: string; params?: object}[] = [];

/** The user and the properties that the service was told, and whether it may collect data. */
export const serviceData: {userId: string | null; properties: Record<string, string>; collects?: boolean} = {
  userId: null,
  properties: {},
};

export const analytics: Analytics = {
  logEvent: (name, params) => void logged.push({name, params}),
  setUserId: userId => void (serviceData.userId = userId),
  setUserProperties: properties => void Object.assign(serviceData.properties, properties),
  setEnabled: async isOn => void (serviceData.collects = isOn),
  instanceId: async () => 'test-instance',
  reset: () => void (serviceData.properties = {}),
};
