package com.huawei.hms.push;
public class RemoteMessage {
RemoteMessage() {  }
public String getData() { return null; }
}
