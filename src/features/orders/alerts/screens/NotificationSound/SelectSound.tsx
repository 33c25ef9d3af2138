import {useEffect, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {loadSound} from '@/device/sound';
import {t} from '@/i18n/i18n';
import {Lock} from '@/services/api/lock';
import {isSoundType, type SoundType} from '@/shared/alerts/soundFiles';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsUserSettings} from '@/store/operations/userSettings';
import type {RootState} from '@/store/types';
import {Choice, Choices} from './Choices';

/** Separate from the sounds of the alerts, so that a preview never ends the ringing of an order. */
const previews = {
  ORDER: loadSound('order', () => {}),
  ORDER2: loadSound('order_2', () => {}),
  ORDER3: loadSound('order_3', () => {}),
};

/** Sends quick choices one after the other, so that the last one counts. */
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

/** Lets the user choose the sound of new orders. Each choice plays its sound. */
export function SelectSound() {
  const dispatch = useAppDispatch();
  const settings = useAppSelector(selectSettings);
  const [settingsBefore, setSettingsBefore] = useState<typeof settings>();
  const [selected, setSelected] = useState<SoundType>();

  // A choice shows at once, before it is saved. When the settings change, show the sound from the settings again.
  if (settings !== settingsBefore) {
    setSettingsBefore(settings);
    setSelected(current => soundOf(settings) ?? current);
  }
  useEffect(() => stopPreviews, []);

  const save = async (type: SoundType) => {
    const update = actionsUserSettings.updateOrderNotificationSound({orderNotificationSound: type});
    const [, failure] = await execPromise(saving.run(() => dispatch(update)));
    if (!failure) return;
    // Show the old sound again, unless the user has chosen another one meanwhile.
    const saved = soundOf(selectSettings(getStore().getState()));
    setSelected(current => (current === type ? saved : current));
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
