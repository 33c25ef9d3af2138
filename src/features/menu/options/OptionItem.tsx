/*
 * Draws one foldable option and refreshes it from the server when it opens. The parent owns the
 * open state and passes the choices as `children`; this component only reports presses through
 * `onToggle`. The header is drawn from the option in hand, so it doesn't wait for the request.
 */
import {type ReactNode, useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import type {LoadedMenuOption} from '@/shared/menu/state/menuOption';
import {useUserId} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {FoldHeader} from '@/ui/FoldHeader';
import {Icon} from '@/ui/Icon';
import {Gray, Orange, Space} from '@/ui/tokens';

type Props = {option: LoadedMenuOption; isOpen: boolean; onToggle: () => void; children: ReactNode};

/** An option in the list. It shows its choices while it is open. */
export function OptionItem({option, isOpen, onToggle, children}: Props) {
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const businessId = useRestaurantId();
  const {id, name, forbidOmxChange, values} = option;

  // Loads on each opening, not just the first, and skips closed options so that a long list
  // doesn't send a request per row. It depends on `id` rather than on `option`: a new option
  // object with the same id, such as after a refresh, doesn't start another request.
  useEffect(() => {
    if (isOpen && userId && businessId) {
      fireAndForget(dispatch(actionsMenuOption.getMenuPropertyById({userId, businessId, id})));
    }
  }, [dispatch, isOpen, userId, businessId, id]);

  // The warning icon appears as soon as one choice is out of stock. Closing the option unmounts
  // `children`, so any local state in them is lost.
  return (
    <View style={styles.option}>
      <FoldHeader isOpen={isOpen} onPress={onToggle} testID={`optionList_option${id}`}>
        <AppText fontWeight="Bold" fontSize="S16" style={styles.name}>
          {name.primary}
        </AppText>
        {forbidOmxChange && <Icon name="Lock" width={18} height={18} />}
        <View style={styles.marks}>
          {values.some(({outOfStock}) => outOfStock) && (
            <Icon name="InfoCircle" width={20} height={20} color={Orange[600]} />
          )}
        </View>
      </FoldHeader>
      {isOpen && children}
    </View>
  );
}

/**
 * A long name shrinks to leave room for the icons, and `marks` takes the free width, which puts
 * the warning at the right edge.
 */
const styles = StyleSheet.create({
  option: {marginBottom: Space.S8, backgroundColor: Gray.white},
  name: {flexShrink: 1},
  marks: {flexGrow: 1, alignItems: 'flex-end'},
});
