#pragma once

#include "api/APIErrorEvent.h"
#include "menu/shop/PurchaseQueue.h"

#include <optional>

/// Sells packs of gems through the platform's store.
///
/// What the store has charged is kept in a queue on the device, credited by the game server, and only then closed at
/// the store. Whatever ends the program in between, the next purchase, or the next look at the gems that are on sale,
/// goes on from there; the game server credits each purchase once.
class KestroInappUtil final : public Object {
public:
    static KestroInappUtil* getInstance();

    /// Buys a pack, after all that was left from earlier purchases. One of the two signals below follows.
    void buy(const std::string& productId);

    /// Goes on with what earlier purchases have left. True when there is something; then a signal follows, too.
    bool check_old_transaction();

    Signal<> SIGNAL_BUY_COMPLETE;
    Signal<> SIGNAL_ERROR; ///< the player knows why, unless another purchase is under way
    Signal<int> SIGNAL_GEMS_CHANGE;

    /// The gems that the last purchase has brought, with what was left of earlier ones.
    int gemsCredited() const { return _gemsCredited; }

private:
    KestroInappUtil();
    friend Ref<KestroInappUtil> make<KestroInappUtil>();

    /// What the store or the game server is asked for. A report about anything else comes too late.
    enum class Step { none, setup, products, restore, purchase, check, consume };

    StoreBilling* billing();
    void begin(const std::string& productId);
    void goOn();
    void initialSetup();
    void products_loadedHandler(const std::vector<std::string>& ids);
    void restorePurchases();
    void makePurchase();
    void purchase_successHandler(const std::vector<StorePurchase>& purchases);
    void SendProductToArdentideServer();
    void credited(int gems);
    void errorHandler(const APIErrorEvent& problem);
    void consumePurchase_successHandler();

    void complete();
    void error(const std::string& text);
    void finish();

    /// Binds a function to a report that ends a step.
    template <class... Args, class F>
    void at(Step step, Signal<Args...>& report, F function);

    Weak<StoreBilling> _billing; ///< whose reports are heard
    Step _step = Step::none;
    std::string _currentProductID; ///< still to be bought
    std::optional<PurchaseQueue> queFinishProducts;
    std::vector<std::string> products; ///< on sale
    bool isSetup = false;
    int _gemsCredited = 0;
};
