import font from '../../../assets/font.json';
import type {ShowSystemAlert, ShowSystemToast} from './types';

// Doesn't use the browser's `alert` and `confirm`: they have no third button and no button texts, and stop all timers.
export const showSystemAlert: ShowSystemAlert = (title, message, buttons) => {
  const dialog = document.createElement('dialog');
  dialog.style.cssText = `box-sizing: border-box; width: min(340px, 88vw); border: 0; border-radius: 12px;
    padding: 20px 24px 12px; font: 16px/1.65 ${font.family}, sans-serif; text-align: end`;
  const add = (tag: string, text: string, style: string) => {
    const element = document.createElement(tag);
    element.textContent = text;
    element.style.cssText = style;
    dialog.append(element);
    return element;
  };
  add('h3', title, 'margin: 0 0 4px; font-size: 18px; text-align: start');
  add('p', message, 'margin: 0 0 12px; white-space: pre-line; text-align: start');
  let cancel: HTMLElement | undefined;
  for (const {text, onPress, style} of buttons) {
    const button = add(
      'button',
      text,
      'border: 0; padding: 8px 12px; background: none; color: #C74718; font: inherit; font-weight: 500; cursor: pointer',
    );
    button.onclick = () => {
      dialog.remove();
      onPress?.();
    };
    if (style === 'cancel') cancel = button;
  }
  // Otherwise the same key would also close the app's dialog below.
  dialog.onkeyup = event => {
    event.stopPropagation();
    if (event.key === 'Escape') cancel?.click();
  };
  // Only a button may close the alert. Browsers close it at the second Escape all the same, so it opens again.
  dialog.oncancel = event => event.preventDefault();
  dialog.onclose = () => dialog.showModal();
  document.body.append(dialog);
  dialog.showModal();
};

export const showSystemToast: ShowSystemToast = () => {};
