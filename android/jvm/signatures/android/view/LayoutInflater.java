package android.view;
public abstract class LayoutInflater {
protected LayoutInflater(android.content.Context p0) {  }
protected LayoutInflater(android.view.LayoutInflater p0, android.content.Context p1) {  }
public abstract android.view.LayoutInflater cloneInContext(android.content.Context p0);
public static android.view.LayoutInflater from(android.content.Context p0) { return null; }
public android.content.Context getContext() { return null; }
protected android.view.View onCreateView(String p0, android.util.AttributeSet p1) throws java.lang.ClassNotFoundException { return null; }
protected android.view.View onCreateView(android.view.View p0, String p1, android.util.AttributeSet p2) throws java.lang.ClassNotFoundException { return null; }
public android.view.View onCreateView(android.content.Context p0, android.view.View p1, String p2, android.util.AttributeSet p3) throws java.lang.ClassNotFoundException { return null; }
public static interface Factory {
public android.view.View onCreateView(String p0, android.content.Context p1, android.util.AttributeSet p2);
}
public static interface Factory2 extends android.view.LayoutInflater.Factory {
public android.view.View onCreateView(android.view.View p0, String p1, android.content.Context p2, android.util.AttributeSet p3);
}
}
