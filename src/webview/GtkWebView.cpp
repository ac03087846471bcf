#include "webview/GtkWebView.h"

#include "base/Timer.h"
#include "base/Trace.h"
#include "display/WebView.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <gdk/gdkx.h>
#include <gtk/gtk.h>
#include <webkit2/webkit2.h>

namespace {
SDL_Window* gameWindow = nullptr;

Window gameXWindow()
{
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (!gameWindow || !SDL_GetWindowWMInfo(gameWindow, &info) || info.subsystem != SDL_SYSWM_X11) return 0;
    return info.info.x11.window;
}

/// The toolkit draws with OpenGL too and leaves its own context behind; this brings back the game's.
struct KeepContext {
    SDL_GLContext context = SDL_GL_GetCurrentContext();
    ~KeepContext()
    {
        SDL_GL_MakeCurrent(gameWindow, nullptr); // or SDL believes that nothing has changed
        SDL_GL_MakeCurrent(gameWindow, context);
    }
};

bool supported()
{
    static const bool ready = [] {
        if (!gameXWindow()) return false;
        setenv("WEBKIT_DISABLE_DMABUF_RENDERER", "1", false); // or pages stay blank where no graphics card helps
        gdk_set_allowed_backends("x11");
        return gtk_init_check(nullptr, nullptr) == TRUE;
    }();
    return ready;
}

/// A popup window of the toolkit, made a child of the game's window so that it moves and closes with it.
class GtkWebView final : public WebView {
public:
    explicit GtkWebView(const Rect& place)
    {
        _window = gtk_window_new(GTK_WINDOW_POPUP);
        gtk_widget_set_app_paintable(_window, TRUE); // or it is white until the browser draws
        // Pages leave nothing behind: partner logins must not stay signed in for the next player.
        WebKitWebContext* const context = webkit_web_context_new_ephemeral();
        _page = WEBKIT_WEB_VIEW(webkit_web_view_new_with_context(context));
        g_object_unref(context);
        paper(0);
        gtk_container_add(GTK_CONTAINER(_window), GTK_WIDGET(_page));
        g_signal_connect(_page, "notify::uri", G_CALLBACK(addressChanged), this);
        g_signal_connect(_page, "load-changed", G_CALLBACK(loadChanged), this);
        g_signal_connect(_page, "load-failed", G_CALLBACK(loadFailed), this);
        gtk_widget_realize(_window);
        reparent();
        this->place(place);
        gtk_widget_show_all(_window);
    }

    ~GtkWebView() override { close(); }

    void destroy() override
    {
        close();
        WebView::destroy();
    }

    void load(const std::string& address) override
    {
        if (_window) webkit_web_view_load_uri(_page, address.c_str());
    }

    void place(const Rect& place) override
    {
        _place = place;
        if (!_window) return;
        constexpr double layout = 540; // this wide for the page, so that its texts are as large as the game's own
        webkit_web_view_set_zoom_level(_page, place.width / layout);
        const auto whole = [](double value) { return static_cast<int>(std::lround(value)); };
        gtk_window_resize(GTK_WINDOW(_window), std::max(1, whole(place.width)), std::max(1, whole(place.height)));
        gtk_window_move(GTK_WINDOW(_window), whole(place.x), whole(place.y));
    }

    Rect place() const override { return _place; }

    void visible(bool value) override
    {
        if (_window) gtk_widget_set_visible(_window, value);
    }

    void focus() override
    {
        if (!_window) return;
        typedInto = this;
        gtk_widget_grab_focus(GTK_WIDGET(_page));
        GdkWindow* window = gtk_widget_get_window(_window);
        gdk_x11_display_error_trap_push(gdk_window_get_display(window));
        XSetInputFocus(GDK_WINDOW_XDISPLAY(window), GDK_WINDOW_XID(window), RevertToParent, CurrentTime);
        gdk_x11_display_error_trap_pop_ignored(gdk_window_get_display(window));
    }

    static inline Weak<GtkWebView> typedInto; ///< has the keyboard whenever the game has it

    /// Desktops give the keyboard to the game's own window, some of them with each click.
    void keepFocus()
    {
        if (!gtk_widget_get_visible(_window)) return;
        Window focused = 0;
        int revertsTo = 0;
        XGetInputFocus(GDK_WINDOW_XDISPLAY(gtk_widget_get_window(_window)), &focused, &revertsTo);
        if (focused == gameXWindow()) focus();
    }

private:
    static void addressChanged(WebKitWebView* page, GParamSpec*, GtkWebView* self)
    {
        const char* address = webkit_web_view_get_uri(page);
        const Ref<GtkWebView> alive = self;
        if (address) self->locationChanged().dispatch(address);
    }

    /// Dark while the player waits, white below a page, which may count on it.
    static void loadChanged(WebKitWebView*, WebKitLoadEvent event, GtkWebView* self)
    {
        if (event == WEBKIT_LOAD_STARTED) cancelAndClear(self->_retry);
        if (event == WEBKIT_LOAD_COMMITTED) self->paper(1);
    }

    /// A server that breaks off is soon back, while the browser's own error would stay.
    static gboolean loadFailed(WebKitWebView*, WebKitLoadEvent, const char* address, GError* error, GtkWebView* self)
    {
        const bool isWanted = error->domain == WEBKIT_POLICY_ERROR ||
                              g_error_matches(error, WEBKIT_NETWORK_ERROR, WEBKIT_NETWORK_ERROR_CANCELLED);
        if (isWanted) return FALSE;
        self->_retry = after(1s, self, [self, again = std::string(address)] { self->load(again); });
        return TRUE;
    }

    void paper(double light)
    {
        const GdkRGBA colour{light, light, light, 1};
        webkit_web_view_set_background_color(_page, &colour);
    }

    void reparent()
    {
        GdkWindow* window = gtk_widget_get_window(_window);
        GdkDisplay* display = gdk_window_get_display(window);
        gdk_x11_display_error_trap_push(display);
        XReparentWindow(GDK_WINDOW_XDISPLAY(window), GDK_WINDOW_XID(window), gameXWindow(), 0, 0);
        XSync(GDK_WINDOW_XDISPLAY(window), False);
        if (gdk_x11_display_error_trap_pop(display)) trace("The web page could not be put into the game's window");
    }

    void close()
    {
        if (!_window) return;
        const KeepContext keep;
        g_signal_handlers_disconnect_by_data(_page, this);
        keepCopiedText();
        gtk_widget_destroy(std::exchange(_window, nullptr));
    }

    /// The game can't ask the toolkit for it later: both wait for each other on the same thread.
    static void keepCopiedText()
    {
        GdkWindow* const owner = gdk_selection_owner_get(GDK_SELECTION_CLIPBOARD);
        if (!owner || gdk_window_get_window_type(owner) == GDK_WINDOW_FOREIGN) return; // copied elsewhere
        if (char* text = gtk_clipboard_wait_for_text(gtk_clipboard_get(GDK_SELECTION_CLIPBOARD))) {
            SDL_SetClipboardText(text);
            g_free(text);
        }
    }

    GtkWidget* _window = nullptr;
    WebKitWebView* _page = nullptr;
    Rect _place;
    TimerId _retry = 0;
};

bool started = false; // the toolkit wakes with the first page

Ref<WebView> open(const Rect& place)
{
    started = true;
    const KeepContext keep;
    return make<GtkWebView>(place);
}

void work()
{
    if (GtkWebView::typedInto) GtkWebView::typedInto->keepFocus();
    if (!started || !gtk_events_pending()) return;
    const KeepContext keep;
    while (gtk_events_pending()) gtk_main_iteration_do(FALSE);
}
}

void installGtkWebView(SDL_Window* window)
{
    gameWindow = window;
    WebView::browser() = {supported, open, work};
}
