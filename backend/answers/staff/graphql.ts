import type {Employee, Invitation, Namespace} from '../../world/people';
import {permissionGroups} from '../../world/permissions';
import {businessesOf, namespacesOf, roleIn, rolesOf} from '../access';
import {businessRecord} from '../business/record';
import {type PageInput, pageOf} from '../page';
import {type Context, type GraphqlAnswers, Refusal} from '../types';

interface Paged {
  page?: PageInput;
}

function namespaceFor(context: Context, id: string): Namespace {
  const namespace = namespacesOf(context).find(candidate => candidate.id === id);
  if (!namespace) {
    throw new Refusal(403, `No access to namespace ${id}`);
  }
  return namespace;
}

const permissionsIn = (namespace: Namespace, {user}: Context) => roleIn(namespace, user.id)?.permissions ?? [];

function businessPage(context: Context, namespaceId: string, page?: PageInput, posEnabled?: boolean | null) {
  const businesses = businessesOf(context).filter(
    business => business.namespaceId === namespaceId && (posEnabled == null || business.posEnabled === posEnabled),
  );
  const {data, nextPage} = pageOf(businesses, page);
  return {data: data.map(business => businessRecord(context.world, business)), nextPage};
}

/** What employees and open invitations have in common. */
function staffRecord(context: Context, namespace: Namespace, employee: Employee | Invitation) {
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
    businesses: ({page}: Paged) => pageOf(businesses, page, 500),
  };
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
        employees: ({page}: Paged) => {
          const {data, nextPage} = pageOf(namespace.employees, page, 10);
          return {
            data: data.map(employee => {
              const account = context.world.users.find(({id}) => id === employee.userId);
              return {
                userId: employee.userId,
                userEmail: account?.email ?? null,
                userPhone: account?.phoneNumber ?? null,
                pinDisabled: false,
                ...staffRecord(context, namespace, employee),
              };
            }),
            nextPage,
          };
        },
        pendingEmployees: ({page}: Paged) => {
          const {data, nextPage} = pageOf(namespace.invitations, page, 10);
          return {
            data: data.map(invitation => ({
              id: invitation.id,
              userEmail: invitation.userEmail,
              userPhone: invitation.userPhone,
              ...staffRecord(context, namespace, invitation),
            })),
            nextPage,
          };
        },
        roles: ({page}: Paged) => {
          const {data, nextPage} = pageOf(rolesOf(namespace), page, 10);
          return {
            data: data.map(({namespaceId, ...role}) => ({
              ...role,
              namespace: {id: namespaceId, name: namespaceId === namespace.id ? namespace.name : ''},
              numberOfEmployeeAssigned: namespace.employees.filter(({roleId}) => roleId === role.id).length,
            })),
            nextPage,
          };
        },
      };
    },
  },
  Mutation: {
    namespaceUpdate: (_: unknown, {in: sent}: {in: {namespaceId: string; name: string}}, context: Context) => {
      namespaceFor(context, sent.namespaceId).name = sent.name;
      return {void: null};
    },
    employeeLeave: (_: unknown, {in: {namespaceId}}: {in: {namespaceId: string}}, context: Context) => {
      const namespace = namespaceFor(context, namespaceId);
      const rest = namespace.employees.filter(({userId}) => userId !== context.user.id);
      if (!rest.some(({userId}) => roleIn(namespace, userId)?.name === 'Owner')) {
        const ids = context.world.businesses.filter(business => business.namespaceId === namespaceId).map(({id}) => id);
        throw new Refusal(400, `restaurant ids [${ids.join(', ')}] will not have an owner`);
      }
      namespace.employees = rest;
      return {void: null};
    },
  },
};

export default answers;
