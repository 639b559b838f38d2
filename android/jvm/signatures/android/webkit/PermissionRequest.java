package android.webkit;
public abstract class PermissionRequest {
public PermissionRequest() {  }
public abstract void deny();
public abstract android.net.Uri getOrigin();
public abstract String[] getResources();
public abstract void grant(String[] p0);
}
