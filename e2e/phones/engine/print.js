// Run in Hermes, this prints names.txt: a line for each built-in object with its properties.
const objects = [
  'globalThis',
  'Object',
  'Object.prototype',
  'Function.prototype',
  'Error',
  'String',
  'String.prototype',
  'Number',
  'Number.prototype',
  'BigInt',
  'BigInt.prototype',
  'Symbol',
  'Symbol.prototype',
  'Date',
  'Date.prototype',
  'RegExp.prototype',
  'Array',
  'Array.prototype',
  'Object.getPrototypeOf([].values())',
  'Object.getPrototypeOf(Object.getPrototypeOf([].values()))',
  'ArrayBuffer',
  'ArrayBuffer.prototype',
  'Object.getPrototypeOf(Int8Array)',
  'Object.getPrototypeOf(Int8Array.prototype)',
  'DataView.prototype',
  'Map',
  'Map.prototype',
  'Set',
  'Set.prototype',
  'WeakMap.prototype',
  'WeakSet.prototype',
  'Promise',
  'Promise.prototype',
  'Math',
  'JSON',
  'Reflect',
  'Intl',
  'Intl.Collator.prototype',
  'Intl.DateTimeFormat.prototype',
  'Intl.NumberFormat.prototype',
];
// Globals of the Hermes CLI
const foreign =
  /^(objects|foreign|print|gc|quit|alert|loadSegment|createHeapSnapshot|\$.*|Hermes.*|TimeoutError|QuitError|Collator|DateTimeFormat|NumberFormat|setTimeout|setImmediate|clearTimeout)$/;
for (const path of objects) {
  const object = Function(`return ${path}`)();
  const isOwn = (name) => !/^_[A-Z]$/.test(name) && !(object === globalThis && foreign.test(name));
  print([path, ...Object.getOwnPropertyNames(object).filter(isOwn).sort()].join(' '));
}
