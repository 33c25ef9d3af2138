import {useState} from 'react';
import {FlatList} from 'react-native';

import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import type {Namespace} from '@/store/state/namespace';
import {AppText} from '@/ui/AppText';
import {CloseButton} from '@/ui/CloseButton';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {WaitingPage} from '@/ui/WaitingPage';
import {actionsNamespace} from '../operations/namespace';
import type {TypedName} from './NameEditing';
import {NameSpaceItem} from './NameSpaceItem';

type Props = {
  visible: boolean;
  /** From the store, where the sheet reloads the namespaces when it opens. */
  data: Namespace[];
  onDismiss: () => void;
  /** The sheet doesn't close by itself: set `visible` to false. */
  onSelectNameSpace: (namespace: Namespace) => void;
};

/** Lets the user choose the group of shops whose staff to manage. Forgets typed names when it closes. */
export const NameSpaceModal = ({visible, ...props}: Props) => visible && <Sheet {...props} />;

/** Keeps the typed names here, since the content of `ModalBottomSheet` unmounts while another screen is in front. */
function Sheet({data, onDismiss, onSelectNameSpace}: Omit<Props, 'visible'>) {
  const dispatch = useAppDispatch();
  const [names, setNames] = useState<Partial<Record<string, TypedName>>>({});
  const nextPageProps = useNextPageProps(data, () => dispatch(actionsNamespace.loadMoreNamespace()));
  const [load, hasFailed, isLoading] = useLoad(() => dispatch(actionsNamespace.getNamespace()));

  return (
    <ModalBottomSheet scrollsInside onDismiss={onDismiss} testID="namespaceModal" visible>
      <CloseButton
        onPress={onDismiss}
        style={{alignSelf: 'flex-end', marginRight: -Space.S16}}
        testID="namespaceModal_close"
      />
      <AppText role="heading" fontSize="S18" fontWeight="Bold" style={{marginBottom: Space.S12}}>
        {t('employee.selectNameSpace')}
      </AppText>
      <FlatList
        data={data}
        keyExtractor={({id}) => id}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={isLoading || hasFailed ? <WaitingPage hasFailed={hasFailed} retry={load} /> : null}
        renderItem={({item, index}) => (
          <NameSpaceItem
            index={index}
            item={item}
            onSelectNameSpace={onSelectNameSpace}
            setTyped={typed => setNames(before => ({...before, [item.id]: {...before[item.id], ...typed}}))}
            typed={names[item.id]}
          />
        )}
        showsVerticalScrollIndicator={false}
        {...nextPageProps}
      />
    </ModalBottomSheet>
  );
}
