using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>Asks who has won some matches what he thinks of the game, when he has nothing else to read. The configuration switches it.</summary>
public sealed class RateUs : Component
{
    /// <summary>Seconds without a word in the town.</summary>
    const float quiet = 3;

    float left = quiet;

    static bool IsDue => GameVars.wRateUs && AccountUserLoginData.IfAny is { offlineMode: false, Record.user_rate: true };

    protected override void Step()
    {
        base.Step();
        var town = GuiOrganize.instance.OrNull();
        if (!IsDue || town is not { MainMenu.isDisplayed: true } || MatchMeAcceptPanel.isOpen || MessageBox.instance is { IsActive: true })
        {
            left = quiet;
            return;
        }
        left -= Clock.Delta;
        if (left > 0)
            return;
        AccountUserLoginData.Instance.Record.user_rate = false;
        town.Put(new RateUsPopup(index =>
        {
            PHPCommunicator.SendRequest(APIServices.playersRatingAnswer, new() { [APIServices.kAnswer] = index + 1 });
            SetEvent(RATEUS, $"{index + 1}");
            if (index == 0)
                StoreUtils.RateTheApp();
            else if (index == 1)
                town.Put(new RateUsFeedback(Complain));
        }));
    }

    static void Complain(int index, int stars, string comment)
    {
        PHPCommunicator.SendRequest(APIServices.playersRatingComplain, new()
        {
            [APIServices.kAnswer] = index + 1, [APIServices.kStar] = stars, [APIServices.kComment] = comment
        });
        SetEvent(RATEUSFEEDBACK, [$"{index + 1}", $"{stars}"]);
        if (index == 0)
            MessageBox.Show(MessageBox.Type.Info, "Ruckus", Localization.Localize("rate_us_thanks"));
    }
}
