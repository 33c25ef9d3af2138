/** A white JPEG of one pixel. */
const pictureBase64 =
  '/9j/4AAQSkZJRgABAQEASABIAAD/2wBDAP//////////////////////////////////////////////////////////////////////////////////////wAALCAABAAEBAREA/8QAFAABAAAAAAAAAAAAAAAAAAAACf/EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQEAAD8AKp//2Q==';

/** For end-to-end tests, which can't use the system's file picker: file fields choose a picture by themselves. */
export const mockE2EFileUpload = /* js */ `if (!window.takesPictures) {
  window.takesPictures = true;
  document.addEventListener('click', event => {
    const input = event.target;
    if (input.tagName !== 'INPUT' || input.type !== 'file') return;
    event.preventDefault();
    const bytes = Uint8Array.from(atob('${pictureBase64}'), letter => letter.charCodeAt(0));
    const chosen = new DataTransfer();
    chosen.items.add(new File([bytes], 'image.jpeg', {type: 'image/jpeg'}));
    input.files = chosen.files;
    input.dispatchEvent(new Event('change', {bubbles: true}));
  });
}`;
