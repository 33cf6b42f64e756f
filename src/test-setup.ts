// Unit tests run in an empty page: give it the deployment block that index.html holds.
const block = document.createElement('script');
block.type = 'application/json';
block.id = 'deployment';
block.textContent = JSON.stringify({
  production: false,
  apiUrl: '/sandbox/api',
  trackerUrl: '/sandbox/tracker',
  assetsPublicUrl: '/sandbox/assets',
});
document.head.append(block);

export {};
