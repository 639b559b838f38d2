package android.security.keystore;
public final class KeyGenParameterSpec implements java.security.spec.AlgorithmParameterSpec {
KeyGenParameterSpec() {  }
public static final class Builder {
public Builder(String p0, int p1) {  }
public android.security.keystore.KeyGenParameterSpec build() { return null; }
public android.security.keystore.KeyGenParameterSpec.Builder setBlockModes(java.lang.String... p0) { return null; }
public android.security.keystore.KeyGenParameterSpec.Builder setEncryptionPaddings(java.lang.String... p0) { return null; }
public android.security.keystore.KeyGenParameterSpec.Builder setKeySize(int p0) { return null; }
}
}
