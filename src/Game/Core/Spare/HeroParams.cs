using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The five values on the bars of a hero's gear screen. One may be missing.</summary>
public sealed class HeroParams(int?[] newParams)
{
    public enum StatType { HEALTH, ARMOR, SPEED, DAMAGE, REGEN, COUNT }

    public int?[] myParams { get; } = newParams;

    public HeroParams() : this(new int?[(int)StatType.COUNT]) { }

    /// <summary>From an object with a member for each.</summary>
    public HeroParams(string heroParams) : this(Read(Json.Parse(heroParams))) { }

    public static HeroParams operator +(HeroParams a, HeroParams b) => new([.. a.myParams.Zip(b.myParams, (one, other) => one + other)]);

    static int?[] Read(Json document) => [.. Enumerable.Range(0, (int)StatType.COUNT).Select(stat => (int?)document[((StatType)stat).ToString()].Int)];
}
