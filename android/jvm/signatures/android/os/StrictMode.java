package android.os;
public final class StrictMode {
StrictMode() {  }
public static void setThreadPolicy(android.os.StrictMode.ThreadPolicy p0) {}
public static final class ThreadPolicy {
ThreadPolicy() {  }
public static final class Builder {
public Builder() {  }
public Builder(android.os.StrictMode.ThreadPolicy p0) {  }
public android.os.StrictMode.ThreadPolicy build() { return null; }
public android.os.StrictMode.ThreadPolicy.Builder permitAll() { return null; }
}
}
}
