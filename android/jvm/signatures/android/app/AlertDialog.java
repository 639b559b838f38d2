package android.app;
public class AlertDialog extends android.app.Dialog implements android.content.DialogInterface {
protected AlertDialog(android.content.Context p0) { super((android.content.Context) null); }
protected AlertDialog(android.content.Context p0, boolean p1, android.content.DialogInterface.OnCancelListener p2) { super((android.content.Context) null); }
protected AlertDialog(android.content.Context p0, int p1) { super((android.content.Context) null); }
public void setIcon(int p0) {}
public void setIcon(android.graphics.drawable.Drawable p0) {}
public void setMessage(CharSequence p0) {}
public void setView(android.view.View p0) {}
public void setView(android.view.View p0, int p1, int p2, int p3, int p4) {}
public static class Builder {
public Builder(android.content.Context p0) {  }
public Builder(android.content.Context p0, int p1) {  }
public android.app.AlertDialog create() { return null; }
public android.content.Context getContext() { return null; }
public android.app.AlertDialog.Builder setIcon(int p0) { return null; }
public android.app.AlertDialog.Builder setIcon(android.graphics.drawable.Drawable p0) { return null; }
public android.app.AlertDialog.Builder setItems(int p0, android.content.DialogInterface.OnClickListener p1) { return null; }
public android.app.AlertDialog.Builder setItems(CharSequence[] p0, android.content.DialogInterface.OnClickListener p1) { return null; }
public android.app.AlertDialog.Builder setMessage(int p0) { return null; }
public android.app.AlertDialog.Builder setMessage(CharSequence p0) { return null; }
public android.app.AlertDialog.Builder setNegativeButton(int p0, android.content.DialogInterface.OnClickListener p1) { return null; }
public android.app.AlertDialog.Builder setNegativeButton(CharSequence p0, android.content.DialogInterface.OnClickListener p1) { return null; }
public android.app.AlertDialog.Builder setOnCancelListener(android.content.DialogInterface.OnCancelListener p0) { return null; }
public android.app.AlertDialog.Builder setPositiveButton(int p0, android.content.DialogInterface.OnClickListener p1) { return null; }
public android.app.AlertDialog.Builder setPositiveButton(CharSequence p0, android.content.DialogInterface.OnClickListener p1) { return null; }
public android.app.AlertDialog.Builder setTitle(int p0) { return null; }
public android.app.AlertDialog.Builder setTitle(CharSequence p0) { return null; }
public android.app.AlertDialog.Builder setView(int p0) { return null; }
public android.app.AlertDialog.Builder setView(android.view.View p0) { return null; }
public android.app.AlertDialog show() { return null; }
}
}
