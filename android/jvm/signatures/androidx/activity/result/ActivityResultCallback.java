package androidx.activity.result;
public interface ActivityResultCallback<O> {
public void onActivityResult(O p0);
}
