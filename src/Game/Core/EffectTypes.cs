namespace Ruckus.Game;

/// <summary>What is seen where a blow lands.</summary>
public static class EffectTypes
{
    public enum Type
    {
        shotStrike, shotBlue, shotPurple, shotGreen, shotYellow, shotTower, shotChimney, shotChimney1, shotChimney2, shotUmbrella,
        shotStunt, shotLightning, shotButcher0, shotGrandma0, shotJoffrey0,
    }
}
