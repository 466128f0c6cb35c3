// Stands in for the modules that metro.config.js removes from the bundles.
const fail = (name) => {
  throw new Error(`${name} is used, but metro.config.js removes its module from the bundle`);
};
module.exports = new Proxy(
  {},
  {
    get(_, name) {
      // Read by Babel's import helpers
      if (name === '__esModule') return true;
      if (typeof name === 'symbol') return;
      // Libraries re-export it, which must not throw yet
      return name === 'default' ? () => fail('A default export') : fail(name);
    },
  },
);
