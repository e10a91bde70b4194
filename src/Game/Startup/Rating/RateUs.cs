using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>Asks who has won some matches what he thinks of the game. The configuration switches it, and the services say when.</summary>
static class RateUs
{
    /// <summary>Seconds until what was written is sent again.</summary>
    const float pause = 5;

    /// <summary>Opened by the answer that there is something to tell.</summary>
    static RateUsFeedback? letter;

    /// <returns>The question, if it is due.</returns>
    internal static BasePanel? showRateUs()
    {
        letter = null;
        if (!GameVars.wRateUs || AccountUserLoginData.IfAny is not { offlineMode: false, Record.user_rate: true } account)
            return null;
        account.Record.user_rate = false;
        var town = GuiOrganize.instance!;
        return town.Put(new RateUsPopup(index =>
        {
            PHPCommunicator.Send(new AnswerRating { answer = index + 1 });
            SetEvent(RATEUS, $"{index + 1}");
            if (index == 0)
                StoreUtils.RateTheApp();
            else if (index == 1)
                letter = town.Put(new RateUsFeedback(Complain));
        }));
    }

    /// <summary>The thanks are to come: they would lie over the next page.</summary>
    internal static bool IsSending { get; private set; }

    /// <returns>The letter, if the player writes one.</returns>
    internal static BasePanel? showRateUsFeedback() => letter;

    static void Complain(int index, int stars, string comment)
    {
        IsSending = index == 0;
        Send(new() { answer = index + 1, star = stars, comment = comment }, isMeant: index == 0);
        SetEvent(RATEUSFEEDBACK, [$"{index + 1}", $"{stars}"]);
    }

    /// <summary>Nobody is asked a second time, so it is sent until somebody is there to take it.</summary>
    static void Send(Complain written, bool isMeant) => PHPCommunicator.Send(written, _ =>
    {
        IsSending = false;
        if (isMeant && GuiOrganize.instance != null) // no box lies over a match
            MessageBox.Show(MessageBox.Type.Info, "", Localization.Localize("rate_us_thanks"));
    }, (_, status) =>
    {
        IsSending = false;
        if (status is 0 or >= 500)
            AccountUserLoginData.IfAny?.After(pause, () => Send(written, isMeant));
    }, isQuiet: true);
}
