import {defaultUrl} from '@/base/build';

/** The gateway that gets the GraphQL requests. Each switch makes a new object, so that `client.ts` makes new links. */
let gateway = {domain: defaultUrl};

export const currentGateway = () => gateway;

/** Switches to another gateway. `domain`: its address, ending in "/". Requests in flight still go to the old one. */
export function updateGraphqlEndpoint({domain}: {domain: string}) {
  gateway = {domain};
}
