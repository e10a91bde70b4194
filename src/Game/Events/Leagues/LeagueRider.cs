using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's hero on his glider, on the way to another league.</summary>
sealed class LeagueRider : Element
{
    readonly Element all;

    public LeagueRider()
    {
        PassesPointer = true;
        Children =
        [
            new Element
            {
                Size = new(300, 300),
                Children =
                [
                    new Image(Pictures.Find($"toy_{HeroShopPanel.Chosen}_skin_{PrefManager.GetSelectedSkin(HeroShopPanel.Chosen)}"))
                    {
                        Position = new(0, -50), Size = new(150)
                    },
                    new Image(Pictures.Find($"flying_glider_skin_{PrefManager.GetSelectedGliderID()}")) { Position = new(0, 62), Size = new(250) },
                    new Sparks { Dock = Dock.Fill, Rate = 26, Speed = 60, Life = 0.9f, SparkSize = 16 },
                ],
            }.As(out all),
        ];
    }

    /// <summary>Up from the old place, over the road, and down on the new one.</summary>
    public void Fly(float seconds) => all.Animate(seconds, share =>
    {
        var high = MathF.Sin(share * MathF.PI);
        all.Position = new(-90 + 90 * share + MathF.Sin(share * 14) * 8, -70 + 215 * high);
        all.Angle = -10 * MathF.Sin(share * MathF.Tau);
        all.Scale = new(0.75f + 0.3f * high);
    }, Ease.Linear);
}
