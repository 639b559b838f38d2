package android.net.http;
public class SslCertificate {
public SslCertificate(String p0, String p1, String p2, String p3) {  }
public SslCertificate(String p0, String p1, java.util.Date p2, java.util.Date p3) {  }
public SslCertificate(java.security.cert.X509Certificate p0) {  }
public java.security.cert.X509Certificate getX509Certificate() { return null; }
public static android.net.http.SslCertificate restoreState(android.os.Bundle p0) { return null; }
public static android.os.Bundle saveState(android.net.http.SslCertificate p0) { return null; }
}
