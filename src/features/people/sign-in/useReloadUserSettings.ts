import {useNavigation} from '@react-navigation/native';

import {fireAndForget} from '@/base/fireAndForget';
import {useAppDispatch} from '@/store/hooks';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {useOnAppForeground} from '@/ui/useOnAppForeground';

/** Reloads the settings when the user returns to the app, since a link in a verification mail may have changed them. */
export function useReloadUserSettings() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  useOnAppForeground(() => {
    if (navigation.isFocused()) fireAndForget(dispatch(actionsUserSettings.getUserSettings()));
  });
}
