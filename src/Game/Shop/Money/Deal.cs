using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>
/// All that costs something goes through here: the price is booked at once, the services are asked, and whatever goes wrong brings it back.
/// The same wish is sent once until its answer is there, so that twenty quick presses buy once, also from a page that was closed and opened again.
/// </summary>
public static class Deal
{
    /// <summary>An answer may come between the two presses of a double click, which is one wish all the same.</summary>
    const float doubleClick = 0.4f;

    static (Canvas? On, string Name, double Pressed) last;

    /// <summary>What is asked for at the moment.</summary>
    static readonly Dictionary<string, Wish> waiting = [];

    /// <summary>What to do when the player lacks something: the shop leads him to where there is more of it.</summary>
    public static Action<CurrencyType, Element> Lacking { get; set; } = LackOfFunds.Tell;

    /// <param name="price">Exactly what was shown; 0 for what is free. The coins fly to what was pressed.</param>
    /// <param name="by">What was pressed: it shows that an answer is awaited, and tells what went wrong.</param>
    /// <param name="done">With the answer, also after the page has been closed. The account's purse is up to date by then, with all that was won.</param>
    /// <param name="book">Shows the thing as bought (true) before the answer is there, and takes that back (false) if there will be none.</param>
    /// <param name="failed">Without an answer, when all has been given back.</param>
    /// <param name="refused">What the player reads if the services refuse; else a general word.</param>
    /// <returns>Whether the services have been asked.</returns>
    public static bool Make(string request, Dictionary<string, object?> fields, int price, CurrencyType currency, Element by,
        Action<string>? done = null, Action<bool>? book = null, Action? failed = null, string? refused = null)
    {
        var account = AccountUserLoginData.Instance;
        var name = request + Http.Query(fields);
        if (waiting.TryGetValue(name, out var same))
        {
            same.Signs.Add(Sign(by));
            return false;
        }
        if (last.On is not null && last.On == by.Canvas && last.Name == name && Clock.Real - last.Pressed < doubleClick)
            return false;
        if (account.Purse(currency) < price)
        {
            by.Refuse();
            Lacking(currency, by);
            return false;
        }
        last = (by.Canvas, name, Clock.Real);
        waiting[name] = new(price, currency, [Sign(by)]);
        Fly(price, currency, by, isBack: false);
        account.AddCurrencyType(-price, currency);
        book?.Invoke(true);
        PHPCommunicator.SendRequest(request, fields, answer =>
        {
            End(name);
            account.TakePurse(answer);
            done?.Invoke(answer);
        }, (_, status) =>
        {
            End(name);
            last = default;
            Fly(price, currency, by, isBack: true);
            account.AddCurrencyType(price, currency);
            book?.Invoke(false);
            if (status != 0) // that nobody answers is told by a box
                Tell(by, refused ?? (price > 0 ? "ask_failed" : "did_not_arrive"));
            failed?.Invoke();
        }, isQuiet: true);
        return true;
    }

    /// <summary>Paid here, and not yet confirmed.</summary>
    public static int UnderWay(CurrencyType currency) => waiting.Values.Where(wish => wish.Currency == currency).Sum(wish => wish.Price);

    static void Fly(int price, CurrencyType currency, Element by, bool isBack)
    {
        if (price == 0 || by == null || !by.IsSeen || CurrencyPanelUI.Beside(by)?.GetMoneyButton(currency) is not { Element.IsActive: true } purse)
            return;
        var thing = MoneyButton.Of(by);
        UICoinHandler.SpendMoney(isBack ? thing : purse, isBack ? purse : thing, price, currency, animateDestination: isBack);
    }

    /// <summary>At the button, if it is still there.</summary>
    static void Tell(Element by, string key)
    {
        if (by == null || !by.IsActiveInScene)
        {
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize("ERROR"), Localization.Localize(key));
            return;
        }
        by.Refuse();
        Hints.Tell(by, key);
    }

    static Spinner Sign(Element by) => by.Put(new Spinner { IsFree = true, Dock = Dock.Centre, Scale = new(0.7f) });

    static void End(string name)
    {
        if (!waiting.Remove(name, out var wish))
            return;
        foreach (var sign in wish.Signs)
            if (sign != null)
                sign.Destroy();
    }

    /// <param name="Signs">On all buttons that were pressed for it.</param>
    sealed record Wish(int Price, CurrencyType Currency, List<Element> Signs);
}
