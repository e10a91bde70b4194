using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Something that the own hero can have in the match, now or later. A tap
/// buys it; a longer press, or the pointer above it, tells what it is.
/// </summary>
public abstract class GoodsTile : Element
{
    protected static readonly Surface Ground = new() { Fill = 0x5A5280, FillBelow = 0x3B3459, Corner = 13 };

    readonly float restsFor;
    double pressedAt = double.PositiveInfinity;
    bool ignoreNextClick;

    /// <param name="restsFor">Seconds after which a press asks instead of buying.</param>
    protected GoodsTile(float restsFor)
    {
        this.restsFor = restsFor;
        Pressed = _ => (pressedAt, ignoreNextClick) = (Clock.Real, false);
        Released = _ => Describe(false);
        Entered = pointer =>
        {
            if (!pointer.IsDown) // it may aim an ability, and only comes by
                Described?.Invoke(this, true);
        };
        Left = _ => Describe(false);
        Clicked = () =>
        {
            if (!ignoreNextClick)
                Use();
        };
    }

    /// <summary>The player wants to know more, or no longer.</summary>
    public Action<GoodsTile, bool>? Described { get; set; }

    /// <summary>The thing can be paid, and nothing else stands in the way.</summary>
    public bool IsAvailable { get; protected set; }

    /// <summary>Nothing happens while it isn't to be had.</summary>
    public void Use()
    {
        var hindrance = Hindrance;
        if (!IsAvailable || hindrance is not null)
        {
            this.Refuse();
            if (hindrance is not null)
                TextCursorMessage.Warn(hindrance);
            return;
        }
        this.Thank();
        SoundManager.PlaySound(SoundType.GLOBAL_BUTTON_CLICK);
        Buy();
    }

    protected abstract void Buy();

    /// <summary>The text that tells why it can't be had now, if one does.</summary>
    protected abstract string? Hindrance { get; }

    /// <summary>Once for each drawn frame.</summary>
    protected void NoticeRest()
    {
        if (Clock.Real - pressedAt <= restsFor)
            return;
        (pressedAt, ignoreNextClick) = (double.PositiveInfinity, true);
        Described?.Invoke(this, true);
    }

    void Describe(bool show)
    {
        pressedAt = double.PositiveInfinity;
        Described?.Invoke(this, show);
    }

    // ---- parts of the tile

    protected static Row PriceTag(Icon coin, out NumberLabel price) => new()
    {
        Dock = Dock.BottomCentre, Position = new(0, 3), Gap = 3, PassesPointer = true,
        Children = [new Image(coin) { Size = new(16) }, new NumberLabel { Style = Theme.Number with { Size = 15 } }.As(out price)],
    };
}
