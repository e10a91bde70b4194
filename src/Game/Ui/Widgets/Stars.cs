using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How far somebody has come, in stars: first all bronze, then silver, then gold.</summary>
public sealed class Stars : Row
{
    static readonly Colour bronze = new(0.98f, 0.66f, 0.5f), none = new(0.1f, 0.08f, 0.17f, 0.5f);

    /// <param name="ranks">How often each star is won: 3 for mastery, 1 for an achievement.</param>
    public Stars(int level, int most, int ranks = 3, float size = 34)
    {
        var count = Math.Max(1, most / ranks);
        (Gap, PassesPointer) = (size * 0.1f, true);
        Children = [.. Enumerable.Range(0, count).Select(number =>
        {
            // How often this one has been won; the last round is always golden.
            var won = level <= number ? 0 : (level - number - 1) / count + 1 + 3 - ranks;
            return new Image(Icons.Star)
            {
                Size = new(size), IsGrey = won is 0 or 2,
                Tint = won switch { 0 => none, 1 => bronze, 2 => new(0.94f, 1, 1.12f), _ => Colour.White }
            };
        })];
    }

    /// <summary>The star that was just won.</summary>
    public void Win(int number)
    {
        var star = (Image)Children[number % Children.Count];
        (star.IsGrey, star.Tint) = (false, Colour.White);
        star.PopIn();
        star.Put(new Sparks { Rate = 0, Speed = 190, Life = 0.9f, SparkSize = 15 }).Burst(24);
    }
}
