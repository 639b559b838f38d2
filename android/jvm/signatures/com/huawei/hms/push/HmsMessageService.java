package com.huawei.hms.push;
public abstract class HmsMessageService extends android.app.Service {
public HmsMessageService() {  }
public void onMessageReceived(com.huawei.hms.push.RemoteMessage p0) {}
public void onNewToken(String p0) {}
public void onNewToken(String p0, android.os.Bundle p1) {}
}
