using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Deals packed cards where there are no services.</summary>
public sealed class TestDrawingCards : Component
{
    const int player = 6004;

    static TestDrawingCards? instance => World.Only<TestDrawingCards>();

    public static bool IsThere => AccountUserLoginData.IsOffline && instance is not null;

    public AfterGameCardsManager cm { get; } = new() { Save = (_, isSaved) => isSaved(true) };

    protected override void Started()
    {
        if (!AccountUserLoginData.IsOffline)
            return;
        cm.SetPlayerID(player);
        cm.SetHero(GameVars.TypeOfHero.chimney);
        cm.TESTPANEL(() => cm.SetDrawNumber(1, isExtra: false));
    }

    /// <summary>Empty when services deal, or when none is left.</summary>
    public static string DrawCard() => Tell(cards => cards.DrawCard());
    public static string DrawCardExtra() => Tell(cards => cards.DrawExtra());

    static string Tell(Func<AfterGameCardsManager, AfterGameCardObject?> draw)
    {
        if (!AccountUserLoginData.IsOffline || instance is not { } dealer)
            return "";
        if (draw(dealer.cm) is { } card)
            return card.ToJson(false, 0);
        Log.Info("WTF ");
        return "";
    }
}
