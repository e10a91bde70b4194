using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A card's place in the row below the box. Whatever moves the card can be cut short, and leaves it where it belongs.</summary>
sealed class Pregame3DCard : Element
{
    /// <summary>Seconds from the box into the row, and from the front back there.</summary>
    internal const float Flies = 0.4f, Returns = 0.2f;

    Movement? moving;

    internal Pregame3DCard(int number)
    {
        Name = $"card {number + 1}";
        Size = new(CardFace.Wide, CardFace.Tall);
        Alpha = 0;
        Number = number;
        Turn(new Element());
    }

    internal int Number { get; }

    internal TurningCard Card { get; private set; } = null!;

    /// <summary>What it will show.</summary>
    internal void Turn(Element face) => Children = [Card = new(face) { PassesPointer = true }];

    internal void Move(float seconds, Action<float> apply, Ease ease = Ease.Linear, Action? done = null)
    {
        moving?.Stop();
        moving = this.Animate(seconds, apply, ease, done);
    }

    /// <summary>Up out of the box, then down into the row.</summary>
    internal void Fly(Vector2 from)
    {
        var start = FromScreen(from);
        Move(Flies, share =>
        {
            Position = start * (1 - Motion.Eased(share, Ease.InOut)) + new Vector2(0, 230 * MathF.Sin(share * MathF.PI));
            Alpha = share > 0 ? 1 : 0;
            Angle = (1 - share) * (Number % 2 == 0 ? 200 : -200);
            Scale = new(0.4f + 0.6f * share);
        });
    }

    internal void Land()
    {
        moving?.Stop();
        Position = default;
        Alpha = 1;
        Angle = 0;
        Scale = Vector2.One;
    }

    /// <summary>Back into the row from wherever it is, face up if it had shown itself.</summary>
    internal void Return()
    {
        var (from, size) = (Position, Scale);
        Angle = 0;
        Move(Returns, share => (Position, Scale) = (from * (1 - share), Vector2.Lerp(size, Vector2.One, share)), Ease.Out);
    }
}
