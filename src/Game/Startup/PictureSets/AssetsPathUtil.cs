using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Names and places of the picture sets that services can hand out.</summary>
public static class AssetsPathUtil
{
    public const string assetsFolderDisk = "ExtractedAssets", jpegExtension = ".jpg", pngExtension = ".png";

    public static string HeroSkinBundle(GameVars.TypeOfHero hero) => $"skins-{hero}";
    public static string HeroCardsBundle(GameVars.TypeOfHero hero) => $"hero-cards-{hero}";

    public static List<string> GetAllImageBundles() =>
    [
        "item-cards-thumbs", "leagues", "tournament_trophy", "news", "country-flags",
        .. GameVars.AllHeroes.SelectMany(hero => new[] { HeroSkinBundle(hero), HeroCardsBundle(hero) }),
    ];

    /// <summary>The address of a set's archive.</summary>
    public static string GetBundlePathForLoadFromFile(string name)
    {
        var path = $"{GameVars.ASSETS_URL}AssetBundles/{name}";
        Log.Info($"ASSET PATH {path}");
        return path;
    }

    /// <summary>A set's folder, in the data folder.</summary>
    public static string GetDirectoryPathDisk(string name) => $"{assetsFolderDisk}/{name}";
}
