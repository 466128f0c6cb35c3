import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readFileSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { expect, test } from './fixtures';
import { labels } from './labels';

const port = Number(process.env.PORT ?? 4200) + 10;
const component = 'src/home/RouteRows.tsx';

test('the development server shows the home screen, and changed components without a reload', async ({ page }) => {
  // In CI mode, Expo doesn't watch the files
  const env = { ...process.env, PORT: `${port}`, CI: '0' };
  const server = spawn(process.execPath, ['scripts/dev.mjs'], { env, stdio: 'ignore' });
  const source = readFileSync(component, 'utf8');
  const { atime, mtime } = statSync(component);
  try {
    await expect(() => page.goto(`http://localhost:${port}`)).toPass();
    await expect(page.getByRole('button', { name: labels.searchFlights })).toBeVisible({ timeout: 60_000 });
    await page.evaluate(() => Object.assign(window, { isSamePage: true }));
    writeFileSync(component, source.replace("text('FlightDeparturePoint')", "'Changed'"));
    await expect(page.getByText('Changed')).toBeVisible();
    expect(await page.evaluate(() => 'isSamePage' in window)).toBe(true);
  } finally {
    writeFileSync(component, source);
    // Builds compare the time
    utimesSync(component, atime, mtime);
    server.kill();
    await once(server, 'exit');
  }
});
