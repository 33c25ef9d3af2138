import {useState} from 'react';

import {InternetConnectionModal} from './InternetConnectionModal';
import {InternetConnectionStatus} from './InternetConnectionStatus';

/** Says that orders come late, and what to do about it. */
export function ConnectionBar({isConnected}: {isConnected: boolean}) {
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  return (
    <>
      <InternetConnectionStatus isConnected={isConnected} onPress={() => setIsHelpOpen(true)} />
      <InternetConnectionModal visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </>
  );
}
