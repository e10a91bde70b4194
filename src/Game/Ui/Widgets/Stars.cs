using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How far somebody has come, in stars: first all bronze, then silver, then gold.</summary>
public sealed class Stars : Row
{
    static readonly Colour bronze = new(0.98f, 0.66f, 0.5f), none = new(0.42f, 0.38f, 0.62f);

    readonly int ranks;

    /// <param name="ranks">How often each star is won: 3 for mastery, 1 for an achievement.</param>
    public Stars(int level, int most, int ranks = 3, float size = 34)
    {
        var count = most / ranks;
        this.ranks = ranks;
        Gap = size * 0.1f;
        PassesPointer = true;
        Children = [.. Enumerable.Range(0, count).Select(_ => new Image(Icons.Star) { Size = new(size) })];
        foreach (var (number, star) in Children.Index())
            Show((Image)star, level <= number ? 0 : (level - number - 1) / count + 1);
    }

    /// <summary>The star that was just won.</summary>
    /// <param name="number">How many were won before it.</param>
    public void Win(int number)
    {
        if (Children.Count == 0)
            return;
        var star = (Image)Children[number % Children.Count];
        Show(star, number / Children.Count + 1);
        star.PopIn();
        star.Put(new Sparks { Rate = 0, Speed = 190, Life = 0.9f, SparkSize = 15 }).Burst(24);
    }

    /// <param name="times">How often it has been won; the last time it is golden.</param>
    void Show(Image star, int times)
    {
        var won = times == 0 ? 0 : times + 3 - ranks;
        (star.IsGrey, star.Tint) = (won is 0 or 2, won switch { 0 => none, 1 => bronze, 2 => new(0.94f, 1, 1.12f), _ => Colour.White });
    }
}
