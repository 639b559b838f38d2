package android.net.http;
public class SslError {
public SslError(int p0, android.net.http.SslCertificate p1) {  }
public SslError(int p0, java.security.cert.X509Certificate p1) {  }
public SslError(int p0, android.net.http.SslCertificate p1, String p2) {  }
public SslError(int p0, java.security.cert.X509Certificate p1, String p2) {  }
public android.net.http.SslCertificate getCertificate() { return null; }
public String getUrl() { return null; }
}
