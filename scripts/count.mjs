// Prints the sum of all test results for the build server: node scripts/count.mjs STATUS
import { existsSync, readFileSync } from 'node:fs';

const status = Number(process.argv[2]);
const read = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : undefined);
const unit = read('results-unit.json');
const journeys = read('results-journeys.json')?.stats;
const passed = (unit?.numPassedTests ?? 0) + (journeys?.expected ?? 0) + (journeys?.flaky ?? 0);
const failed = (unit?.numFailedTests ?? 0) + (unit?.numRuntimeErrorTestSuites ?? 0) + (journeys?.unexpected ?? 0);
// A failed step without a failed test (types, lint, a bundle) counts as one.
const all = failed || (status || !unit || !journeys ? 1 : 0);
console.log(`${passed} passed, ${all} failed`);
process.exitCode = all ? 1 : 0;
