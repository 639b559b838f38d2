export default {
  appId: "app.talvora",
  appName: "Talvora",
  webDir: "dist",
  loggingBehavior: "none",
};
