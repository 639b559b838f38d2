package androidx.activity.result;
public final class ActivityResult {
ActivityResult() {  }
public android.content.Intent getData() { return null; }
public int getResultCode() { return 0; }
}
