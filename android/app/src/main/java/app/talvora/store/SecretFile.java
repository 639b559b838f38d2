package app.talvora.store;

import android.os.SystemClock;
import android.security.keystore.KeyGenParameterSpec;
import android.security.keystore.KeyProperties;
import java.io.File;
import java.io.IOException;
import java.security.GeneralSecurityException;
import java.security.InvalidKeyException;
import java.security.Key;
import java.security.KeyStore;
import java.security.ProviderException;
import java.security.UnrecoverableKeyException;
import java.util.Arrays;
import javax.crypto.AEADBadTagException;
import javax.crypto.Cipher;
import javax.crypto.KeyGenerator;
import javax.crypto.spec.GCMParameterSpec;

/**
 * A file that only this app on this phone can read: its key never leaves the phone's key store. It can be used while the phone is
 * locked, since messages and fences come at any time.
 */
public class SecretFile {

    private static final String KEY_STORE = "AndroidKeyStore";
    private static final String KEY = "app.talvora.secrets";
    private static final String CIPHER = "AES/GCM/NoPadding";
    private static final int NONCE_LENGTH = 12;
    private static final int TAG_BITS = 128;
    /** How long the phone's key store gets before each further try, in milliseconds: five seconds in all. */
    private static final int[] PAUSES = { 100, 400, 500, 1000, 1000, 2000 };
    private static final String NO_KEY_STORE = "The phone's key store doesn't answer";

    private final KeptFile file;

    public SecretFile(File file) {
        this.file = new KeptFile(file);
    }

    /**
     * The content; null when there is none, or nobody can read it any more, since key stores lose their keys at times. Fails
     * when one is busy.
     */
    public byte[] read() throws IOException {
        byte[] content = file.read();
        if (content == null || content.length < NONCE_LENGTH) return null;
        try {
            Cipher cipher = start(Cipher.DECRYPT_MODE, new GCMParameterSpec(TAG_BITS, content, 0, NONCE_LENGTH));
            return cipher.doFinal(content, NONCE_LENGTH, content.length - NONCE_LENGTH);
        } catch (AEADBadTagException | InvalidKeyException | UnrecoverableKeyException lost) {
            return null;
        } catch (GeneralSecurityException | ProviderException error) {
            throw new IOException(NO_KEY_STORE, error);
        }
    }

    /** Writes the content. Fails when the phone is full; the old content then stays. */
    public void write(byte[] content) throws IOException {
        try {
            Cipher cipher = startEncrypting();
            byte[] encrypted = cipher.doFinal(content);
            byte[] kept = Arrays.copyOf(cipher.getIV(), NONCE_LENGTH + encrypted.length);
            System.arraycopy(encrypted, 0, kept, NONCE_LENGTH, encrypted.length);
            file.write(kept);
        } catch (GeneralSecurityException | ProviderException error) {
            throw new IOException(NO_KEY_STORE, error);
        }
    }

    public void delete() throws IOException {
        file.delete();
    }

    private static Cipher startEncrypting() throws GeneralSecurityException, IOException {
        try {
            return start(Cipher.ENCRYPT_MODE, null);
        } catch (InvalidKeyException | UnrecoverableKeyException lost) {
            // A new key is made. What the old one has encrypted is lost with it; what comes from now on needn't be.
            KeyStore keys = KeyStore.getInstance(KEY_STORE);
            keys.load(null);
            keys.deleteEntry(KEY);
            return start(Cipher.ENCRYPT_MODE, null);
        }
    }

    /** Makes the key's cipher ready. Without a nonce, the phone takes a new one. */
    private static Cipher start(int mode, GCMParameterSpec nonce) throws GeneralSecurityException, IOException {
        for (int pause : PAUSES) {
            try {
                return startAtOnce(mode, nonce);
            } catch (InvalidKeyException | UnrecoverableKeyException | ProviderException refused) {
                // Busy key stores refuse a key that they take a moment later. All that people keep hangs on it.
                SystemClock.sleep(pause);
            }
        }
        return startAtOnce(mode, nonce);
    }

    private static Cipher startAtOnce(int mode, GCMParameterSpec nonce) throws GeneralSecurityException, IOException {
        Cipher cipher = Cipher.getInstance(CIPHER);
        cipher.init(mode, provideKey(), nonce);
        return cipher;
    }

    private static synchronized Key provideKey() throws GeneralSecurityException, IOException {
        KeyStore keys = KeyStore.getInstance(KEY_STORE);
        keys.load(null);
        Key key = keys.getKey(KEY, null);
        if (key != null) return key;
        KeyGenerator generator = KeyGenerator.getInstance(KeyProperties.KEY_ALGORITHM_AES, KEY_STORE);
        int purposes = KeyProperties.PURPOSE_ENCRYPT | KeyProperties.PURPOSE_DECRYPT;
        KeyGenParameterSpec.Builder key256 = new KeyGenParameterSpec.Builder(KEY, purposes);
        key256.setBlockModes(KeyProperties.BLOCK_MODE_GCM);
        key256.setEncryptionPaddings(KeyProperties.ENCRYPTION_PADDING_NONE);
        key256.setKeySize(256);
        generator.init(key256.build());
        return generator.generateKey();
    }
}
