package org.json;
public class JSONObject {
public JSONObject() {  }
public JSONObject(java.util.Map p0) {  }
public JSONObject(org.json.JSONTokener p0) throws org.json.JSONException {  }
public JSONObject(String p0) throws org.json.JSONException {  }
public JSONObject(org.json.JSONObject p0, String[] p1) throws org.json.JSONException {  }
public Object get(String p0) throws org.json.JSONException { return null; }
public boolean getBoolean(String p0) throws org.json.JSONException { return false; }
public double getDouble(String p0) throws org.json.JSONException { return 0; }
public int getInt(String p0) throws org.json.JSONException { return 0; }
public org.json.JSONArray getJSONArray(String p0) throws org.json.JSONException { return null; }
public org.json.JSONObject getJSONObject(String p0) throws org.json.JSONException { return null; }
public long getLong(String p0) throws org.json.JSONException { return 0; }
public String getString(String p0) throws org.json.JSONException { return null; }
public boolean has(String p0) { return false; }
public boolean isNull(String p0) { return false; }
public java.util.Iterator<java.lang.String> keys() { return null; }
public int length() { return 0; }
public org.json.JSONArray names() { return null; }
public Object opt(String p0) { return null; }
public boolean optBoolean(String p0) { return false; }
public boolean optBoolean(String p0, boolean p1) { return false; }
public org.json.JSONArray optJSONArray(String p0) { return null; }
public org.json.JSONObject optJSONObject(String p0) { return null; }
public long optLong(String p0) { return 0; }
public long optLong(String p0, long p1) { return 0; }
public String optString(String p0) { return null; }
public String optString(String p0, String p1) { return null; }
public org.json.JSONObject put(String p0, boolean p1) throws org.json.JSONException { return null; }
public org.json.JSONObject put(String p0, double p1) throws org.json.JSONException { return null; }
public org.json.JSONObject put(String p0, int p1) throws org.json.JSONException { return null; }
public org.json.JSONObject put(String p0, long p1) throws org.json.JSONException { return null; }
public org.json.JSONObject put(String p0, Object p1) throws org.json.JSONException { return null; }
public static String quote(String p0) { return null; }
public Object remove(String p0) { return null; }
public String toString(int p0) throws org.json.JSONException { return null; }
public static final Object NULL = null;
}
