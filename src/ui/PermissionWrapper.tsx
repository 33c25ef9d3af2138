import {type ReactNode, useEffect, useEffectEvent} from 'react';

import {usePermissions} from '@/store/currentReaders';
import type {Permission} from '@/store/permission';

type Props = {
  scope: Permission;
  visible?: boolean;
  /**
   * Called if the user's permissions have loaded or changed, and lack `scope`. An empty list counts as not loaded.
   */
  onNoPermission?: () => void;
  children: ReactNode;
};

/** Draws its children if the user has the permission `scope` in the page's shop, and nothing until that is known. */
export function PermissionWrapper({scope, visible = true, onNoPermission, children}: Props) {
  const {currentData: permissions} = usePermissions();
  const isAllowed = permissions.includes(scope);

  const reportNoPermission = useEffectEvent(() => onNoPermission?.());
  useEffect(() => {
    if (permissions.length > 0 && !permissions.includes(scope)) reportNoPermission();
  }, [permissions, scope]);

  return isAllowed && visible ? children : null;
}
