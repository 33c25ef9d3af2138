import {execPromise} from '@/base/execPromise';
import type {FieldGroups} from '@/base/mergeChanges';
import {showFailure} from '@/base/showFailure';
import {THandleErrorResponse} from '@/services/graphql/errors';
import type {MenuGroupInput} from '@/services/graphql/types.generated';
import {sanitizeName} from '@/shared/menu/names';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {NotSaved, saveMergedChanges} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {ensureCanEditGroups} from '../../ensureCanEditGroups';
import {eventEditMenuGroupPage} from '../../state/editMenuGroupPage';
import {type GroupContext, toGroupForm, toGroupInput} from './groupForm';
import {findTakenNames, showNameTaken, validateMenuGroup} from './validateMenuGroup';

const {setEditMenuGroupPage} = eventEditMenuGroupPage;

// Saves the form for a group of the menu. `context.group` is the group with which the form was opened: undefined for a
// new one. Another device may have changed it since.

const whileSaving = <Result>(dispatch: Parameters<typeof whileFetching>[0], work: () => Promise<Result>) =>
  whileFetching(dispatch, isFetching => setEditMenuGroupPage({isFetching}), work);

const tellFailure =
  (error: unknown, name: string): AppThunk =>
  dispatch => {
    const isTaken = error instanceof THandleErrorResponse && error.errorMessage.includes('group is already exists');
    if (isTaken) dispatch(showNameTaken(name));
    else showFailure(error);
  };

/** Fields that are saved together: if staff change one of them, all are sent as in the form. */
const fieldGroups: FieldGroups<MenuGroupInput> = [['useSellingTime', 'startSellingTime', 'endSellingTime']];

/** Saves a group. Values that staff haven't changed are sent as they are on the server now. */
const updateGroup =
  (formId: string, opened: MenuGroup, edited: MenuGroupInput, context: GroupContext): AppThunk<Promise<MenuGroup>> =>
  (dispatch, getState) => {
    const form = getState().ui.editMenuGroupPage;
    const save = saveMergedChanges({
      formId,
      read: actionsMenu.readMenuGroup(context.restaurantId, opened.id),
      opened,
      edited,
      toRequest: group => toGroupInput({...form, ...toGroupForm(group, context.isTranslated)}, {...context, group}),
      together: fieldGroups,
      send(menuGroup, newestGroup) {
        // The form has no Thai name. The one on the server stays, unless staff have changed the main name.
        const {primary, thai: newestThai} = newestGroup.name;
        const thai = menuGroup.name.primary === sanitizeName(primary) ? newestThai : undefined;
        return actionsMenu.updateMenuGroup({menuGroup: {...menuGroup, name: {...menuGroup.name, thai}}});
      },
      reload: () => actionsMenu.getMenuGroup(context.restaurantId),
    });
    return dispatch(save);
  };

/**
 * Creates a group. If an earlier try has created it, but the response was lost, that group is changed instead of
 * creating it twice.
 */
const createGroupOnce =
  (formId: string, edited: MenuGroupInput, context: GroupContext): AppThunk<Promise<MenuGroup>> =>
  (dispatch, getState) => {
    const form = getState().ui.editMenuGroupPage;
    const {restaurantId, isTranslated} = context;
    const save = createRecordOnce({
      formId,
      read: () => actionsMenu.readMenuGroups(restaurantId),
      edited,
      toRequest: (record: MenuGroup) => toGroupInput({...form, ...toGroupForm(record, isTranslated)}, context),
      save: created => async () => {
        const createdContext = {...context, group: created};
        // `created`: the group that an earlier try has created. Its own name doesn't count as taken.
        const takenNames = dispatch(findTakenNames(createdContext));
        if (!dispatch(validateMenuGroup(edited.name.primary ?? '', takenNames, context))) throw new NotSaved();
        if (!created) return dispatch(actionsMenu.createMenuGroup({menuGroup: edited}));
        const editedWithId = toGroupInput(form, createdContext);
        return dispatch(updateGroup(formId, created, editedWithId, createdContext));
      },
      reload: () => actionsMenu.getMenuGroup(restaurantId),
    });
    return dispatch(save);
  };

/** Creates the group in the form, or changes the opened one. Returns true if it is saved. */
export const saveMenuGroup =
  (formId: string, context: GroupContext): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const menuGroup = toGroupInput(getState().ui.editMenuGroupPage, context);
    const name = menuGroup.name.primary ?? '';
    const {group} = context;
    if (group && !dispatch(ensureCanEditGroups())) return false;
    // `createGroupOnce` checks whether the name of a new group is taken: only there is known whether an earlier try has
    // created this group.
    const takenNames = group ? dispatch(findTakenNames(context)) : [];
    if (!dispatch(validateMenuGroup(name, takenNames, context))) return false;
    const save = group ? updateGroup(formId, group, menuGroup, context) : createGroupOnce(formId, menuGroup, context);
    const [saved, error] = await whileSaving(dispatch, () => execPromise(dispatch(save)));
    if (error) dispatch(tellFailure(error, name));
    return Boolean(saved);
  };

/** The group's items stay on the menu. */
export const deleteMenuGroup =
  ({id}: MenuGroup, restaurantId: number): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!dispatch(ensureCanEditGroups())) return false;
    const userId = requireUserId(getState());
    return whileSaving(dispatch, async () => {
      const [deleted] = await execPromise(dispatch(actionsMenu.deleteMenuGroup(id, restaurantId)));
      await execPromise(dispatch(actionsMenu.getMenuItemsUncategory({userId, businessId: restaurantId})));
      return Boolean(deleted);
    });
  };
