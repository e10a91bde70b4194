using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>Asks who has won some matches what he thinks of the game. The configuration switches it, and the services say when.</summary>
static class RateUs
{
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

    /// <returns>The letter, if the player writes one.</returns>
    internal static BasePanel? showRateUsFeedback() => letter;

    static void Complain(int index, int stars, string comment)
    {
        PHPCommunicator.Send(new Complain { answer = index + 1, star = stars, comment = comment }, _ =>
        {
            if (index == 0)
                MessageBox.Show(MessageBox.Type.Info, "", Localization.Localize("rate_us_thanks"));
        });
        SetEvent(RATEUSFEEDBACK, [$"{index + 1}", $"{stars}"]);
    }
}
