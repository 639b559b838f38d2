package android.content;
public class Intent implements java.lang.Cloneable, android.os.Parcelable {
public Intent() {  }
public Intent(android.content.Intent p0) {  }
public Intent(String p0) {  }
public Intent(String p0, android.net.Uri p1) {  }
public Intent(android.content.Context p0, Class<?> p1) {  }
public Intent(String p0, android.net.Uri p1, android.content.Context p2, Class<?> p3) {  }
public android.content.Intent addCategory(String p0) { return null; }
public android.content.Intent addFlags(int p0) { return null; }
public Object clone() { return null; }
public int describeContents() { return 0; }
public String getAction() { return null; }
public boolean getBooleanExtra(String p0, boolean p1) { return false; }
public android.content.ClipData getClipData() { return null; }
public android.net.Uri getData() { return null; }
public android.os.Bundle getExtras() { return null; }
public int getFlags() { return 0; }
public String getIdentifier() { return null; }
public static android.content.Intent getIntent(String p0) throws java.net.URISyntaxException { return null; }
public String getScheme() { return null; }
public String getStringExtra(String p0) { return null; }
public String getType() { return null; }
public android.content.Intent putExtra(String p0, boolean p1) { return null; }
public android.content.Intent putExtra(String p0, byte p1) { return null; }
public android.content.Intent putExtra(String p0, char p1) { return null; }
public android.content.Intent putExtra(String p0, short p1) { return null; }
public android.content.Intent putExtra(String p0, int p1) { return null; }
public android.content.Intent putExtra(String p0, long p1) { return null; }
public android.content.Intent putExtra(String p0, float p1) { return null; }
public android.content.Intent putExtra(String p0, double p1) { return null; }
public android.content.Intent putExtra(String p0, String p1) { return null; }
public android.content.Intent putExtra(String p0, CharSequence p1) { return null; }
public android.content.Intent putExtra(String p0, android.os.Parcelable p1) { return null; }
public android.content.Intent putExtra(String p0, android.os.Parcelable[] p1) { return null; }
public android.content.Intent putExtra(String p0, java.io.Serializable p1) { return null; }
public android.content.Intent putExtra(String p0, boolean[] p1) { return null; }
public android.content.Intent putExtra(String p0, byte[] p1) { return null; }
public android.content.Intent putExtra(String p0, short[] p1) { return null; }
public android.content.Intent putExtra(String p0, char[] p1) { return null; }
public android.content.Intent putExtra(String p0, int[] p1) { return null; }
public android.content.Intent putExtra(String p0, long[] p1) { return null; }
public android.content.Intent putExtra(String p0, float[] p1) { return null; }
public android.content.Intent putExtra(String p0, double[] p1) { return null; }
public android.content.Intent putExtra(String p0, String[] p1) { return null; }
public android.content.Intent putExtra(String p0, CharSequence[] p1) { return null; }
public android.content.Intent putExtra(String p0, android.os.Bundle p1) { return null; }
public android.content.Intent putExtras(android.content.Intent p0) { return null; }
public android.content.Intent putExtras(android.os.Bundle p0) { return null; }
public void removeExtra(String p0) {}
public android.content.ComponentName resolveActivity(android.content.pm.PackageManager p0) { return null; }
public android.content.Intent setAction(String p0) { return null; }
public android.content.Intent setPackage(String p0) { return null; }
public void setSelector(android.content.Intent p0) {}
public android.content.Intent setType(String p0) { return null; }
public String toURI() { return null; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public static final String ACTION_INSERT = "android.intent.action.INSERT";
public static final String ACTION_VIEW = "android.intent.action.VIEW";
public static final String CATEGORY_BROWSABLE = "android.intent.category.BROWSABLE";
public static final String EXTRA_ALLOW_MULTIPLE = "android.intent.extra.ALLOW_MULTIPLE";
public static final String EXTRA_EMAIL = "android.intent.extra.EMAIL";
public static final String EXTRA_MIME_TYPES = "android.intent.extra.MIME_TYPES";
public static final String EXTRA_REFERRER = "android.intent.extra.REFERRER";
public static final String EXTRA_REFERRER_NAME = "android.intent.extra.REFERRER_NAME";
public static final int FLAG_ACTIVITY_CLEAR_TOP = (int) 67108864;
public static final int FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY = (int) 1048576;
public static final int FLAG_ACTIVITY_NEW_TASK = (int) 268435456;
public static final int FLAG_ACTIVITY_NO_ANIMATION = (int) 65536;
public static final int FLAG_ACTIVITY_SINGLE_TOP = (int) 536870912;
public static final int FLAG_GRANT_READ_URI_PERMISSION = (int) 1;
public static final int FLAG_GRANT_WRITE_URI_PERMISSION = (int) 2;
}
