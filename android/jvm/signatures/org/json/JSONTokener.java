package org.json;
public class JSONTokener {
public JSONTokener(String p0) {  }
public void back() {}
public boolean more() { return false; }
public char next() { return 0; }
public char next(char p0) throws org.json.JSONException { return 0; }
public String next(int p0) throws org.json.JSONException { return null; }
}
