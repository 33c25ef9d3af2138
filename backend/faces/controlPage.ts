/*
 * Serves the control page's files and collects the state that the page displays. `actions` is
 * built once, when the module loads, from the table of outside actions; the order rows and the
 * action list both draw on it. `whatThePageShows` puts together a new object at each call from the
 * backend, the faults and the known names, and sorts or reverses only copies.
 */
import {readFileSync} from 'node:fs';
import {join} from 'node:path';
import {roleIn} from '../answers/access';
import {Refusal} from '../answers/types';
import {Reply} from '../server/call';
import type {Faults} from '../server/faults';
import type {Backend} from '../start';
import {englishName} from '../world/businesses';
import {type Order, shortCode} from '../world/orders';
import {outside} from '../world/outside';
import {situations, type World} from '../world/world';
import {knownNames} from './knownNames';

/** The page's files. The backend serves no others from their folder. */
const contentTypes: Record<string, string> = {
  'index.html': 'text/html',
  'page.css': 'text/css',
  'page.js': 'text/javascript',
  'site.css': 'text/css',
  'site.js': 'text/javascript',
};

export function pageFile(name: string) {
  // Only the keys of `contentTypes` get through, so a name with "../" in it never becomes part of
  // a path.
  if (!Object.hasOwn(contentTypes, name)) {
    throw new Refusal(404, `The page has no file "${name}"`);
  }
  // Read again at each request, so an edited file shows without a restart. "no-cache" makes the
  // browser ask again before it uses its copy.
  const file = readFileSync(join(__dirname, '../page', name));
  return new Reply(200, file, {'Content-Type': `${contentTypes[name]}; charset=utf-8`, 'Cache-Control': 'no-cache'});
}

const actions = Object.entries(outside).map(([name, action]) => ({name, ...action}));

/**
 * An action without `fits` isn't about orders; the optional call then gives `undefined`, and the
 * filter leaves it out.
 */
const orderRow = (order: Order) => ({
  id: order.id,
  number: shortCode(order),
  businessId: order.businessId,
  customerType: order.customerType,
  status: order.status,
  placedTime: order.placedTime,
  actions: actions.filter(({fits}) => fits?.(order)).map(({name}) => name),
});

/**
 * One line per namespace in which the person has a role, with the first business found there. The
 * empty array makes `flatMap` skip a namespace without a role or a business.
 */
function personRow(world: World, {id, email, phoneNumber, password}: World['users'][number]) {
  const jobs = world.namespaces.flatMap(namespace => {
    const role = roleIn(namespace, id)?.name;
    const shop = world.businesses.find(business => business.namespaceId === namespace.id);
    return role && shop ? `${role}, ${shop.businessInformation.name.english}` : [];
  });
  return {id, email, phoneNumber, password, jobs};
}

/**
 * Orders that no action fits are left out, and the last of the world's list comes first. A request
 * with an operation is listed by that operation only, others by their path.
 */
export function whatThePageShows({world, codes, flags, remoteConfig, requests, events}: Backend, faults: Faults) {
  return {
    situation: world.situation,
    situations,
    businesses: world.businesses.map(business => ({id: business.id, name: englishName(business)})),
    people: world.users.map(person => personRow(world, person)),
    codes: Object.fromEntries(codes),
    actions: actions.map(({name, who, title, inputs = [], fits}) => ({name, who, title, inputs, isForOrders: !!fits})),
    orders: world.orders
      .map(orderRow)
      .filter(order => order.actions.length > 0)
      .toReversed(),
    flags: flags.all(),
    remoteConfig: remoteConfig.all(),
    faults: faults.all(),
    events: events.planned(),
    isSlow: world.isSlow,
    /** Operations and paths that the app has requested so far. The page can make the next request to them fail. */
    operations: [...new Set(requests.map(({operation}) => operation).filter(Boolean))].sort(),
    paths: [...new Set(requests.filter(({operation}) => !operation).map(({path}) => path))].sort(),
    ...knownNames(),
  };
}
