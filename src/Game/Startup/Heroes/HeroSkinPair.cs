namespace Ruckus.Game;

/// <summary>A hero in one of his dresses.</summary>
/// <param name="skinID">0 is his usual look.</param>
public readonly record struct HeroSkinPair(GameVars.TypeOfHero heroType, int skinID)
{
    /// <summary>The name of the template.</summary>
    public override string ToString() => $"{heroType}_skin_{skinID}";
}
