using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Heroes who have come into the free rotation since the player last looked at all of them, and the chosen one's story if it has gone on.</summary>
public static class HeroShopNotifications
{
    const string seen = "freeHero";

    public static int Count()
    {
        var known = Json.Parse(Preferences.GetText(seen, "[]")).Select(hero => hero.Text).ToHashSet(StringComparer.OrdinalIgnoreCase);
        return AccountUserLoginData.IfAny?.playerHeroList is not { } heroes ? 0
            : heroes.rotation.Count(hero => !known.Contains(hero)) + (heroes.GetHero(HeroShopPanel.Chosen) is { HasStoryNews: true } ? 1 : 0);
    }

    public static void SetSeen()
    {
        if (AccountUserLoginData.IfAny is { } account)
            Preferences.SetText(seen, Records.Write(account.GetoHeroesInRotation().Select(hero => hero.ToString())).ToString());
    }
}
