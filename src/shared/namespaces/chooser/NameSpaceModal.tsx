import {FlatList} from 'react-native';

import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import type {Namespace} from '@/store/state/namespace';
import {AppText} from '@/ui/AppText';
import {CloseButton} from '@/ui/CloseButton';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Space} from '@/ui/tokens';
import {useNextPage} from '@/ui/useNextPage';
import {WaitingPage} from '@/ui/WaitingPage';
import {actionsNamespace} from '../operations/namespace';

import {NameSpaceItem} from './NameSpaceItem';

type Props = {
  visible: boolean;
  data: Namespace[];
  onDismiss: () => void;
  /** The sheet stays open until its owner closes it. */
  onSelectNameSpace: (namespace: Namespace) => void;
};

/** Asks for the group of shops whose staff the user wants to manage. */
export function NameSpaceModal({visible, data, onDismiss, onSelectNameSpace}: Props) {
  const dispatch = useAppDispatch();
  const nextPage = useNextPage(data, () => dispatch(actionsNamespace.loadMoreNamespace()));
  const [load, hasFailed, isLoading] = useLoad(async () => {
    if (visible) await dispatch(actionsNamespace.getNamespace());
  }, [visible]);

  return (
    <ModalBottomSheet scrollsInside onDismiss={onDismiss} testID="namespaceModal" visible={visible}>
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
          <NameSpaceItem index={index} item={item} onSelectNameSpace={onSelectNameSpace} />
        )}
        showsVerticalScrollIndicator={false}
        {...nextPage}
      />
    </ModalBottomSheet>
  );
}
