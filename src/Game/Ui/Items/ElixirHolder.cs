using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// How much elixir there is: a fill for each hundred, and a mark for what is above
/// them all; and the card that it buys next. Opens the list of everything it buys.
/// </summary>
public sealed class ElixirHolder : Button
{
    const int elixirPerBar = 100, bars = 3;

    readonly Bar[] fillElixir;
    readonly Element maxIndicator;
    readonly NumberLabel amount;
    readonly Image next;
    IHeroItem? shownCard;

    public ElixirHolder()
    {
        Name = "items";
        Size = new(166, 34);
        Style = Theme.Quiet;
        fillElixir = [.. Enumerable.Range(0, bars).Select(at => new Bar { Dock = Dock.Left, Position = new(31 + at * 21, 2),
            Size = new(19, 12), Colour = 0xC07AF0, PassesPointer = true })];
        Put(new Image(Icons.Elixir) { Dock = Dock.Left, Position = new(7, 2), Size = new(22), PassesPointer = true });
        foreach (var bar in fillElixir)
            Put(bar);
        Put(new KeySign($"{ItemBuyIngamePanel.All}") { Position = new(-4, 7) });
        maxIndicator = Put(new Image(Icons.Plus) { Dock = Dock.Left, Position = new(85, 10), Size = new(10), PassesPointer = true });
        amount = Put(new NumberLabel { Dock = Dock.Right, Position = new(-32, 2), Width = 36, Align = Align.End, Fits = true, Overflow = Overflow.Run, Style = Theme.Number with { Size = 15 }, PassesPointer = true });
        next = Put(new Image { Dock = Dock.Right, Position = new(-7, 2), Size = new(23), PassesPointer = true });
    }

    public void UpdateElixir(int elixir, IHeroItem? nextCard)
    {
        for (var at = 0; at < bars; at++)
            fillElixir[at].Value = (elixir - elixirPerBar * at) / (float)elixirPerBar;
        maxIndicator.SetActive(elixir > bars * elixirPerBar);
        amount.Value = elixir;
        next.SetActive(nextCard is not null);
        if (nextCard is not null && nextCard != shownCard)
            next.Sprite = Pictures.Find($"item_{CardsParamsCalculator.GetItemType(nextCard.Key)}");
        shownCard = nextCard;
    }
}
