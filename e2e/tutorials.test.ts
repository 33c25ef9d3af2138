import {accept} from '../backend/world/orders';
import {openApp, signIn, sizes} from './browser';

test.each(['terminal', 'tablet'] as const)(
  'the introductions are shown once on a new device, after the waiting orders (%s)',
  async size => {
    const {page, backend, errors} = await openApp({size, language: 'en', situation: 'rare-orders', isNew: true});
    const overlay = page.getByTestId('tutorial');
    await signIn(page);
    await page.getByText('มีออเดอร์ใหม่').waitFor();
    await page.getByTestId('order_tab').click();
    await page.waitForURL('**/order');
    // Staff accept the waiting orders on another device.
    for (const {id, status} of backend.world.orders) if (status === 'CREATED') accept(backend.world, id, null);
    await page.goBack();
    await page.getByText('share restaurant here').waitFor();
    await overlay.click();
    await page.waitForURL('**/manageBranch');

    const order = backend.world.orders.find(({extras}) => extras.some(({name}) => name === 'รับเครื่องปรุง'));
    const link = encodeURIComponent(`dpq://orderDetail?orderId=${order?.id}&businessId=${order?.businessId}`);
    await page.goto(`${new URL(page.url()).origin}/?link=${link}`);
    await page.getByText('Customers can say no to these').waitFor();

    const row = await page.getByTestId('orderDetail_wishes').boundingBox();
    if (!row) throw new Error('The wishes are not on the screen');
    const x = row.x + row.width / 2;
    const heights = [row.y - 10, row.y + 5, row.y + row.height - 5, row.y + row.height + 10];
    const isDark = await page
      .getByTestId('tutorial_mask')
      .evaluate(
        (mask, {x, heights}) =>
          heights.map(y => mask instanceof SVGPathElement && mask.isPointInFill(new DOMPoint(x, y))),
        {x, heights},
      );
    expect(isDark).toEqual([true, false, false, true]);
    expect(row.y + row.height).toBeLessThan(sizes[size].height);

    await overlay.click();
    await page.getByText('Ready', {exact: true}).click();
    await page.waitForURL('**/manageBranch');
    expect(order?.status).toBe('READY_TO_PICK_UP');
    expect(errors).toEqual([]);
  },
);
