/*
 * Holds the choice of photo and frame and passes both to the preview and to the row of small
 * frames. The buttons below start a capture through the picture-sharing hook, which works on the
 * preview's view and may return a dialog that the modal shows for confirmation. Until the user
 * picks a photo the shop's own is used, and a change of frame keeps the picked one.
 */
import {useEffect, useRef, useState} from 'react';
import {type View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {useAppSelector} from '@/store/hooks';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {launchImagePickerLibrary, shareImagePicker} from '@/ui/photos/pickPhoto';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';

import {trackChooseTemplate, trackFrameShown} from '../../share/shareTracker';
import {useSharing} from '../../share/useSharing';
import {FrameView} from './FrameView';
import {openTemplateLink} from './openTemplateLink';
import {ShareModal} from './ShareModal';
import {SocialShare} from './SocialShare';
import {TemplateList} from './TemplateList';
import {usePictureSharing} from './usePictureSharing';

type Params = {
  /** The index of the template at first. */
  templateIndex?: number;
};

/** Puts a photo into a frame, and shares the picture. */
const ShareTemplate: Screen<Params> = ({route}) => {
  const {name, photo: shopPhoto, hasFailed, reload} = useSharing();
  const templates = useAppSelector(({share}) => share.value.shareTemplate);
  const hasMenu = useAppSelector(state => menuGroupSelectors.getMenuGroups(state).length > 0);
  const [chosenPhoto, setChosenPhoto] = useState<string>();
  // The route's index counts just for the first render; later choices live in this state.
  const [chosenIndex, setChosenIndex] = useState(route.params.templateIndex ?? 0);
  const image = chosenPhoto ?? shopPhoto;
  // A deep link may have any index, and the number of templates may change.
  const currentIndex = templates[chosenIndex] ? chosenIndex : 0;
  // Undefined while the list is empty. The preview then has no frame, a press on it does nothing,
  // and the share buttons stay hidden.
  const template = templates[currentIndex];

  const viewRef = useRef<View>(null);
  // The hook and the preview must get the same ref, or the capture would not find the view.
  const {capture, isCapturing, dialog, closeDialog, confirmDialog} = usePictureSharing(viewRef, template?.name);

  // The empty list of dependencies tracks the page once per mount, not on each change of photo or
  // frame.
  useEffect(trackFrameShown, []);

  const selectTemplate = (index: number) => {
    trackChooseTemplate(templates[index]?.name);
    setChosenIndex(index);
  };
  // The order matters: a locked frame leads to its link before a picker can open, so a photo can
  // be changed only in an allowed frame.
  const selectImage = async () => {
    if (!template) return;
    if (!template.allowed) return openTemplateLink(template.link);
    // Shops with a menu can also choose a photo of a dish.
    const picking = hasMenu ? shareImagePicker() : launchImagePickerLibrary();
    // The pickers may give an address or an object with a uri. If a pick brings neither, the photo
    // shown before stays.
    const [picked] = await execPromise(picking);
    const url = typeof picked === 'string' ? picked : picked?.uri;
    if (url) setChosenPhoto(url);
  };

  // This return must come after the hooks above, because React needs them to run in the same order
  // on every render.
  if (hasFailed) return <WaitingPage hasFailed retry={reload} />;
  return (
    <CustomSafeAreaView style={{backgroundColor: Gray.white}}>
      <ScrollView contentContainerStyle={{paddingBottom: Space.S32}}>
        <ShareModal dialog={dialog} closeModal={closeDialog} share={confirmDialog} />
        <FrameView
          name={name}
          image={image}
          currentTemplate={template}
          selectImage={() => void selectImage()}
          isCapturing={isCapturing}
          viewRef={viewRef}
        />
        <TemplateList
          templates={templates}
          image={image}
          name={name}
          currentTemplate={currentIndex}
          selectTemplate={selectTemplate}
        />
        <SocialShare isVisible={template?.allowed ?? false} capture={capture} />
      </ScrollView>
    </CustomSafeAreaView>
  );
};

export default ShareTemplate;
