package android.content;
public interface DialogInterface {
public void cancel();
public void dismiss();
public static interface OnCancelListener {
public void onCancel(android.content.DialogInterface p0);
}
public static interface OnClickListener {
public void onClick(android.content.DialogInterface p0, int p1);
}
}
