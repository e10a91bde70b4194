/*
 * Turns a league's bonus list, given as JSON, into a column of labels. Nothing is shown until
 * SetUp is called.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a league brings, a line each, as the earlier road told it.</summary>
public sealed class LeagueBonusCards : Column
{
    public LeagueBonusCards() => (Name, Padding, Gap, Back) = ("older league bonus", 18, 6, Theme.Plate);

    [Page("Older league bonus")]
    static LeagueBonusCards Example()
    {
        var cards = new LeagueBonusCards { Dock = Dock.Centre };
        cards.SetUp("""{"leagueBonus": [{"type": "soft", "contains": "200"}, {"type": "cards", "contains": "3"}]}""");
        return cards;
    }

    /// <summary>
    /// Replaces the lines of an earlier call. Only "contains" is shown: an entry of type soft with
    /// "200" becomes "+ 200", and its type is not read.
    /// </summary>
    public void SetUp(string json) => Children =
    [
        .. Json.Parse(json)["leagueBonus"].Select(bonus => new Label($"+ {bonus["contains"].Text}") { HasTags = false, Style = Theme.Number with { Size = 20 } })
    ];
}
