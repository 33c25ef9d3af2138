import {NativeModules, Platform} from 'react-native';

import type {RequestDescriptor, RootConstants, Signer} from './types';

type Headers = Record<string, string>;

type AndroidModule = {
  init: (app: string) => Promise<unknown>;
  sign: (request: RequestDescriptor) => Promise<{headers: Headers}>;
  checkRoot: () => Promise<unknown>;
  getConstants: () => RootConstants | undefined;
};

type AppleModule = {
  initialize: (app: string) => Promise<unknown>;
  sign: (request: RequestDescriptor) => Promise<Headers>;
};

/** Returns the signer's native module, which isn't part of this repository. Fails in builds without it. */
function getModule<Module>(): Module {
  const module: Module | undefined = NativeModules.ArtiselModule;
  if (!module) throw new Error('This build has no request signer');
  return module;
}

const isPresent = () => Boolean(NativeModules.ArtiselModule);

const android: Signer = {
  isPresent,
  start: async app => getModule<AndroidModule>().init(app),
  sign: async request => getModule<AndroidModule>().sign(request),
  root: {
    check: async () => getModule<AndroidModule>().checkRoot(),
    constants: async () => getModule<AndroidModule>().getConstants(),
  },
};

const apple: Signer = {
  isPresent,
  start: async app => getModule<AppleModule>().initialize(app),
  sign: async request => ({headers: await getModule<AppleModule>().sign(request)}),
};

export const signer = Platform.OS === 'android' ? android : apple;
