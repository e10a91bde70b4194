using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

static partial class GameVars
{
    public static TypeOfCategory ConvertHeroToCategory(TypeOfHero hero)
    {
        if (Enum.TryParse(hero.ToString(), ignoreCase: true, out TypeOfCategory category) && Enum.IsDefined(hero))
            return category;
        Log.Info($"Unknown typeOfHero: {hero}");
        return TypeOfCategory.undefined;
    }

    public static TypeOfHero ConvertCategoryToHero(TypeOfCategory category)
    {
        if (Enum.TryParse(category.ToString(), ignoreCase: true, out TypeOfHero hero) && Enum.IsDefined(category))
            return hero;
        Log.Info($"Unknown typeOfCategory: {category}");
        return TypeOfHero.undefined;
    }

    public static TypeOfActor ConvertCategoryToActor(TypeOfCategory category) => category switch
    {
        _ when IsHero(category) => TypeOfActor.hero,
        TypeOfCategory.minion1 or TypeOfCategory.minion2 or TypeOfCategory.minion3 => TypeOfActor.minion,
        _ when IsPlant(category) => TypeOfActor.plant,
        _ => TypeOfActor.undefined,
    };

    public static PlantFactory.PlantType ConvertCategoryToPlant(TypeOfCategory category) => ItemGenerator.getPlantType(category);

    /// <summary>Of the auto-battler's units.</summary>
    public static int GetMaxUnitLevel(TypeOfCategory category) => ConvertCategoryToActor(category) == TypeOfActor.undefined ? 0 : 4;

    public static TypeOfHero GetHeroByID(int id) => id is >= 1 and <= 15 ? (TypeOfHero)(id - 1) : TypeOfHero.undefined;

    /// <summary>In which the names of a language are sorted.</summary>
    public static CultureInfo AlphabetOf(string language) => CultureInfo.GetCultureInfo(language switch
    {
        "Spanish" => "es", "Serbian" => "sr-Latn", "Russian" => "ru", "German" => "de", "French" => "fr", "Polish" => "pl", "Portuguese" => "pt", _ => "en",
    });

    /// <summary>The device's language if the game speaks it.</summary>
    public static string GetLocalLanguage(string defaultLanguage)
    {
        Language? language = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName switch
        {
            "en" => Language.english,
            "es" => Language.spanish,
            "sr" or "hr" or "bs" => Language.serbian,
            "ru" => Language.russian,
            "de" => Language.german,
            "fr" => Language.french,
            "pl" => Language.polish,
            "pt" => Language.portuguese,
            _ => null,
        };
        return language is { } known ? languageSelection[known] : defaultLanguage;
    }

    /// <summary>The number in a lobby peer's text form, which reads "..., id: 12, ...".</summary>
    public static int ExtractPeerID(object peer) => int.Parse(peer.ToString()!.Split(',')[1].Split(':')[1]);

    static bool IsHero(TypeOfCategory category) => category != TypeOfCategory.undefined && Enum.TryParse<TypeOfHero>(category.ToString(), out _);

    static bool IsPlant(TypeOfCategory category) =>
        category is >= TypeOfCategory.plant_range and <= TypeOfCategory.plant_catapult_trap or TypeOfCategory.plant_catapult_range;
}
