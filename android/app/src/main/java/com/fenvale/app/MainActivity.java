package com.fenvale.app;

import android.os.Bundle;
import androidx.webkit.WebViewCompat;
import androidx.webkit.WebViewFeature;
import com.getcapacitor.BridgeActivity;
import com.getcapacitor.Logger;
import java.io.IOException;
import java.io.InputStream;
import java.util.Collections;
import java.util.Scanner;

public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        if (bridge != null && WebViewFeature.isFeatureSupported(WebViewFeature.DOCUMENT_START_SCRIPT)) serveHostedPages();
    }

    /** Hosted pages know no app: this script hands them its calls, and their answers back. */
    private void serveHostedPages() {
        try (InputStream script = getAssets().open("public/hostedPage.js"); Scanner text = new Scanner(script, "UTF-8")) {
            WebViewCompat.addDocumentStartJavaScript(
                bridge.getWebView(),
                text.useDelimiter("\\A").next(),
                Collections.singleton("*")
            );
        } catch (IOException error) {
            Logger.error("The script for hosted pages is missing", error);
        }
    }
}
