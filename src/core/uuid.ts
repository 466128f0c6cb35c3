import { randomBytes } from '@/platform/device';

const hex = (value: bigint | number, length: number) => value.toString(16).padStart(length, '0');

/** A time-based UUID (version 1) with a random node. */
export function uuid(now = Date.now()): string {
  // 100-nanosecond steps since October 1582
  const time = BigInt(now) * 10_000n + 0x01b21dd213814000n;
  const [clockHigh = 0, clockLow = 0, first = 0, ...node] = randomBytes(8);
  return [
    hex(time & 0xffffffffn, 8),
    hex((time >> 32n) & 0xffffn, 4),
    `1${hex(time >> 48n, 3)}`,
    hex(0x80 | (clockHigh & 0x3f), 2) + hex(clockLow, 2),
    // The multicast bit marks a random node id
    [first | 1, ...node].map((byte) => hex(byte, 2)).join(''),
  ].join('-');
}
