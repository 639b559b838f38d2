package com.getcapacitor;

import java.io.InputStream;
import java.io.OutputStream;
import java.security.Key;
import java.security.KeyStoreSpi;
import java.security.Provider;
import java.security.SecureRandom;
import java.security.cert.Certificate;
import java.security.spec.AlgorithmParameterSpec;
import java.util.Collections;
import java.util.Date;
import java.util.Enumeration;
import javax.crypto.KeyGeneratorSpi;
import javax.crypto.SecretKey;
import javax.crypto.spec.SecretKeySpec;

/** A phone's key store with room for one key, which is there until the JVM ends. */
public class PlayedKeyStore extends Provider {

    private static SecretKey key;
    /** How often the store is still busy: whoever asks for the key then gets one that no cipher takes. */
    public static int refusals;

    public PlayedKeyStore() {
        super("AndroidKeyStore", "1", "");
        put("KeyStore.AndroidKeyStore", Keys.class.getName());
        put("KeyGenerator.AES", Generator.class.getName());
    }

    public static class Generator extends KeyGeneratorSpi {

        @Override
        protected SecretKey engineGenerateKey() {
            byte[] bytes = new byte[32];
            new SecureRandom().nextBytes(bytes);
            key = new SecretKeySpec(bytes, "AES");
            return key;
        }

        @Override
        protected void engineInit(SecureRandom random) {}

        @Override
        protected void engineInit(AlgorithmParameterSpec wanted, SecureRandom random) {}

        @Override
        protected void engineInit(int size, SecureRandom random) {}
    }

    public static class Keys extends KeyStoreSpi {

        @Override
        public Key engineGetKey(String alias, char[] password) {
            if (refusals == 0) return key;
            refusals--;
            return new SecretKeySpec(new byte[1], "AES");
        }

        @Override
        public void engineDeleteEntry(String alias) {
            key = null;
        }

        @Override
        public boolean engineContainsAlias(String alias) {
            return key != null;
        }

        @Override
        public int engineSize() {
            return key == null ? 0 : 1;
        }

        @Override
        public void engineLoad(InputStream none, char[] password) {}

        @Override
        public void engineStore(OutputStream none, char[] password) {}

        @Override
        public Enumeration<String> engineAliases() {
            return Collections.emptyEnumeration();
        }

        @Override
        public boolean engineIsKeyEntry(String alias) {
            return true;
        }

        @Override
        public boolean engineIsCertificateEntry(String alias) {
            return false;
        }

        @Override
        public Certificate engineGetCertificate(String alias) {
            return null;
        }

        @Override
        public Certificate[] engineGetCertificateChain(String alias) {
            return null;
        }

        @Override
        public String engineGetCertificateAlias(Certificate certificate) {
            return null;
        }

        @Override
        public Date engineGetCreationDate(String alias) {
            return null;
        }

        @Override
        public void engineSetKeyEntry(String alias, Key given, char[] password, Certificate[] chain) {}

        @Override
        public void engineSetKeyEntry(String alias, byte[] given, Certificate[] chain) {}

        @Override
        public void engineSetCertificateEntry(String alias, Certificate certificate) {}
    }
}
