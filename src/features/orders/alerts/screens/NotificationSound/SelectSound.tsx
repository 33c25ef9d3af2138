import {useEffect, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {loadSound} from '@/device/sound';
import {t} from '@/i18n/i18n';
import {Lock} from '@/services/api/lock';
import {isSoundType, type SoundType} from '@/shared/alerts/orderSounds';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsUserSettings} from '@/store/operations/userSettings';
import type {RootState} from '@/store/types';
import {Choice, Choices} from './Choices';

/** Apart from the sounds of the alerts: a preview must not end an order's ringing. */
const previews = {
  ORDER: loadSound('order', () => {}),
  ORDER2: loadSound('order_2', () => {}),
  ORDER3: loadSound('order_3', () => {}),
};

/** Of quick choices, the last one has to reach the server last. */
const saving = new Lock();

/** The names are the same in every language. */
const sounds: {type: SoundType; label: string}[] = [
  {type: 'ORDER', label: 'Bell 1'},
  {type: 'ORDER2', label: 'Bell 2'},
  {type: 'ORDER3', label: 'Humble'},
];

const selectSettings = ({userSettings}: RootState) => userSettings.value;

const soundOf = (settings: ReturnType<typeof selectSettings>) => {
  const sound = settings?.orderNotificationSound;
  return isSoundType(sound) ? sound : undefined;
};

function stopPreviews() {
  for (const preview of Object.values(previews)) preview.stop();
}

/** The sound of new orders, which plays when it is chosen. */
export function SelectSound() {
  const dispatch = useAppDispatch();
  const settings = useAppSelector(selectSettings);
  const [known, setKnown] = useState<typeof settings>();
  const [selected, setSelected] = useState<SoundType>();

  // A choice stays while it is on its way to the server; afterwards the settings say what holds.
  if (settings !== known) {
    setKnown(settings);
    setSelected(held => soundOf(settings) ?? held);
  }
  useEffect(() => stopPreviews, []);

  const save = async (type: SoundType) => {
    const update = actionsUserSettings.updateOrderNotificationSound({orderNotificationSound: type});
    const [, failure] = await execPromise(saving.run(() => dispatch(update)));
    // Orders go on ringing as before, unless another sound was chosen since.
    if (failure) setSelected(held => (held === type ? soundOf(selectSettings(getStore().getState())) : held));
  };
  const choose = (type: SoundType) => {
    setSelected(type);
    void save(type);
    stopPreviews();
    previews[type].play(false);
  };
  return (
    <Choices title={t('settings.notificationSound.selectSound')} scope={t('settings.allDevices')}>
      {sounds.map(({type, label}) => (
        <Choice key={type} active={type === selected} onActive={() => choose(type)} text={label} />
      ))}
    </Choices>
  );
}
