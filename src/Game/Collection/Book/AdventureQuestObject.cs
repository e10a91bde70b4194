using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a quest of a hero's week asks for, and what whoever has all its cards may be given.</summary>
public sealed class AdventureQuestObject
{
    public enum BonusType { gold, skin, hard }

    public int level, requiredCards, bonusValue;
    public BonusType bonusType;

    public AdventureQuestObject(string json)
    {
        var entry = Json.Parse(json);
        (level, requiredCards, bonusValue) = (entry["level"].Int, entry["requiredCards"].Int, entry["bonusValue"].Int);
        bonusType = EnumUtils.ParseEnum<BonusType>(entry["bonusType"].Text);
    }

    [Page("Bonus of a quest")]
    static Row Example() => new()
    {
        Gap = 40, Children =
        [
            .. new[] { "gold", "skin", "hard" }.Select(kind =>
                new AdventureQuestObject($$"""{"level": 5, "requiredCards": 5, "bonusType": "{{kind}}", "bonusValue": 20}""").Show()),
        ],
    };

    /// <summary>All values as texts.</summary>
    public string ToJson() => new Json
    {
        ["level"] = $"{level}", ["requiredCards"] = $"{requiredCards}", ["bonusType"] = $"{bonusType}", ["bonusValue"] = $"{bonusValue}",
    }.ToString();

    public RewardPop Show() => new(UICoinHandler.PictureOf(bonusType switch
    {
        BonusType.gold => UICoinHandler.CurrencyType.soft, BonusType.hard => UICoinHandler.CurrencyType.hard, _ => UICoinHandler.CurrencyType.blackMarketSkinTiles,
    }), bonusValue);
}
