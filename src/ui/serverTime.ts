import dayjs from 'dayjs';

/** A server's date and time in the device's zone. Without a zone it counts as UTC. */
export const getUtcString = (text: string, format: string) =>
  dayjs(/(Z|[+-]\d{2}:?\d{2})$/i.test(text) ? text : `${text}+00:00`).format(format);
