interface ImportMetaEnv {
  readonly APP_ENVIRONMENT: string;
}
