import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useAppDispatch} from '@/store/hooks';
import type {Namespace} from '@/store/state/namespace';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange, Space} from '@/ui/tokens';
import {actionsNamespace} from '../operations/namespace';
import {NameEditing} from './NameEditing';
import {ShowMore} from './ShowMore';

type Props = {item: Namespace; index: number; onSelectNameSpace: (namespace: Namespace) => void};

/** A group of shops, with their names when there are several. */
export function NameSpaceItem({item, index, onSelectNameSpace}: Props) {
  const {data, nextPage} = item.businesses;
  return (
    <TouchableOpacity onPress={() => onSelectNameSpace(item)} style={styles.card} testID={`namespaceModal_${index}`}>
      <NameEditing editable={item.permissions?.includes('BIZINFO_MANAGE') ?? false} namespace={item} />
      {data.length > 1 && (
        <View style={styles.shops}>
          {data.map(({id, name}) => (
            <AppText key={id} fontWeight="Bold">
              {name}
            </AppText>
          ))}
          <SeeMoreButton namespace={item} visible={Boolean(nextPage)} />
        </View>
      )}
    </TouchableOpacity>
  );
}

function SeeMoreButton({visible, namespace}: {visible: boolean; namespace: Namespace}) {
  const dispatch = useAppDispatch();
  const [load, isLoading] = useOneAtATime(() => execPromise(dispatch(actionsNamespace.loadMoreBusiness(namespace))));
  if (isLoading) return <ActivityIndicator color={Orange[600]} />;
  return visible ? <ShowMore onPress={load} testID="namespaceModal_more" /> : null;
}

const styles = StyleSheet.create({
  card: {...Frame, marginBottom: Space.S12, padding: Space.S16},
  shops: {
    gap: Space.S4,
    marginTop: Space.S12,
    paddingTop: Space.S12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[150],
  },
});
