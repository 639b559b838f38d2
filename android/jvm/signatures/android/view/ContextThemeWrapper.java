package android.view;
public class ContextThemeWrapper extends android.content.ContextWrapper {
public ContextThemeWrapper() { super((android.content.Context) null); }
public ContextThemeWrapper(android.content.Context p0, int p1) { super((android.content.Context) null); }
public ContextThemeWrapper(android.content.Context p0, android.content.res.Resources.Theme p1) { super((android.content.Context) null); }
public void setTheme(android.content.res.Resources.Theme p0) {}
}
