import {useNavigation} from '@react-navigation/native';

import {fireAndForget} from '@/base/fireAndForget';
import {useAppDispatch} from '@/store/hooks';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {useOnReturn} from '@/ui/useOnReturn';

/** The link in a verification mail is opened outside the app: whoever comes back to the page finds what it has changed. */
export function useFreshSettings() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  useOnReturn(() => {
    if (navigation.isFocused()) fireAndForget(dispatch(actionsUserSettings.getUserSettings()));
  });
}
