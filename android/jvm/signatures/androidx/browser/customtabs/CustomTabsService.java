package androidx.browser.customtabs;
public abstract class CustomTabsService extends android.app.Service {
CustomTabsService() {  }
public static final String ACTION_CUSTOM_TABS_CONNECTION = "android.support.customtabs.action.CustomTabsService";
}
