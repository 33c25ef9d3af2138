import type {ShowSystemAlert} from './types';

// `alert` and `confirm` of the browser know neither three buttons nor their texts, and stop every timer.
export const showSystemAlert: ShowSystemAlert = (title, message, buttons) => {
  const dialog = document.createElement('dialog');
  dialog.style.cssText = 'max-width: 320px; border: 0; border-radius: 12px; padding: 24px; font-family: sans-serif';
  const add = (tag: string, text: string) => {
    const element = document.createElement(tag);
    element.textContent = text;
    dialog.append(element);
    return element;
  };
  add('h3', title);
  add('p', message).style.whiteSpace = 'pre-line';
  for (const {text, onPress} of buttons) {
    const button = add('button', text);
    button.style.cssText = 'margin-right: 8px; padding: 8px 16px';
    button.onclick = () => {
      dialog.remove();
      onPress?.();
    };
  }
  // Only a button answers the question. Browsers let the second Escape through all the same.
  dialog.oncancel = event => event.preventDefault();
  dialog.onclose = () => dialog.showModal();
  document.body.append(dialog);
  dialog.showModal();
};
