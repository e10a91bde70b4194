using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>
/// All that costs something goes through here: the price is booked at once, the services are asked, and whatever goes wrong brings it back.
/// The same wish is sent once until its answer is there, so that twenty quick presses buy once, also from a page that was closed and opened again.
/// </summary>
public static class Deal
{
    /// <summary>What is asked for at the moment, with the signs on its buttons that say so.</summary>
    static readonly Dictionary<string, List<Element>> waiting = [];

    /// <summary>What to do when the player lacks something: the shop leads him to where there is more of it.</summary>
    public static Action<CurrencyType, Element>? Lacking { get; set; }

    /// <param name="price">Exactly what was shown; 0 for what is free.</param>
    /// <param name="by">What was pressed: it shows that an answer is awaited, and tells what went wrong.</param>
    /// <param name="done">With the answer, also after the page has been closed.</param>
    /// <param name="book">Shows the thing as bought (true) before the answer is there, and takes that back (false) if there will be none.</param>
    /// <returns>Whether the services have been asked.</returns>
    public static bool Make(string request, Dictionary<string, object?> fields, int price, CurrencyType currency, Element by,
        Action<string>? done = null, Action<bool>? book = null)
    {
        var account = AccountUserLoginData.Instance;
        var wish = request + Http.Query(fields);
        if (waiting.TryGetValue(wish, out var signs))
        {
            signs.Add(Sign(by));
            return false;
        }
        if (account.Purse(currency) < price)
        {
            by.Refuse();
            if (Lacking is { } lead)
                lead(currency, by);
            else
                Hints.Tell(by, "not_enough_money");
            return false;
        }
        waiting[wish] = [Sign(by)];
        account.AddCurrencyType(-price, currency);
        book?.Invoke(true);
        PHPCommunicator.SendRequest(request, fields, answer =>
        {
            End(wish);
            done?.Invoke(answer);
        }, (_, status) =>
        {
            End(wish);
            account.AddCurrencyType(price, currency);
            book?.Invoke(false);
            if (status != 0) // that nobody answers is told by a box
                Tell(by, price > 0 ? "ask_failed" : "did_not_arrive");
        }, isQuiet: true);
        return true;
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

    static void End(string wish)
    {
        if (!waiting.Remove(wish, out var signs))
            return;
        foreach (var sign in signs)
            if (sign != null)
                sign.Destroy();
    }
}
