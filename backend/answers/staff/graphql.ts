/*
 * Answers the queries about namespaces and joins the staff mutations with two of its own. A query
 * resolves the namespace first and returns an object in which the nested lists are functions.
 * GraphQL calls such a function with the field's arguments first, and only if the query asks for
 * the field, so each list is built and paged on demand. The rows come from the record builders,
 * and leaving a namespace uses the same owner check as the other staff changes.
 */
import type {Namespace} from '../../world/people';
import {permissionGroups} from '../../world/permissions';
import {businessesOf, namespacesOf, roleIn, rolesOf} from '../access';
import {businessRecord} from '../business/record';
import {type PageInput, pageOf} from '../page';
import type {Context, GraphqlAnswers} from '../types';
import {freePin, staffBecomes, staffChanges} from './changes';
import {employeeRecord, invitationRecord, namespaceFor, type Paged, roleRecord} from './records';

/**
 * Permissions of the signed-in user, or an empty list without a role in the namespace.
 */
const permissionsIn = (namespace: Namespace, {user}: Context) => roleIn(namespace, user.id)?.permissions ?? [];

/**
 * A posEnabled of null or undefined means no filter. False is a real filter and keeps only the
 * shops where it is false.
 */
function businessPage(context: Context, namespaceId: string, page?: PageInput, posEnabled?: boolean | null) {
  const businesses = businessesOf(context).filter(
    business => business.namespaceId === namespaceId && (posEnabled == null || business.posEnabled === posEnabled),
  );
  const {data, nextPage} = pageOf(businesses, page);
  return {data: data.map(business => businessRecord(context.world, business)), nextPage};
}

/**
 * Cuts the page before it converts, so records are built only for the rows that are returned.
 */
function pageOfRecords<T, R>(list: T[], page: PageInput | undefined, record: (item: T) => R) {
  const {data, nextPage} = pageOf(list, page, 10);
  return {data: data.map(record), nextPage};
}

const answers: GraphqlAnswers = {
  Query: {
    permissions: () => permissionGroups,
  },
  My: {
    namespaces: (_: unknown, {page}: Paged, context: Context) => {
      const {data, nextPage} = pageOf(namespacesOf(context), page, 100);
      return {
        data: data.map(namespace => ({
          id: namespace.id,
          permissions: permissionsIn(namespace, context),
          namespace: {id: namespace.id, name: namespace.name},
          // Null is written out because undefined would be filled with a default value.
          employee: ({userId}: {userId: number}) => ({roleName: roleIn(namespace, userId)?.name ?? null}),
          businesses: (args: Paged) => businessPage(context, namespace.id, args.page),
        })),
        nextPage,
      };
    },
    namespace: (_: unknown, {id}: {id: string}, context: Context) => {
      const namespace = namespaceFor(context, id);
      return {
        id: namespace.id,
        permissions: permissionsIn(namespace, context),
        businesses: ({page, q}: Paged & {q?: {posEnabled?: boolean | null}}) =>
          businessPage(context, namespace.id, page, q?.posEnabled),
        employees: ({page}: Paged) =>
          pageOfRecords(namespace.employees, page, employee => employeeRecord(context, namespace, employee)),
        pendingEmployees: ({page}: Paged) =>
          pageOfRecords(namespace.invitations, page, invitation => invitationRecord(context, namespace, invitation)),
        roles: ({page}: Paged) => pageOfRecords(rolesOf(namespace), page, role => roleRecord(namespace, role)),
        // A suggestion that is stored nowhere: until it is saved, somebody else can take the same
        // PIN.
        randomPin: () => ({pin: freePin(namespace)}),
      };
    },
  },
  Mutation: {
    ...staffChanges,
    namespaceUpdate: (_: unknown, {in: sent}: {in: {namespaceId: string; name: string}}, context: Context) => {
      namespaceFor(context, sent.namespaceId).name = sent.name;
      return {void: null};
    },
    employeeLeave: (_: unknown, {in: {namespaceId}}: {in: {namespaceId: string}}, context: Context) => {
      const namespace = namespaceFor(context, namespaceId);
      // Refused if a shop would lose its last owner, so such an owner must first hand over the
      // role.
      staffBecomes(
        context,
        namespace,
        namespace.employees.filter(({userId}) => userId !== context.user.id),
      );
      return {void: null};
    },
  },
};

export default answers;
