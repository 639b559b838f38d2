package android.content;
public abstract class BroadcastReceiver {
public BroadcastReceiver() {  }
public final int getResultCode() { return 0; }
public final android.content.BroadcastReceiver.PendingResult goAsync() { return null; }
public abstract void onReceive(android.content.Context p0, android.content.Intent p1);
public static class PendingResult {
PendingResult() {  }
public final void finish() {}
public final int getResultCode() { return 0; }
}
}
