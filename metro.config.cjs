const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

// In the browser, any use of Animated would also load the old list components, which this app doesn't need.
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && /components\/Animated(Flat|Section)List/.test(name)
    ? { type: 'empty' }
    : context.resolveRequest(context, name, platform);

module.exports = config;
