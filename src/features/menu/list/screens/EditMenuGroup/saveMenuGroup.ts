import {execPromise} from '@/base/execPromise';
import {type FieldGroups, hasEqualContent} from '@/base/mergeChanges';
import {showFailure} from '@/base/showFailure';
import {isFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import type {MenuGroupInput} from '@/services/graphql/types.generated';
import {holdsMenuOf} from '@/shared/menu/heldMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {sanitizeName} from '@/shared/menu/names';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {actionsAlert} from '@/store/operations/alert';
import {NotSaved, saveMergedChanges} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {ensureCanEditGroups} from '../../ensureCanEditGroups';
import {type EditMenuGroupPage, eventEditMenuGroupPage} from '../../state/editMenuGroupPage';
import {type GroupSubject, toGroupForm, toGroupInput} from './groupForm';
import {findNameFault, findTimeFault, nameFaultMessage} from './validateMenuGroup';

const {setEditMenuGroupPage} = eventEditMenuGroupPage;

const whileSaving = <Result>(dispatch: Parameters<typeof whileFetching>[0], work: () => Promise<Result>) =>
  whileFetching(dispatch, isFetching => setEditMenuGroupPage({isFetching}), work);

const showNameTaken = (name: string) =>
  actionsAlert.setCustomAlert(
    t('menugroup.alertDuplicateGroup.title'),
    t('menugroup.alertDuplicateGroup.message', {value: name}),
  );

const findOtherNames =
  ({group, restaurantId}: GroupSubject): AppThunk<string[]> =>
  (_, getState) => {
    const groups = holdsMenuOf(getState(), restaurantId) ? menuGroupSelectors.getMenuGroupsWithUncat(getState()) : [];
    return groups.filter(({id}) => id !== group?.id).map(other => other.name.primary);
  };

const timesOf = ({activeLimiteTime, startTime, endTime}: EditMenuGroupPage) => [
  activeLimiteTime,
  startTime.value,
  endTime.value,
];

/** Marks wrong input in the form. Returns true if the group can be saved. */
const validateMenuGroup =
  (name: string, otherNames: string[], {group, isTranslated}: GroupSubject): AppThunk<boolean> =>
  (dispatch, getState) => {
    const page = getState().ui.editMenuGroupPage;
    const {primaryName, activeLimiteTime, startTime, endTime} = page;
    const hasRevisedValidation = isFeatureFlagEnabled('dpq.omx-app.revise-menu-group-name-validation.allowed-version');
    // Unchanged values are valid, since other programs allow other values.
    const stored = group && {...page, ...toGroupForm(group, isTranslated)};
    const isNameKept = primaryName.value === stored?.primaryName.value;
    const nameFault = isNameKept ? undefined : findNameFault(name, otherNames, hasRevisedValidation);
    const areTimesKept = stored && hasEqualContent(timesOf(page), timesOf(stored));
    const timeFault = activeLimiteTime && !areTimesKept ? findTimeFault(startTime.value, endTime.value) : undefined;
    if (!nameFault && !timeFault) return true;

    const isShownByAlert = nameFault === 'taken' && !hasRevisedValidation;
    dispatch(
      setEditMenuGroupPage({
        ...(nameFault && !isShownByAlert && {primaryName: {...primaryName, errorMessage: nameFaultMessage(nameFault)}}),
        ...(timeFault && {startTime: {...startTime, errorMessage: timeFault}}),
        showRecommendedMenuModal: nameFault === 'recommended',
      }),
    );
    if (isShownByAlert) dispatch(showNameTaken(name));
    else if (!hasRevisedValidation) dispatch(actionsAlert.setCustomAlert(t('error.error'), t('error.validation')));
    return false;
  };

const tellFailure =
  (error: unknown, name: string): AppThunk =>
  dispatch => {
    const isTaken = error instanceof THandleErrorResponse && error.errorMessage.includes('group is already exists');
    if (isTaken) dispatch(showNameTaken(name));
    else showFailure(error);
  };

const together: FieldGroups<MenuGroupInput> = [['useSellingTime', 'startSellingTime', 'endSellingTime']];

const updateGroup =
  (formId: string, opened: MenuGroup, edited: MenuGroupInput, subject: GroupSubject): AppThunk<Promise<MenuGroup>> =>
  (dispatch, getState) => {
    const page = getState().ui.editMenuGroupPage;
    const save = saveMergedChanges({
      form: formId,
      read: actionsMenu.readMenuGroup(subject.restaurantId, opened.id),
      opened,
      edited,
      toRequest: group => toGroupInput({...page, ...toGroupForm(group, subject.isTranslated)}, {...subject, group}),
      together,
      send(menuGroup, {name}) {
        // The form has no Thai name. The saved one stays, unless staff have changed the main name.
        const thai = menuGroup.name.primary === sanitizeName(name.primary) ? name.thai : undefined;
        return actionsMenu.updateMenuGroup({menuGroup: {...menuGroup, name: {...menuGroup.name, thai}}});
      },
      reload: () => actionsMenu.getMenuGroup(subject.restaurantId),
    });
    return dispatch(save);
  };

const createGroupOnce =
  (formId: string, edited: MenuGroupInput, subject: GroupSubject): AppThunk<Promise<MenuGroup>> =>
  (dispatch, getState) => {
    const page = getState().ui.editMenuGroupPage;
    const {restaurantId, isTranslated} = subject;
    const save = createRecordOnce({
      form: formId,
      read: () => actionsMenu.readMenuGroups(restaurantId),
      edited,
      toRequest: (stored: MenuGroup) => toGroupInput({...page, ...toGroupForm(stored, isTranslated)}, subject),
      save: created => async () => {
        const createdSubject = {...subject, group: created};
        const otherNames = dispatch(findOtherNames(createdSubject));
        if (!dispatch(validateMenuGroup(edited.name.primary ?? '', otherNames, subject))) throw new NotSaved();
        if (created) return dispatch(updateGroup(formId, created, toGroupInput(page, createdSubject), createdSubject));
        return dispatch(actionsMenu.createMenuGroup({menuGroup: edited}));
      },
      reload: () => actionsMenu.getMenuGroup(restaurantId),
    });
    return dispatch(save);
  };

/** Creates the group in the form, or changes the opened one. Returns true if it is saved. */
export const saveMenuGroup =
  (formId: string, subject: GroupSubject): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const menuGroup = toGroupInput(getState().ui.editMenuGroupPage, subject);
    const name = menuGroup.name.primary ?? '';
    const {group} = subject;
    if (group && !dispatch(ensureCanEditGroups())) return false;
    // Whether the name of a new group is taken is checked in `createGroupOnce`. Here, the result of an earlier try
    // would count as another group.
    if (!dispatch(validateMenuGroup(name, group ? dispatch(findOtherNames(subject)) : [], subject))) return false;
    const save = group ? updateGroup(formId, group, menuGroup, subject) : createGroupOnce(formId, menuGroup, subject);
    const [saved, error] = await whileSaving(dispatch, () => execPromise(dispatch(save)));
    if (error) dispatch(tellFailure(error, name));
    return Boolean(saved);
  };

/** Deletes a group. Its items stay on the menu, without a group. */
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
