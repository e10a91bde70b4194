namespace Ruckus.Game;

/// <summary>What each hero's road is made of: 25 quests in five chapters, the same things for all, and a story of its own for each.</summary>
public static class HeroStory
{
    public const int Quests = StoryLevel.Quests, ChapterSize = 5;

    /// <summary>What each quest is about, as a model of the town.</summary>
    static readonly string[] things =
    [
        "postbox", "crate", "apple", "key_ring_of_every_door", "powerup_box",
        "paper_plane", "donut", "balloons", "manhole", "duck",
        "candle", "bin", "jar", "umbrella_of_justice", "paper_moon",
        "angry_toaster", "washing_line", "captains_second_best_hat", "piano", "cake",
        "pumpkin", "firework", "statue", "trophy", "rainbow",
    ];

    /// <summary>Where each hero lives, and what he wants most, as models; in the order of their type.</summary>
    static readonly string[]
        homes =
        [
            "butchery", "toyshop", "cottage1", "cottage3", "house3", "house5", "stall1", "house2", "carousel", "cottage2", "house7", "house1", "house4",
            "bakery", "house6",
        ],
        dreams =
        [
            "dream_butcher", "paper_plane", "dream_grandma", "flag", "dream_chimney", "dream_invalidos", "dream_fisherman", "powerup_box_special", "mimiTower",
            "candle", "comet", "donut", "statue", "duck", "rainbow",
        ];

    /// <summary>The texts that each hero has of his own, without his name before them.</summary>
    public static IEnumerable<string> Keys =>
    [
        "intro_title", "intro", "goal",
        .. Enumerable.Range(1, Quests / ChapterSize).SelectMany(chapter => new[] { $"chapter_{chapter}", $"chapter_des_{chapter}" }),
        .. Enumerable.Range(1, Quests).SelectMany(quest => new[] { $"title_{quest}", $"description_{quest}", $"card_{quest}" }),
    ];

    /// <param name="quest">From 1.</param>
    public static string PictureOf(int quest) => $"toy_{things[Math.Clamp(quest, 1, Quests) - 1]}";

    public static string HomeOf(GameVars.TypeOfHero hero) => homes[(int)hero];
    public static string DreamOf(GameVars.TypeOfHero hero) => dreams[(int)hero];

    /// <summary>From 1 for both.</summary>
    public static int ChapterOf(int quest) => (Math.Clamp(quest, 1, Quests) - 1) / ChapterSize + 1;

    /// <summary>The hero's own text, such as "title_3", "description_3", "card_3", "chapter_1", "chapter_des_1", "goal", "intro_title" or "intro".</summary>
    public static string GetForKey(GameVars.TypeOfHero hero, string key) => Localization.Localize(Key(hero, key));

    public static string Key(GameVars.TypeOfHero hero, string key) => $"{hero}_{key}";
}
