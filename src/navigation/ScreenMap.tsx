import {useNavigationState} from '@react-navigation/native';
import {FlatList} from 'react-native';

import {openRoute} from '@/base/navigate';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Space} from '@/ui/tokens';

/** Every screen that can be opened now, by its route name. For builds with the developer tools. */
export function ScreenMap() {
  const names = useNavigationState(({routeNames}) => routeNames);
  return (
    <FlatList
      data={names}
      renderItem={({item}) => (
        <TouchableOpacity
          onPress={() => openRoute(item)}
          style={{paddingHorizontal: Space.S16, paddingVertical: Space.S8}}
        >
          <AppText fontSize="S16">{item}</AppText>
        </TouchableOpacity>
      )}
    />
  );
}
