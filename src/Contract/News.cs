namespace Ruckus;

/// <summary>What the services have credited already, and tell until the player has seen the town's page about it.</summary>
[Flags]
public enum News { None = 0, Reward = 1, WonHero = 2, FreeHeroIsOwned = 4, Places = 8, Booster = 16, Mastery = 32, Cards = 64 }

/// <summary>The player has seen the page.</summary>
public sealed class SeeNews : IAsk<Nothing>
{
    public string Request => "players/seen";
    public News news { get; init; }

    /// <summary>Whose mastery has risen.</summary>
    public string heroID { get; init; } = "";
}
