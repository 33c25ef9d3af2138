/*
 * Turns stored employees, invitations and roles into the objects that the API returns, and finds
 * the namespace that a request names. Employees and invitations share one builder for role,
 * contact data and shops, and each adds its own identity fields. The records are built from the
 * current world at each call and store nothing.
 */
import type {Employee, Invitation, Namespace, Role} from '../../world/people';
import {namespacesOf, rolesOf} from '../access';
import {type PageInput, pageOf} from '../page';
import {type Context, Refusal} from '../types';

export interface Paged {
  page?: PageInput;
}

/**
 * Searches only the namespaces that namespacesOf gives for this context. An id that doesn't exist
 * therefore gets the same 403 as one without access. The result is the stored object, so callers
 * can change it in place.
 */
export function namespaceFor(context: Context, id: string): Namespace {
  const namespace = namespacesOf(context).find(candidate => candidate.id === id);
  if (!namespace) {
    throw new Refusal(403, `No access to namespace ${id}`);
  }
  return namespace;
}

/** Fields that employees and open invitations have in common. */
function staffRecord(context: Context, namespace: Namespace, employee: Employee | Invitation) {
  // Can be undefined, for example for somebody added without a role. The role fields below are
  // then undefined too.
  const role = rolesOf(namespace).find(({id}) => id === employee.roleId);
  const businesses = context.world.businesses
    .filter(({id, namespaceId}) => namespaceId === namespace.id && (employee.businessIds?.includes(id) ?? true))
    .map(({id, businessInformation}) => ({
      businessId: id,
      businessChecker: businessInformation.checker,
      businessName: businessInformation.name.primary,
      businessBranch: businessInformation.branch.primary,
    }));
  return {
    name: employee.name,
    role: role && {id: role.id, name: role.name},
    roleName: role?.name,
    email: employee.email,
    phone: employee.phone,
    // The shops are already collected above. This only cuts the page that the query asks for.
    businesses: ({page}: Paged) => pageOf(businesses, page, 500),
  };
}

export function employeeRecord(context: Context, namespace: Namespace, employee: Employee) {
  // Employees who only have a PIN have no account, so both login fields become null. The contact
  // data in staffRecord are separate from them.
  const account = context.world.users.find(({id}) => id === employee.userId);
  return {
    userId: employee.userId,
    userEmail: account?.email || null,
    userPhone: account?.phoneNumber || null,
    pinDisabled: false,
    ...staffRecord(context, namespace, employee),
  };
}

export const invitationRecord = (context: Context, namespace: Namespace, invitation: Invitation) => ({
  id: invitation.id,
  userEmail: invitation.userEmail,
  userPhone: invitation.userPhone,
  ...staffRecord(context, namespace, invitation),
});

/** Standard roles belong to a namespace without a name. */
export const roleRecord = (namespace: Namespace, {namespaceId, ...role}: Role) => ({
  ...role,
  namespace: {id: namespaceId, name: namespaceId === namespace.id ? namespace.name : ''},
  numberOfEmployeeAssigned: namespace.employees.filter(({roleId}) => roleId === role.id).length,
});
