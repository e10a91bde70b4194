using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Bars that would lie on each other step aside: upward, as far as needed.
/// The own one stays, then whoever is nearest to the eye.
/// </summary>
static class BarRoom
{
    const float gap = 3, highest = 64, speed = 14, stays = 12;

    /// <summary>Empty between two pictures.</summary>
    static readonly List<HealthBarController> bars = [];

    /// <summary>A bar that stands aside already goes on doing so, or two at the same height would change places all the time.</summary>
    static float Rank(HealthBarController bar) => bar.Place.Y + (bar.Aim > 0 ? stays : 0);

    public static void Arrange(Element own, Element others)
    {
        bars.Clear();
        foreach (var holder in (ReadOnlySpan<Element>)[own, others])
            foreach (var child in holder.Transform.Children)
                if (child.Object is HealthBarController { visible: true, IsActive: true, NeedsRoom: true } bar)
                {
                    bars.Add(bar);
                    bar.MeasureRoom();
                }
        bars.Sort((a, b) => a.IsMine != b.IsMine ? b.IsMine.CompareTo(a.IsMine) : Rank(a).CompareTo(Rank(b)));
        for (var i = 0; i < bars.Count; i++)
        {
            var (bar, lift) = (bars[i], 0f);
            // Each step up may meet another one; a crowd that needs more than these stays as it is.
            for (var tries = 0; tries < 4; tries++)
            {
                var next = lift;
                for (var j = 0; j < i; j++)
                {
                    var (other, size) = (bars[j], (bar.Room + bars[j].Room) / 2);
                    var above = other.Place.Y + other.Aim - bar.Place.Y;
                    if (MathF.Abs(other.Place.X - bar.Place.X) < size.X + gap && MathF.Abs(above - next) < size.Y + gap - 0.5f)
                        next = above + size.Y + gap;
                }
                if (next == lift || next > highest)
                    break;
                lift = next;
            }
            bar.Aim = lift;
            bar.Lift += (lift - bar.Lift) * (1 - MathF.Exp(-speed * Clock.RealDelta));
        }
        bars.Clear();
    }
}
