/** The build's environment name, in capitals. Every build but "PROD" is a development build. */
export const environmentName: string = import.meta.env.APP_ENVIRONMENT;

export const isProduction = environmentName === "PROD";
