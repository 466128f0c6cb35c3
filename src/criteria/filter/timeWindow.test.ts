/*
 * Checks that the end of a window names its day only if that differs from the start's, and that
 * day names follow the language.
 */
import { formatTimeWindow } from './timeWindow';

/**
 * Months count from 0, so this is 21 December; 1195 minutes after 06:15 is 02:10 the next day.
 */
const monday = Date.UTC(2026, 11, 21, 6, 15);
const createWindow = (maxSelected: number) => ({
  minDate: monday,
  maxDate: monday + 2000 * 60_000,
  min: 0,
  max: 2000,
  minSelected: 0,
  maxSelected,
});
test.each([
  [1045, 'en', 'Mon 06:15 - 23:40'],
  [1195, 'en', 'Mon 06:15 - Tue 02:10'],
  [1195, 'tr', 'Pzt 06:15 - Sal 02:10'],
])('formats a window of %i minutes in "%s"', (minutes, languageCode, text) =>
  expect(formatTimeWindow(createWindow(minutes), languageCode)).toBe(text),
);
