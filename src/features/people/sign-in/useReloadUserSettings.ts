import {useNavigation} from '@react-navigation/native';

import {fireAndForget} from '@/base/fireAndForget';
import {useAppDispatch} from '@/store/hooks';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {useOnAppForeground} from '@/ui/useOnAppForeground';

/** The link in a verification mail is opened outside the app: whoever comes back to the page finds what it has changed. */
export function useReloadUserSettings() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  useOnAppForeground(() => {
    if (navigation.isFocused()) fireAndForget(dispatch(actionsUserSettings.getUserSettings()));
  });
}
