package android.util;
public class AndroidException extends java.lang.Exception {
public AndroidException() {  }
public AndroidException(String p0) {  }
public AndroidException(String p0, Throwable p1) {  }
public AndroidException(Exception p0) {  }
}
