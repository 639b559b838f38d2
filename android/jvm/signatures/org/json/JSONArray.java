package org.json;
public class JSONArray {
public JSONArray() {  }
public JSONArray(java.util.Collection p0) {  }
public JSONArray(org.json.JSONTokener p0) throws org.json.JSONException {  }
public JSONArray(String p0) throws org.json.JSONException {  }
public JSONArray(Object p0) throws org.json.JSONException {  }
public Object get(int p0) throws org.json.JSONException { return null; }
public boolean getBoolean(int p0) throws org.json.JSONException { return false; }
public double getDouble(int p0) throws org.json.JSONException { return 0; }
public int getInt(int p0) throws org.json.JSONException { return 0; }
public org.json.JSONArray getJSONArray(int p0) throws org.json.JSONException { return null; }
public org.json.JSONObject getJSONObject(int p0) throws org.json.JSONException { return null; }
public long getLong(int p0) throws org.json.JSONException { return 0; }
public String getString(int p0) throws org.json.JSONException { return null; }
public boolean isNull(int p0) { return false; }
public String join(String p0) throws org.json.JSONException { return null; }
public int length() { return 0; }
public Object opt(int p0) { return null; }
public boolean optBoolean(int p0) { return false; }
public boolean optBoolean(int p0, boolean p1) { return false; }
public org.json.JSONArray optJSONArray(int p0) { return null; }
public org.json.JSONObject optJSONObject(int p0) { return null; }
public long optLong(int p0) { return 0; }
public long optLong(int p0, long p1) { return 0; }
public String optString(int p0) { return null; }
public String optString(int p0, String p1) { return null; }
public org.json.JSONArray put(boolean p0) { return null; }
public org.json.JSONArray put(double p0) throws org.json.JSONException { return null; }
public org.json.JSONArray put(int p0) { return null; }
public org.json.JSONArray put(long p0) { return null; }
public org.json.JSONArray put(Object p0) { return null; }
public org.json.JSONArray put(int p0, boolean p1) throws org.json.JSONException { return null; }
public org.json.JSONArray put(int p0, double p1) throws org.json.JSONException { return null; }
public org.json.JSONArray put(int p0, int p1) throws org.json.JSONException { return null; }
public org.json.JSONArray put(int p0, long p1) throws org.json.JSONException { return null; }
public org.json.JSONArray put(int p0, Object p1) throws org.json.JSONException { return null; }
public Object remove(int p0) { return null; }
public String toString(int p0) throws org.json.JSONException { return null; }
}
