import type {RoleFragment} from '@/services/graphql/types.generated';

/** The namespace of the platform's default roles. All groups of shops have them, and can't change them. */
const SYSTEM_NAMESPACE = '0'.repeat(30);

export const isSystemRole = ({namespace}: RoleFragment) => namespace.id === SYSTEM_NAMESPACE;
