/*
 * Shows printed papers in a panel over the page. `put` draws a paper, labels it and places it
 * above the earlier ones. The tab and the panel take turns: `setOpen` shows one and hides the
 * other. Both functions share the counter `unseen`, which grows while the panel is closed and
 * returns to zero when it opens.
 */
import {drawPaper} from './drawPaper';
import {type Paper, paperAsText} from './paper';

const MAX_PAPERS = 20;

/**
 * The rule for `[hidden]` is needed because `display: flex` would otherwise override the browser's
 * own style for hidden elements.
 */
const style = `
  .paper-tray-tab {position: fixed; top: 0; left: 50%; transform: translateX(-50%); z-index: 2147483000;
    padding: 3px 12px 4px; border: 0; border-radius: 0 0 8px 8px; background: #26303b; color: #fff;
    font: bold 11px sans-serif; cursor: pointer}
  .paper-tray {position: fixed; inset: 0 0 0 auto; z-index: 2147483001; width: min(100vw, 680px); margin: 0;
    display: flex; flex-direction: column; background: #5b6672; box-shadow: 0 0 24px #0008; font: 14px sans-serif}
  .paper-tray[hidden] {display: none}
  .paper-tray header {display: flex; align-items: center; justify-content: space-between; padding: 12px 16px;
    background: #26303b; color: #fff}
  .paper-tray header button {padding: 8px 16px; border: 0; border-radius: 8px; background: #fff2; color: #fff;
    font: inherit; cursor: pointer}
  .paper-tray section {flex: 1; overflow: auto; padding: 0 16px 24px; text-align: center}
  .paper-tray canvas {max-width: 100%; margin-top: 24px; box-shadow: 0 4px 12px #0006}
`;

function add<Tag extends keyof HTMLElementTagNameMap>(parent: Element, tag: Tag, text = '') {
  const element = document.createElement(tag);
  element.textContent = text;
  parent.append(element);
  return element;
}

export type PaperTray = {put: (paper: Paper) => Promise<void>; remove: () => void};

/** Adds a tab at the page's upper edge. It opens a panel with the printed papers, the newest on top. */
export function openPaperTray(paperName: string): PaperTray {
  const root = add(document.body, 'div');
  add(root, 'style', style);
  const tab = add(root, 'button');
  tab.className = 'paper-tray-tab';
  const tray = add(root, 'aside');
  tray.className = 'paper-tray';
  tray.hidden = true;
  const header = add(tray, 'header');
  add(header, 'b', `Printer, ${paperName}`);
  const close = add(header, 'button', 'Close');
  const papers = add(tray, 'section');

  let unseen = 0;
  const updateTab = () => {
    tab.textContent = unseen ? `Printer (${unseen})` : 'Printer';
  };
  const setOpen = (isOpen: boolean) => {
    tray.hidden = !isOpen;
    tab.hidden = isOpen;
    if (isOpen) unseen = 0;
    updateTab();
  };
  tab.onclick = () => setOpen(true);
  close.onclick = () => setOpen(false);
  // Also gives the tab its first label, as it was created without text.
  setOpen(false);

  return {
    put: async paper => {
      // If drawing fails, the promise rejects before the panel or the counter changes.
      const drawing = await drawPaper(paper);
      drawing.setAttribute('role', 'img');
      // A canvas has no content that screen readers can read, so the label holds the paper's text.
      drawing.setAttribute('aria-label', paperAsText(paper));
      papers.prepend(drawing);
      // Index 20 exists only once a 21st paper is added; it is then the one at the bottom.
      papers.children[MAX_PAPERS]?.remove();
      if (tray.hidden) unseen += 1;
      updateTab();
    },
    // The style, the tab and the panel are all inside `root`, so they go together.
    remove: () => root.remove(),
  };
}
