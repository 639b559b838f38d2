package androidx.browser.customtabs;
public class CustomTabsClient {
CustomTabsClient() {  }
public static String getPackageName(android.content.Context p0, java.util.List<String> p1) { return null; }
}
