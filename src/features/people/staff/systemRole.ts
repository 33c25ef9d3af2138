import type {RoleFragment} from '@/services/graphql/types.generated';

/** The namespace of the roles that all others have. Nobody changes those. */
const SYSTEM_NAMESPACE = '0'.repeat(30);

export const isSystemRole = ({namespace}: RoleFragment) => namespace.id === SYSTEM_NAMESPACE;
