/*
 * Draws one card of the chooser: the heading with the name, and below it the shops loaded so far.
 * A press on the card hands the whole namespace to `onSelectNameSpace`. Typed names belong to the
 * parent and pass through to `NameEditing` unchanged.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {mayInNamespace} from '@/store/permissionSelectors';
import type {Namespace} from '@/store/state/namespace';
import {AppText} from '@/ui/AppText';
import {ShowMore} from '@/ui/ShowMore';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Space} from '@/ui/tokens';
import {actionsNamespace} from '../operations/namespace';
import {NameEditing, type NameProps} from './NameEditing';

/**
 * The card gets the namespace as `item`, so that prop is left out here. The others, `typed` and
 * `setTyped`, reach `NameEditing` as the rest props.
 */
type Props = Omit<NameProps, 'namespace'> & {
  item: Namespace;
  /**
   * Used for the test id: index 0 gives `namespaceModal_0`.
   */
  index: number;
  onSelectNameSpace: (namespace: Namespace) => void;
};

/** A group of shops. Lists the shops if there are several. */
export function NameSpaceItem({item, index, onSelectNameSpace, ...naming}: Props) {
  const dispatch = useAppDispatch();
  // One flag serves the whole list of namespaces, so while it is set, the button for more shops is
  // busy on every card.
  const isFetching = useAppSelector(({namespace}) => namespace.namespaceList.isFetching);
  // Users who may change the information of the shops may also rename the group.
  const mayRename = useAppSelector(state => mayInNamespace(state, item, 'BIZINFO_MANAGE'));
  const {data, nextPage} = item.businesses;
  return (
    <TouchableOpacity onPress={() => onSelectNameSpace(item)} style={styles.card} testID={`namespaceModal_${index}`}>
      <NameEditing editable={mayRename} namespace={item} {...naming} />
      {data.length > 1 && (
        <View style={styles.shops}>
          {data.map(({id, name}) => (
            <AppText key={id} fontWeight="Bold">
              {name}
            </AppText>
          ))}
          {nextPage && (
            <ShowMore
              isBusy={isFetching}
              load={() => dispatch(actionsNamespace.loadMoreBusiness(item))}
              testID="namespaceModal_more"
              text={t('employee.showMore')}
            />
          )}
        </View>
      )}
    </TouchableOpacity>
  );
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
