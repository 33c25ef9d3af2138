import {useNavigationState} from '@react-navigation/native';
import {FlatList} from 'react-native';

import {openRoute} from '@/base/navigate';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Space} from '@/ui/tokens';

/** Lists the route names of all screens, which open at a press. Only sandbox builds have it. */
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
