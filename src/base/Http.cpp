#include "base/Http.h"

#include "base/Background.h"
#include "base/Encoding.h"

#include <curl/curl.h>
#include <mutex>
#include <thread>
#include <unordered_map>

namespace {
constexpr std::size_t longestReply = 64 << 20;

/// A request on its way. The network's thread owns it.
struct Transfer {
    int id;
    HttpRequest request;
    std::string form;
    std::string body;
    CURL* handle = nullptr;
    BackgroundWork work; // a stepped clock waits for it

    Transfer(int id, HttpRequest request) : id(id), request(std::move(request)) {}
    ~Transfer() { curl_easy_cleanup(handle); }

    void prepare(CURLSH* cookies);
};

std::size_t receive(const char* data, std::size_t, std::size_t size, std::string* body)
{
    if (body->size() + size > longestReply) return 0; // ends the transfer with an error
    body->append(data, size);
    return size;
}

void Transfer::prepare(CURLSH* cookies)
{
    handle = curl_easy_init();
    const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };

    for (const auto& [name, value] : request.parameters)
        form += (form.empty() ? "" : "&") + toUrlPart(name) + '=' + toUrlPart(value);
    auto address = request.address;
    if (request.post)
        set(CURLOPT_POSTFIELDS, form.c_str());
    else if (!form.empty())
        address += (address.find('?') == std::string::npos ? '?' : '&') + form;
    set(CURLOPT_URL, address.c_str());

    if (request.cookies) {
        set(CURLOPT_SHARE, cookies);
        set(CURLOPT_COOKIEFILE, "");
    }
    if (address.starts_with("http://127.0.0.1")) set(CURLOPT_NOPROXY, "*");
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 5L);
    set(CURLOPT_NOSIGNAL, 1L);
    const auto patience = static_cast<long>(request.timeout.count() * 1000);
    // A firewall may say nothing at all, and the player waits; but a second name server is asked after five seconds.
    set(CURLOPT_CONNECTTIMEOUT_MS, patience / 2);
    set(CURLOPT_LOW_SPEED_LIMIT, 1L); // a slow line may take its time, as long as something comes
    set(CURLOPT_LOW_SPEED_TIME, std::max(1L, patience / 1000));
    set(CURLOPT_WRITEFUNCTION, receive);
    set(CURLOPT_WRITEDATA, &body);
    set(CURLOPT_PRIVATE, this);
}

/// The requests that somebody waits for. Only the frames' thread touches them.
auto& awaited()
{
    static auto* callbacks = new std::unordered_map<int, Callback<HttpReply&>>;
    return *callbacks;
}

void deliver(int id, HttpReply reply)
{
    if (auto waiting = awaited().extract(id)) waiting.mapped().finish(reply);
}

/// Runs all transfers on a thread of its own, so that they go on whatever the frames do.
class Network {
public:
    Network()
    {
        curl_share_setopt(_cookies, CURLSHOPT_SHARE, CURL_LOCK_DATA_COOKIE);
        std::thread([this] { run(); }).detach();
    }

    void start(std::shared_ptr<Transfer> transfer)
    {
        order([this, transfer = std::move(transfer)] {
            transfer->prepare(_cookies);
            curl_multi_add_handle(_multi, transfer->handle);
            _transfers.emplace(transfer->id, transfer);
        });
    }

    void close(int id)
    {
        order([this, id] {
            if (const auto transfer = _transfers.find(id); transfer != _transfers.end()) remove(*transfer->second);
        });
    }

private:
    void order(std::function<void()> order)
    {
        std::lock_guard lock(_mutex);
        _orders.push_back(std::move(order));
        curl_multi_wakeup(_multi);
    }

    std::vector<std::function<void()>> takeOrders()
    {
        std::lock_guard lock(_mutex);
        return std::exchange(_orders, {});
    }

    void run()
    {
        for (;;) {
            for (const auto& order : takeOrders()) order();

            int count = 0;
            curl_multi_perform(_multi, &count);
            while (const auto* message = curl_multi_info_read(_multi, &count))
                if (message->msg == CURLMSG_DONE) finish(message->easy_handle, message->data.result);
            curl_multi_poll(_multi, nullptr, 0, 1000, nullptr);
        }
    }

    void finish(CURL* handle, CURLcode result)
    {
        Transfer* transfer = nullptr;
        long status = 0;
        curl_easy_getinfo(handle, CURLINFO_PRIVATE, &transfer);
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        HttpReply reply{std::move(transfer->body), {}};
        if (result != CURLE_OK)
            reply.error = curl_easy_strerror(result);
        else if (status >= 400)
            reply.error = "HTTP status " + std::to_string(status);
        post([id = transfer->id, reply = std::move(reply)] { deliver(id, reply); });
        remove(*transfer);
    }

    void remove(const Transfer& transfer)
    {
        curl_multi_remove_handle(_multi, transfer.handle);
        _transfers.erase(transfer.id);
    }

    CURLM* _multi = curl_multi_init();
    CURLSH* _cookies = curl_share_init();
    std::unordered_map<int, std::shared_ptr<Transfer>> _transfers;
    std::mutex _mutex;
    std::vector<std::function<void()>> _orders;
};

Network& network()
{
    static auto* network = new Network; // its thread runs until the process ends
    return *network;
}

/// Lives as long as somebody could be called back.
struct Interest {
    explicit Interest(int id) : id(id) {}
    ~Interest()
    {
        if (awaited().erase(id) > 0) network().close(id);
    }
    const int id;
};
}

Callback<HttpReply&> fetch(HttpRequest request, Object* owner, std::function<void(HttpReply&)> done)
{
    static int lastId = 0;
    const int id = ++lastId;
    const auto interest = std::make_shared<Interest>(id);
    const Callback<HttpReply&> callback(owner, [interest, done = std::move(done)](HttpReply& reply) { done(reply); });
    awaited().emplace(id, callback);
    network().start(std::make_shared<Transfer>(id, std::move(request)));
    return callback;
}
