using System.Numerics;
using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Game;

/// <summary>An arrow over the hero on the road: here stands the player, and from here it goes on.</summary>
sealed class QuestHeroImage : Element
{
    static readonly Icon here = Icons.Thing(new(0xF6B93B, Poly(4, 32, 6, 6, 34, 20, 34, 20, 58, 44, 58, 44, 34, 58, 34)),
        new(0xFFE08A, Poly(2, 32, 16, 15, 36, 25, 36, 25, 53, 39, 53, 39, 36, 49, 36)));

    readonly Image arrow;

    public QuestHeroImage()
    {
        (PassesPointer, Size) = (true, new(10));
        Children = [new Image(here) { Dock = Dock.Centre, Size = new(58) }.As(out arrow)];
    }

    /// <summary>Where he is on the road.</summary>
    public float Place { get; set; }

    protected override void Paint(Brush brush) => arrow.Position = new Vector2(0, 28 + 9 * MathF.Abs(MathF.Sin((float)Clock.Real * 4)));
}
