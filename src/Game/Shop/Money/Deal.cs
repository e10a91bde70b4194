using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>
/// All that costs something goes through here: the price is booked at once, the services are asked, and whatever goes wrong brings it back.
/// The same wish is sent once until its answer is there, so that twenty quick presses buy once, also from a page that was closed and opened again.
/// An answer that gets lost is asked for again under the deal's own name, by which the services know what they have done already.
/// They are told the price, too, and take no more.
/// </summary>
public static class Deal
{
    /// <summary>Seconds between two tries, and until the player hears that nobody answers.</summary>
    const float pause = 1.5f, patience = 9;

    /// <summary>What is asked for at the moment, by the player who is logged in.</summary>
    static Dictionary<string, Wish> Waiting => AccountUserLoginData.Instance.Deals.Waiting;

    /// <summary>Deals of which nobody knows whether they were made.</summary>
    static Dictionary<string, string> Unheard => AccountUserLoginData.Instance.Deals.Unheard;

    /// <param name="price">Exactly what was shown; 0 for what is free. The coins fly to what was pressed.</param>
    /// <param name="by">What was pressed: it shows that an answer is awaited, and tells what went wrong.</param>
    /// <param name="done">With the answer, also after the page has been closed. The account's purse is up to date by then, with all that was won.</param>
    /// <param name="book">Shows the thing as bought (true) before the answer is there, and takes that back (false) if there will be none.</param>
    /// <param name="failed">Without an answer, when all has been given back.</param>
    /// <param name="refused">What the player reads if the services refuse; else a general word.</param>
    /// <returns>Whether the services have been asked.</returns>
    public static bool Make<TAnswer>(IChange<TAnswer> ask, int price, CurrencyType currency, Element by,
        Action<TAnswer>? done = null, Action<bool>? book = null, Action? failed = null, string? refused = null) =>
        Change(ask, price, currency, by, done, book, failed, refused);

    /// <summary>The same for what is always paid in the same currency.</summary>
    public static bool Make<TAnswer>(IBuy<TAnswer> ask, int price, Element by, Action<TAnswer>? done = null, Action<bool>? book = null, Action? failed = null) =>
        Change(ask, price, UICoinHandler.TypeOf(ask.Currency), by, done, book, failed, refused: null);

    static bool Change<TAnswer>(IChange<TAnswer> ask, int price, CurrencyType currency, Element by, Action<TAnswer>? done, Action<bool>? book, Action? failed,
        string? refused) =>
        Begin(ask.Request, Records.WriteFields(ask), price, currency, by, book, PHPCommunicator.SendRequest, answer =>
        {
            var account = AccountUserLoginData.Instance;
            if (!account.TakePurse(answer))
                account.AddCurrencyType(price, currency); // the newer one has overtaken this answer: there it was paid already, and was taken off once more
            done?.Invoke(PHPCommunicator.AnswerOf<TAnswer>(answer));
        }, (_, status) =>
        {
            if (status != 0)
                Tell(by, refused ?? (price > 0 ? "ask_failed" : "did_not_arrive"));
            if (status != 0 && price > 0)
                LoginManager.Instance.OrNull()?.SoftLogin(); // he may have less than he believes, or it costs more than he has read
            failed?.Invoke();
        });

    /// <summary>The same for the older forms. They answer a refusal as they answer all else, so the caller has to know it.</summary>
    /// <param name="isGranted">Whether such an answer says that the thing was bought.</param>
    /// <param name="refused">With what the services have said, or without a word if they said nothing. All has been given back.</param>
    public static bool MakeByForm<TForm>(TForm form, int price, Element by,
        Predicate<string> isGranted, Action<string> done, Action<string> refused) where TForm : IForm, IPriced
    {
        var known = AccountUserLoginData.Instance.PurseCount;
        return Begin(form.Request, Records.WriteFields(form), price, UICoinHandler.TypeOf(form.Currency), by, null, Send, answer =>
        {
            if (AccountUserLoginData.Instance.PurseCount != known) // these answers don't tell whether it was paid there already
                PHPCommunicator.Read(new ReadPlayer(), _ => { }, isQuiet: true);
            done(answer);
        }, (answer, status) => refused(status == 0 ? "" : answer));

        void Send(string name, Dictionary<string, object?> values, Action<string>? answered, Action<string, long>? failed, bool isQuiet) =>
            PHPCommunicator.SendForm(name, values, answer =>
            {
                if (isGranted(answer))
                    answered?.Invoke(answer);
                else
                    failed?.Invoke(answer, PHPCommunicator.OK_CODE);
            }, failed, isQuiet);
    }

    /// <summary>One of the ways to ask the services.</summary>
    delegate void Way(string request, Dictionary<string, object?> fields, Action<string>? answered, Action<string, long>? failed, bool isQuiet);

    /// <param name="failed">With the last answer and its status, 0 if there was none.</param>
    static bool Begin(string request, Dictionary<string, object?> fields, int price, CurrencyType currency, Element by, Action<bool>? book,
        Way way, Action<string> done, Action<string, long> failed)
    {
        var account = AccountUserLoginData.Instance;
        var name = request + Http.Query(fields);
        if (Waiting.TryGetValue(name, out var same))
        {
            same.Signs.Add(Sign(by));
            return false;
        }
        if (by.IsFresh || by is Button && Waiting.Values.Any(wish => wish.By == by)) // one at a time, and the answer wants to be seen
            return false;
        if (account.offlineMode && PHPCommunicator.StandIn is null)
        {
            by.Refuse();
            Hints.Tell(by, "needs_others");
            return false;
        }
        if (account.Purse(currency) < price)
        {
            by.Refuse();
            LackOfFunds.Tell(currency, by);
            return false;
        }
        Waiting[name] = new(price, currency, by, [Sign(by)]);
        Fly(price, currency, by, isBack: false);
        account.AddCurrencyType(-price, currency);
        book?.Invoke(true);
        var deal = Unheard.TryGetValue(name, out var lost) ? lost : Guid.NewGuid().ToString("N");
        Ask(way, request, new(fields) { ["deal"] = deal, [Sum.Field] = $"{price} {(currency.Currency() ?? Currency.Soft).InRequests()}" }, Clock.Real + patience, answer =>
        {
            End(name);
            Unheard.Remove(name);
            if (by is Button && by != null)
                by.MeansSomethingNew(); // another one, perhaps at another price
            done(answer);
        }, (answer, status) =>
        {
            End(name);
            Fly(price, currency, by, isBack: true);
            account.AddCurrencyType(price, currency);
            book?.Invoke(false);
            if (status == 0)
                FindOut(name, deal);
            failed(answer, status);
        });
        return true;
    }

    static void Ask(Way way, string request, Dictionary<string, object?> fields, double until, Action<string> answered, Action<string, long> failed) =>
        way(request, fields, answered, (answer, status) =>
        {
            if (status == 0 && Clock.Real < until)
                AccountUserLoginData.Instance.After(pause, () => Ask(way, request, fields, until, answered, failed));
            else
                failed(answer, status);
        }, true);

    /// <summary>What the player has is asked for until somebody answers. If he wants the same before that, it is the same deal.</summary>
    static void FindOut(string name, string deal)
    {
        BackendAnswers.TellOfSilence();
        Unheard[name] = deal;
        if (Unheard.Count == 1)
            Look();

        static void Look() => PHPCommunicator.Read(new ReadPlayer(), _ =>
        {
            Unheard.Clear();
            CardsParamsCalculator.LoadOwnedItems(null);
            LoginManager.Instance.OrNull()?.SoftLogin();
        }, (_, status) =>
        {
            if (status == 0)
                AccountUserLoginData.Instance.After(pause, Look);
            else
                Unheard.Clear();
        }, isQuiet: true);
    }

    /// <summary>
    /// Asks what he has. An answer that was given before a deal, and comes after it, would take away again what he has just got: it is asked for once more,
    /// but not for ever, for a deal may itself wait for a log-in. Of a lost answer no box tells: he has pressed nothing, or would take it for that of his deal.
    /// </summary>
    internal static void Read<TAnswer>(IRead<TAnswer> ask, Action<TAnswer> done, Action<string, long>? failed = null, int tries = 5)
    {
        const float soon = 0.3f;
        var account = AccountUserLoginData.Instance;
        var (made, since) = (account.Deals.Made, Clock.Real);
        PHPCommunicator.Read(ask, answer =>
        {
            if (tries == 1 || account.Deals.Made == made && account.Deals.Waiting.Count == 0)
                done(answer);
            else
                Again(tries - 1);
        }, (text, status) =>
        {
            if (tries > 1 && status == 0 && Clock.Real - since < patience) // else he has waited long enough
                Again(tries - 1);
            else
                failed?.Invoke(text, status);
        }, isQuiet: true);

        void Again(int left) => account.After(soon, () => Read(ask, done, failed, left));
    }

    /// <summary>Paid here, and not yet confirmed.</summary>
    public static int UnderWay(CurrencyType currency) => Waiting.Values.Where(wish => wish.Currency == currency).Sum(wish => wish.Price);

    static void Fly(int price, CurrencyType currency, Element by, bool isBack)
    {
        if (price == 0 || by == null || !by.IsSeen || CurrencyPanelUI.Beside(by)?.GetMoneyButton(currency) is not { Element.IsActive: true } purse)
            return;
        var thing = MoneyButton.Of(by);
        UICoinHandler.SpendMoney(isBack ? thing : purse, isBack ? purse : thing, price, currency, animateDestination: isBack, isHeard: false);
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

    /// <summary>Larger than many a button, which must not grow with it.</summary>
    static Spinner Sign(Element by) => by.Put(new Spinner { IsFree = true, Dock = Dock.Centre, Margin = -32, Scale = new(0.7f) });

    static void End(string name)
    {
        if (!Waiting.Remove(name, out var wish))
            return;
        AccountUserLoginData.Instance.Deals.Made++;
        foreach (var sign in wish.Signs)
            if (sign != null)
                sign.Destroy();
    }

    /// <param name="Signs">On all buttons that were pressed for it.</param>
    internal sealed record Wish(int Price, CurrencyType Currency, Element By, List<Element> Signs);

    /// <summary>What lies between a player and the services.</summary>
    internal sealed record Open(Dictionary<string, Wish> Waiting, Dictionary<string, string> Unheard)
    {
        internal int Made { get; set; }

        /// <summary>On what he has said that he means to spend gems and dust.</summary>
        internal HashSet<string> Meant { get; } = [];
    }
}
