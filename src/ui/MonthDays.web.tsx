/*
 * Renders a month as an HTML grid of buttons, from the same props as the version for phones. Each
 * button carries its day in `data-day`; `moveFocus` reads it from the focused button, adds the
 * step and looks up the button of the resulting day in the whole calendar, which is how the focus
 * gets into another month. At most one button per month is reached with Tab, the others with the
 * arrows. The style element has an `href`, so React puts it into the page once for all months.
 */
import type { CSSProperties, KeyboardEvent } from 'react';
import { addDays } from '@/core/day';
import { fontFamily } from '@/platform/fonts';
import { isShortcut } from './isShortcut';
import type { MonthDaysProps } from './MonthDays';
import { Palette, Typography } from './theme';

export const rowHeight = 50;

// A year takes 400 buttons: plain HTML renders them several times faster than react-native-web.
const css = `
.days { display: grid; grid-template-columns: repeat(7, 1fr); row-gap: 6px }
.days button {
  height: ${rowHeight - 6}px; margin: 0; padding: 0; border: 0; background: none; cursor: pointer;
  font: ${Typography.headline.fontSize}px/1.2 ${fontFamily}; color: ${Palette.text};
}
.days button:disabled { color: ${Palette.disabled}; cursor: default }
.days button:focus-visible { outline: 2px solid ${Palette.action}; outline-offset: -2px }
.days .start, .days .end, .days .both { font-weight: 700 }
.days .start { border-radius: 22px 0 0 22px }
.days .end { border-radius: 0 22px 22px 0 }
.days .both { border-radius: 22px }
`;
/**
 * In days: up and down move by a week, which is one row of the grid.
 */
const arrowSteps: { readonly [key: string]: number } = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -7, ArrowDown: 7 };

/** Moves the focus with the arrow keys, also between months. */
const moveFocus = (event: KeyboardEvent<HTMLElement>) => {
  // The event bubbles up from the focused button, so `target` is that button and `currentTarget`
  // the month around it.
  const day = (event.target as HTMLElement).dataset.day;
  // From "2026-12-31", ArrowRight looks for "2027-01-01". If no button has that day, or it is
  // disabled, the focus stays where it is.
  const step = arrowSteps[event.key];
  if (!day || !step || isShortcut(event)) return;
  event.preventDefault();
  const calendar = event.currentTarget.closest('[aria-modal]') ?? document;
  calendar.querySelector<HTMLElement>(`[data-day="${addDays(day, step)}"]`)?.focus();
};

export function MonthDays({ lead, cells, onDayPress }: MonthDaysProps) {
  // One tab stop per month: its first marked day, or else its first selectable one
  const stop = cells.find(({ mark }) => mark) ?? cells.find(({ isDisabled }) => !isDisabled);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: handles arrow keys for the buttons inside
    <div className="days" onKeyDown={moveFocus}>
      <style href="days" precedence="default">
        {css}
      </style>
      {cells.map(({ day, label, isDisabled, mark }, index) => {
        // An undefined colour leaves the one from the style sheet in force. Cells that are neither
        // first nor marked get no inline style at all.
        const style: CSSProperties = { backgroundColor: mark?.fill, color: mark?.text };
        // Grid columns count from 1: with `lead` 3 the first day starts in column 4, and the
        // others flow on after it.
        if (!index) style.gridColumnStart = lead + 1;
        return (
          <button
            key={day}
            type="button"
            data-day={day}
            tabIndex={day === stop?.day ? 0 : -1}
            aria-label={label}
            aria-pressed={!!mark && mark.place !== 'between'}
            disabled={isDisabled}
            className={mark?.place}
            onClick={() => void onDayPress(day)}
            style={index && !mark ? undefined : style}
          >
            {Number(day.slice(8))}
          </button>
        );
      })}
    </div>
  );
}
