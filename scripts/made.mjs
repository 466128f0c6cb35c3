import { spawnSync } from 'node:child_process';

/** Whether one of the sources is newer than what was made from them. */
export const older = (made, ...sources) => {
  const { status, stdout } = spawnSync('find', [...sources, '-newer', made]);
  return status !== 0 || stdout.length > 0;
};
/** What a build of the app is made from. */
export const sources = ['src', 'Resources', 'public', 'index.js', 'metro.config.js', 'app.json', 'package-lock.json'];
