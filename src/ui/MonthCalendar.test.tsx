import { render, screen } from '@testing-library/react-native';
import { calendar_de, calendar_en } from './calendarNames';
import { Month } from './MonthCalendar';

test.each([
  ['German', calendar_de, '13. Dezember 2026'],
  ['English', calendar_en, '13 December 2026'],
])('labels days in %s', (_, names, label) => {
  render(<Month month="2026-12" names={names} onDayPress={() => {}} />);
  expect(screen.getByRole('button', { name: label })).toBeTruthy();
});
