import Capacitor
import WebKit

class AppViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        webView?.configuration.userContentController.add(SwipeBack(), name: "swipeBack")
        keepFramesFromPhone()
        serveHostedPages()
    }

    /// Web pages in frames could else call the plug-ins as the app does.
    private func keepFramesFromPhone() {
        guard let webView = webView, let plugins = webView.navigationDelegate as? WKScriptMessageHandler else { return }
        let messages = webView.configuration.userContentController
        messages.removeScriptMessageHandler(forName: "bridge")
        messages.add(AppMessages(to: plugins), name: "bridge")
    }

    /// Hosted pages know no app: this script hands them its calls, and their answers back.
    private func serveHostedPages() {
        guard let file = Bundle.main.url(forResource: "hostedPage", withExtension: "js", subdirectory: "public"),
              let script = try? String(contentsOf: file, encoding: .utf8) else {
            CAPLog.print("The script for hosted pages is missing")
            return
        }
        webView?.configuration.userContentController.addUserScript(
            WKUserScript(source: script, injectionTime: .atDocumentStart, forMainFrameOnly: false)
        )
    }
}

/// Lets the app's own messages through, and none from a page in a frame.
private class AppMessages: NSObject, WKScriptMessageHandler {
    private weak var plugins: WKScriptMessageHandler?

    init(to plugins: WKScriptMessageHandler) {
        self.plugins = plugins
    }

    func userContentController(_ controller: WKUserContentController, didReceive message: WKScriptMessage) {
        guard message.frameInfo.isMainFrame else { return }
        plugins?.userContentController(controller, didReceive: message)
    }
}

/// A sideways swipe closes the page on top. The app tells whether one lies below.
private class SwipeBack: NSObject, WKScriptMessageHandler {
    func userContentController(_ controller: WKUserContentController, didReceive message: WKScriptMessage) {
        guard message.frameInfo.isMainFrame, let allowed = message.body as? Bool else { return }
        message.webView?.allowsBackForwardNavigationGestures = allowed
    }
}
