import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {customTrackEvent} from '@/base/tracking';
import type {TGenPropertyValueStatusInput} from '@/services/graphql/enums';
import type {SoldOutStatus} from '@/shared/menu/soldOutDialogs';
import type {LoadedMenuOption} from '@/shared/menu/state/menuOption';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';

import {getBlockedItems, setChoiceStatus} from './choiceStatus';
import type {MenuChoice} from './PropertyValueItem';

/**
 * The dialog that opens when staff switch off a choice:
 * - With `menuItems`, it warns that customers can't order these items without the choice.
 * - Without `menuItems`, or after staff have confirmed the warning, it asks until when the choice is sold out.
 */
type SwitchOffDialog = {option: LoadedMenuOption; choice: MenuChoice; menuItems?: LoadedMenuOption['menuItems']};

/** Also sent when staff switch off a choice. */
const trackSwitchPress = () => customTrackEvent({ec: 'menuAvailable', ea: 'switchOn', el: 'editMenu'});

const trackStatus = (status: SoldOutStatus) =>
  customTrackEvent({ec: `menu-${status}`, ea: 'switchOff', el: 'editMenu'});

/** Switches choices on at once, and off after a dialog. */
export function useChoiceSwitch(onSwitchedOn: (option: LoadedMenuOption, choice: MenuChoice) => void) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const [busyIds, setBusyIds] = useState<string[]>([]);
  // A queue, so that a late response doesn't replace the open dialog.
  const [queue, setQueue] = useState<SwitchOffDialog[]>([]);
  const [shownDialog, ...waitingDialogs] = queue;

  const whileBusy = async <Result>({id}: MenuChoice, work: Promise<Result>) => {
    setBusyIds(ids => [...ids, id]);
    const result = await execPromise(work);
    setBusyIds(ids => ids.filter(other => other !== id));
    return result;
  };
  const setStatus = (option: LoadedMenuOption, choice: MenuChoice, status: TGenPropertyValueStatusInput) =>
    whileBusy(choice, dispatch(setChoiceStatus(option, choice.id, status)));

  const askToSwitchOff = async (option: LoadedMenuOption, choice: MenuChoice) => {
    const [menuItems = []] = await whileBusy(choice, dispatch(getBlockedItems(option)));
    // Staff may have opened another screen meanwhile, and the dialog would cover it.
    if (!navigation.isFocused()) return;
    const dialog = {option, choice, menuItems: menuItems.length > 0 ? menuItems : undefined};
    setQueue(others => [...others, dialog]);
  };
  const switchOn = async (option: LoadedMenuOption, choice: MenuChoice) => {
    const [, failure] = await setStatus(option, choice, 'AVAILABLE');
    if (!failure) onSwitchedOn(option, choice);
  };
  const pressSwitch = async (option: LoadedMenuOption, choice: MenuChoice) => {
    if (!checkPermission('MENU_UPDATE_STATUS')) {
      dispatch(actionsAlert.tellNoEditPermission());
      return;
    }
    trackSwitchPress();
    if (choice.status === 'AVAILABLE') {
      await askToSwitchOff(option, choice);
      return;
    }
    // The statistics expect two events if staff switch a choice on.
    trackSwitchPress();
    await switchOn(option, choice);
  };

  const selectStatus = (status: SoldOutStatus) => {
    if (!shownDialog) return;
    trackStatus(status);
    setQueue(waitingDialogs);
    void setStatus(shownDialog.option, shownDialog.choice, status);
  };
  return {
    busyIds,
    pressSwitch,
    shownDialog,
    closeDialog: () => setQueue(waitingDialogs),
    confirmWarning: () => shownDialog && setQueue([{...shownDialog, menuItems: undefined}, ...waitingDialogs]),
    selectStatus,
  };
}
