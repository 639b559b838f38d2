package android.webkit;
public class WebResourceResponse {
public WebResourceResponse(String p0, String p1, java.io.InputStream p2) {  }
public WebResourceResponse(String p0, String p1, int p2, String p3, java.util.Map<java.lang.String,java.lang.String> p4, java.io.InputStream p5) {  }
public java.io.InputStream getData() { return null; }
public String getEncoding() { return null; }
public String getMimeType() { return null; }
public String getReasonPhrase() { return null; }
public java.util.Map<java.lang.String,java.lang.String> getResponseHeaders() { return null; }
public int getStatusCode() { return 0; }
}
