import dayjs from 'dayjs';

/** Formats a server time in the device's time zone. Without a zone, it is UTC. */
export const getUtcString = (text: string, format: string) =>
  dayjs(/(Z|[+-]\d{2}:?\d{2})$/i.test(text) ? text : `${text}+00:00`).format(format);
