import {defaultUrl} from '@/base/build';

let gateway = {domain: defaultUrl};

export const currentGateway = () => gateway;

/** Switches to another gateway, an address that ends in "/". Calls under way finish where they started. */
export function updateGraphqlEndpoint({domain}: {domain: string}) {
  gateway = {domain};
}
