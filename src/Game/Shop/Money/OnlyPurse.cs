using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>For what brings a purse of its own: that of the page below would look out from behind it.</summary>
sealed class OnlyPurse : ElementComponent
{
    CurrencyPanelUI[] others = [];

    protected override void Started()
    {
        var own = Element.Below<CurrencyPanelUI>().ToHashSet();
        others = [.. Element.Canvas?.Below<CurrencyPanelUI>().Where(purse => purse.IsSeen && !own.Contains(purse)) ?? []];
        Show(0);
    }

    protected override void Destroyed()
    {
        Show(1);
        base.Destroyed();
    }

    void Show(float alpha)
    {
        foreach (var purse in others)
            if (purse != null)
                purse.Alpha = alpha;
    }
}
