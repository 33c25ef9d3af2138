import {navigate} from '@/base/navigate';
import {eventNamespaceList, type Namespace} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';

/** Opens the staff screen of a group of shops. */
export const manageStaff =
  (namespace: Namespace): AppThunk =>
  dispatch => {
    dispatch(eventNamespaceList.setCurrentNamespace(namespace));
    navigate('employeeAndRoleManage');
  };
