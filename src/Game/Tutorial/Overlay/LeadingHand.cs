using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A glove that goes from one place to another, over and over: so it is done.</summary>
public sealed class LeadingHand : Image
{
    const float rests = 0.3f, goes = 1.1f, stays = 0.5f, whole = rests + goes + stays;

    Func<Vector2>? from, to;
    double began;

    public LeadingHand() : base(GuidePointer.Glove)
    {
        Name = "leading hand";
        (Anchor, Pivot, Size) = (Anchor.At(0, 0), new(0.16f, 0.86f), new(64));
        (PassesPointer, IsActive) = (true, false);
        EachFrame(Place);
    }

    /// <summary>How much of its way it has gone.</summary>
    public float Share => Motion.Eased(Math.Clamp(((float)((Clock.Real - began) % whole) - rests) / goes, 0, 1), Ease.InOut);

    /// <param name="from">In pixels of the window, as <paramref name="to"/>.</param>
    public void Show(Func<Vector2> from, Func<Vector2> to)
    {
        (this.from, this.to, began) = (from, to, Clock.Real);
        SetActive(true);
        Place();
    }

    public void Hide() => SetActive(false);

    void Place()
    {
        if (from is null || to is null || Parent is not { } room)
            return;
        Position = room.FromScreen(Vector2.Lerp(from(), to(), Share)) - room.Area.Min;
        var time = (float)((Clock.Real - began) % whole);
        Alpha = Math.Clamp(Math.Min(time, whole - time) / 0.15f, 0, 1);
    }
}
