/*
 * Changes who works in a namespace, who is invited and which roles it has, directly on the objects
 * in the context's world. Resolvers that write first get the namespace through helpers that throw
 * a Refusal, so a request without access stops before any data changes. Updates and removals of
 * employees then pass through staffBecomes, which swaps in the complete new list once each shop
 * still has an owner. Invitations and new employees are pushed onto the lists instead, since an
 * addition can't take an owner away. PINs are compared across employees and open invitations
 * together.
 */
import {randomInt} from 'node:crypto';

import type {Employee, Namespace} from '../../world/people';
import {roleIn, rolesOf} from '../access';
import {type Context, Refusal} from '../types';
import {employeeRecord, namespaceFor, roleRecord} from './records';

// The mutations of employees, invitations and roles. They belong to a namespace: the shops of one owner.

interface In<T> {
  in: T;
}

interface EmployeeInput {
  namespaceId: string;
  userId: number;
  name?: string | null;
  roleId?: string | null;
  email?: string | null;
  phone?: string | null;
  pin?: string | null;
}

/**
 * The shops to add or to take away, not the list that the employee has afterwards.
 */
interface Shops {
  namespaceId: string;
  userId: number;
  businessIds: number[];
}

/**
 * Has no user id, because employeeInvite takes it from the account that it finds, or draws a new
 * one.
 */
interface InvitationInput extends Omit<EmployeeInput, 'userId' | 'name'> {
  name: string;
  businessIds: number[];
  /** The way to the new employee's login: `userPhone` or `userEmail`. `phone` and `email` are contact data. */
  invitationType?: 'PHONE' | 'EMAIL' | null;
  userPhone?: string | null;
  userEmail?: string | null;
}

interface RoleInput {
  id?: string | null;
  namespaceId: string;
  name: string;
  permissions: string[];
}

/** Returns the namespace. Throws a 403 if the signed-in person lacks `right` there. */
function namespaceWithRight(
  context: Context,
  namespaceId: string,
  right: 'EMPLOYEE_EMPLOYEE' | 'EMPLOYEE_PERMISSION_MANAGEMENT',
) {
  const namespace = namespaceFor(context, namespaceId);
  // Somebody without a role here has no permissions, so the optional chain leads to the refusal as
  // well.
  if (!roleIn(namespace, context.user.id)?.permissions.includes(right)) {
    throw new Refusal(403, `${right} is needed`);
  }
  return namespace;
}

/**
 * Turns an unknown user id into a 404, so callers can use the result without a check.
 */
function employeeIn(namespace: Namespace, userId: number): Employee {
  const employee = namespace.employees.find(candidate => candidate.userId === userId);
  if (!employee) {
    throw new Refusal(404, `Nobody ${userId} works here`);
  }
  return employee;
}

/**
 * Ids of all shops in the namespace, whoever works there. This is what businessIds of null stands
 * for when a list is needed.
 */
const shopsOf = ({world}: Context, namespace: Namespace) =>
  world.businesses.filter(({namespaceId}) => namespaceId === namespace.id).map(({id}) => id);

/** Replaces all employees of the namespace. Throws if a shop would have no owner. */
export function staffBecomes(context: Context, namespace: Namespace, employees: Employee[]) {
  const owner = rolesOf(namespace).find(({name}) => name === 'Owner')?.id;
  // An owner whose businessIds is null covers all shops. Example: the shops are 1 and 2, and the
  // only owner has [1]. Shop 2 is left over, and the text names "[2]".
  const shopsWithoutOwner = shopsOf(context, namespace).filter(
    shop => !employees.some(({roleId, businessIds}) => roleId === owner && (businessIds?.includes(shop) ?? true)),
  );
  if (shopsWithoutOwner.length > 0) {
    throw new Refusal(400, `restaurant ids [${shopsWithoutOwner.join(', ')}] will not have an owner`);
  }
  // Assigned only after the check, so a refused change leaves the old list as it was.
  namespace.employees = employees;
}

/** Throws if a shop would have no owner. */
function change(context: Context, namespace: Namespace, userId: number, fields: Partial<Employee>): Employee {
  // Works on a copy: if staffBecomes throws, the stored employee still has the old fields. The
  // fields overwrite what is held, so a key that must stay unchanged has to be absent from them.
  const changed = {...employeeIn(namespace, userId), ...fields};
  const employees = namespace.employees.map(employee => (employee.userId === userId ? changed : employee));
  staffBecomes(context, namespace, employees);
  return changed;
}

/** True if the PIN has four digits, and nobody in the namespace has it. */
const isFree = ({employees, invitations}: Namespace, pin: string) =>
  /^\d{4}$/.test(pin) && ![...employees, ...invitations].some(holder => holder.pin === pin);

/**
 * Draws from 0 to 9999 and pads with zeros, so 42 becomes "0042" and passes the four-digit test in
 * isFree. A PIN that is already held leads to another draw. The result isn't reserved.
 */
export function freePin(namespace: Namespace): string {
  const pin = String(randomInt(10_000)).padStart(4, '0');
  return isFree(namespace, pin) ? pin : freePin(namespace);
}

/** Returns the namespace that has added this role. Throws for standard roles, and without the permission. */
function namespaceOfRole(context: Context, id: string | null | undefined) {
  // The search covers the roles of all namespaces, since the caller sends only a role id. Access
  // is checked afterwards, in the namespace that was found.
  const namespace = context.world.namespaces.find(({roles}) => roles.some(role => role.id === id));
  if (!namespace) {
    throw new Refusal(404, `No role that can be changed has the id ${id ?? undefined}`);
  }
  return namespaceWithRight(context, namespace.id, 'EMPLOYEE_PERMISSION_MANAGEMENT');
}

export const staffChanges = {
  /**
   * - Without an `invitationType`: adds an employee who only has a PIN.
   * - For a person with an account: adds an employee.
   * - For all others: adds an invitation.
   */
  employeeInvite: (_: unknown, {in: sent}: In<InvitationInput>, context: Context) => {
    const namespace = namespaceWithRight(context, sent.namespaceId, 'EMPLOYEE_EMPLOYEE');
    const {name, email, phone, pin, businessIds, invitationType} = sent;
    // Shared by employees and invitations. Empty contact fields become null, while a missing PIN
    // or role becomes an empty string.
    const job = {
      name,
      email: email || null,
      phone: phone || null,
      pin: pin ?? '',
      roleId: sent.roleId ?? '',
      businessIds,
    };
    if (!invitationType) {
      // This employee can't sign in with an account, but the lists find people by userId, so a new
      // id is drawn from the world.
      namespace.employees.push({...job, userId: context.world.nextId()});
      return {existingUser: false, invitationType: null};
    }
    const userEmail = sent.userEmail || null;
    const userPhone = sent.userPhone || null;
    // The e-mail address decides if there is one. The phone number is compared only without it,
    // and exactly as stored.
    const account = context.world.users.find(user =>
      userEmail ? user.email === userEmail : user.phoneNumber === userPhone,
    );
    // Without an account the id is undefined, which equals no employee's userId, so only the
    // invitations can then refuse the request.
    const worksHere = namespace.employees.some(({userId}) => userId === account?.id);
    const isInvited = namespace.invitations.some(
      invitation => invitation.userEmail === userEmail && invitation.userPhone === userPhone,
    );
    if (worksHere || isInvited) {
      throw new Refusal(400, 'This user is already invited');
    }
    if (account) {
      namespace.employees.push({...job, userId: account.id});
    } else {
      // The id becomes a string because employeeReInvite compares it with pendingEmployeeId, which
      // is a string.
      namespace.invitations.push({...job, id: String(context.world.nextId()), userEmail, userPhone});
    }
    return {existingUser: !!account, invitationType};
  },

  employeeReInvite: (
    _: unknown,
    {in: sent}: In<{namespaceId: string; pendingEmployeeId: string}>,
    context: Context,
  ) => {
    // Confirms that the invitation is still open and leaves it unchanged.
    const {invitations} = namespaceWithRight(context, sent.namespaceId, 'EMPLOYEE_EMPLOYEE');
    if (!invitations.some(({id}) => id === sent.pendingEmployeeId)) {
      throw new Refusal(404, `No invitation ${sent.pendingEmployeeId}`);
    }
    return {void: null};
  },

  employeeUpdate: (_: unknown, {in: {employee}}: In<{employee: EmployeeInput}>, context: Context) => {
    const {namespaceId, userId, pin, ...fields} = employee;
    const namespace = namespaceFor(context, namespaceId);
    // The employee before the change. Only a change of the PIN needs no permission.
    const held = employeeIn(namespace, userId);
    // Null means "not sent" here, so it never clears a field. An empty string stays and does
    // overwrite. With a PIN and a name of null, this is empty and neither permission below is
    // asked for.
    const sent = Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null));
    // Forms may send the role back unchanged. Only a different role counts as a change of
    // permissions.
    if (fields.roleId && fields.roleId !== held.roleId) {
      namespaceWithRight(context, namespaceId, 'EMPLOYEE_PERMISSION_MANAGEMENT');
    } else if (Object.keys(sent).length > 0) {
      namespaceWithRight(context, namespaceId, 'EMPLOYEE_EMPLOYEE');
    }
    // The employee's own PIN is let through first, because isFree would find it in the list and
    // call it taken.
    if (pin && pin !== held.pin && !isFree(namespace, pin)) {
      throw new Refusal(400, 'This PIN is taken');
    }
    // An empty or missing PIN spreads to nothing, so the held one stays.
    const changed = change(context, namespace, userId, {...sent, ...(pin && {pin})});
    return {employee: employeeRecord(context, namespace, changed)};
  },

  employeeAddBusinesses: (_: unknown, {in: {namespaceId, userId, businessIds}}: In<Shops>, context: Context) => {
    const namespace = namespaceWithRight(context, namespaceId, 'EMPLOYEE_PERMISSION_MANAGEMENT');
    // Null: the employee works in all shops already.
    const held = employeeIn(namespace, userId).businessIds;
    // Null stays null, since a list would narrow the employee to these shops. Otherwise the set
    // drops repeats: [1, 2] and [2, 3] give [1, 2, 3].
    change(context, namespace, userId, {businessIds: held && [...new Set([...held, ...businessIds])]});
    return {void: null};
  },

  employeeRemoveBusinesses: (_: unknown, {in: {namespaceId, userId, businessIds}}: In<Shops>, context: Context) => {
    const namespace = namespaceWithRight(context, namespaceId, 'EMPLOYEE_PERMISSION_MANAGEMENT');
    // Null must be written out as a list before something can be taken away: with shops 1, 2 and
    // 3, removing 2 leaves [1, 3]. From then on the employee has a fixed list, which no longer
    // grows with new shops.
    const held = employeeIn(namespace, userId).businessIds ?? shopsOf(context, namespace);
    change(context, namespace, userId, {businessIds: held.filter(id => !businessIds.includes(id))});
    return {void: null};
  },

  employeeDelete: (
    _: unknown,
    {in: {namespaceId, userId}}: In<{namespaceId: string; userId: number}>,
    context: Context,
  ) => {
    const namespace = namespaceWithRight(context, namespaceId, 'EMPLOYEE_EMPLOYEE');
    // Called only for its 404. The filter below would accept an unknown id without a word.
    employeeIn(namespace, userId);
    // Refuses to delete the last owner of a shop.
    staffBecomes(
      context,
      namespace,
      namespace.employees.filter(employee => employee.userId !== userId),
    );
    return {void: null};
  },

  // A PIN of the wrong form is reported as invalid too, not only one that somebody holds.
  employeeCheckPin: (
    _: unknown,
    {in: {namespaceId, pin}}: In<{namespaceId: string; pin: string}>,
    context: Context,
  ) => ({
    valid: isFree(namespaceFor(context, namespaceId), pin),
  }),

  roleCreate: (_: unknown, {in: {role}}: In<{role: RoleInput}>, context: Context) => {
    const namespace = namespaceWithRight(context, role.namespaceId, 'EMPLOYEE_PERMISSION_MANAGEMENT');
    // The new id comes after the spread, so it replaces an id that the caller may have sent.
    const created = {...role, id: String(context.world.nextId())};
    namespace.roles.push(created);
    return {role: roleRecord(namespace, created)};
  },

  roleUpdate: (_: unknown, {in: {role}}: In<{role: RoleInput}>, context: Context) => {
    const namespace = namespaceOfRole(context, role.id);
    const id = String(role.id);
    // The namespace is the one that holds the role, not the one in the input, so an update can't
    // move a role. The id stays the same because employees and invitations refer to it.
    const changed = {id, namespaceId: namespace.id, name: role.name, permissions: role.permissions};
    namespace.roles = namespace.roles.map(held => (held.id === id ? changed : held));
    return {role: roleRecord(namespace, changed)};
  },

  roleDelete: (_: unknown, {in: {id}}: In<{id: string}>, context: Context) => {
    const namespace = namespaceOfRole(context, id);
    // Invitations count too: they carry the role id, which would point to nothing once the role is
    // gone.
    if ([...namespace.employees, ...namespace.invitations].some(({roleId}) => roleId === id)) {
      throw new Refusal(400, 'Somebody still has this role');
    }
    namespace.roles = namespace.roles.filter(role => role.id !== id);
    return {void: null};
  },
};
