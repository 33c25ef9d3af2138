import type {RequestDescriptor, RootConstants, Signer} from './types';

/** The arguments of all calls. To change the signer's results, tests replace its functions. */
export const started: string[] = [];
export const signed: RequestDescriptor[] = [];

const constants: RootConstants = {ROOT_STATE_NO: 0, ROOT_STATE_YES: 1, ROOT_STATE_UNSUPPORTED: 2};

export const signer: Signer = {
  isPresent: () => true,
  start: async app => void started.push(app),
  sign: async request => {
    signed.push(request);
    return {headers: {'x-signature': `signature ${signed.length}`}};
  },
  root: {check: async () => constants.ROOT_STATE_NO, constants: async () => constants},
};
