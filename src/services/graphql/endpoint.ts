import {defaultUrl} from '@/base/build';

/** The gateway that gets the GraphQL requests. A switch replaces this object, so that `client.ts` notices it. */
let gateway = {domain: defaultUrl};

export const currentGateway = () => gateway;

/** Switches to another gateway. `domain`: its address, ending in "/". Requests in flight still go to the old one. */
export function updateGraphqlEndpoint({domain}: {domain: string}) {
  gateway = {domain};
}
