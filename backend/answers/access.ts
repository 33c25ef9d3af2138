import type {Business} from '../world/businesses';
import {findBusiness, findOrder, type Order} from '../world/orders';
import {type Namespace, type Person, systemRoleList} from '../world/people';
import type {World} from '../world/world';
import {type Context, Refusal} from './types';

/** Returns the world's record of the signed-in person. */
export function personOf({world, user}: Context): Person {
  const person = world.users.find(({id}) => id === user.id);
  if (!person) {
    throw new Refusal(401, 'Nobody is signed in');
  }
  return person;
}

/** The user's record as an employee. */
const employment = (namespace: Namespace, userId: number) =>
  namespace.employees.find(employee => employee.userId === userId);

export const namespacesOf = ({world, user}: Context) =>
  world.namespaces.filter(namespace => employment(namespace, user.id));

export function rolesOf(namespace: Namespace) {
  return [...systemRoleList, ...namespace.roles];
}

export function roleIn(namespace: Namespace, userId: number) {
  const roleId = employment(namespace, userId)?.roleId;
  return rolesOf(namespace).find(role => role.id === roleId);
}

function mayWorkAt(world: World, userId: number, business: Business) {
  const namespace = world.namespaces.find(({id}) => id === business.namespaceId);
  const employee = namespace && employment(namespace, userId);
  return !!employee && (employee.businessIds?.includes(business.id) ?? true);
}

export const businessesOf = ({world, user}: Context) =>
  world.businesses.filter(business => mayWorkAt(world, user.id, business));

function hasRight({world, user}: Context, {namespaceId}: Business, right: string) {
  const namespace = world.namespaces.find(candidate => candidate.id === namespaceId);
  return !!namespace && roleIn(namespace, user.id)?.permissions.includes(right);
}

/** Returns the business with this numeric or public id. Throws a 403 if the user has no access, or lacks `right`. */
export function businessFor(context: Context, id: number | string, right?: string): Business {
  const business =
    context.world.businesses.find(({businessInformation}) => businessInformation.publicId === id) ??
    findBusiness(context.world, Number(id));
  if (!mayWorkAt(context.world, context.user.id, business)) {
    throw new Refusal(403, `No access to business ${id}`);
  }
  if (right && !hasRight(context, business, right)) {
    throw new Refusal(403, `${right} is needed`);
  }
  return business;
}

/** Returns the order with this id. Throws a 403 if the signed-in person doesn't work at its business. */
export function orderFor(context: Context, id: number): Order {
  const order = findOrder(context.world, id);
  businessFor(context, order.businessId);
  return order;
}
