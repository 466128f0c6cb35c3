// Stands in for the modules that metro.config.js removes from the bundles.
module.exports = new Proxy(
  {},
  {
    get(_, name) {
      // Read by Babel's import helpers
      if (name === '__esModule') return true;
      if (typeof name === 'symbol') return;
      throw new Error(`${name} is used, but metro.config.js removes its module from the bundle`);
    },
  },
);
