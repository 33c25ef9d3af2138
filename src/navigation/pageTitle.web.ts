import {navigationRef} from '@/base/navigate';
import {screenReader} from '@/device/screenReader';

// Lets screen readers say the title of each page that opens. They don't notice a new page by themselves, since the
// browser's document stays the same.

/** Milliseconds. Some pages replace their title right after they have opened. */
const SETTLING_TIME = 300;

let timer: ReturnType<typeof setTimeout>;
/** Key and title of the last page. The listener is also called for other options, such as a new button. */
let lastPage = '';

navigationRef.addListener('options', ({data}) => {
  const {title} = data.options as {title?: string};
  const page = `${navigationRef.getCurrentRoute()?.key} ${title}`;
  clearTimeout(timer);
  timer = setTimeout(() => {
    if (title && page !== lastPage) screenReader.say(title);
    lastPage = page;
  }, SETTLING_TIME);
});
