package org.json;
public class JSONException extends java.lang.Exception {
public JSONException(String p0) {  }
public JSONException(String p0, Throwable p1) {  }
public JSONException(Throwable p0) {  }
}
