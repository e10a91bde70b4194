/*
 * A strip of cards, side by side, for the achievements in which a player has won stars.
 * ReadAchievements asks for his record, parseAchievement holds it against the definitions of
 * AchievementsManager, and Item draws a card for each one that is left. The Awaited element shows
 * whichever state applies: waiting, failed with another try, nothing earned, or the cards.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a player has achieved, side by side, and nothing that he hasn't.</summary>
public sealed class AchivementProfile : Element
{
    /// <summary>Of the frame, by the stars won.</summary>
    static readonly Colour[] frames = [0xC98A5E, 0xC98A5E, 0xB9C6D6, 0xB9C6D6, 0xFFD24A];

    readonly Awaited strip;

    public AchivementProfile()
    {
        Height = 230;
        Children = [new Awaited { Dock = Dock.Fill }.As(out strip)];
    }

    [Page("Achievements of a player")]
    static AchivementProfile Example()
    {
        AchievementPanelUI.TakeSample();
        var profile = new AchivementProfile { Dock = Dock.Centre, Width = 540 };
        profile.parseAchievement(AchievementList.Read());
        return profile;
    }

    public void ReadAchievements(int player)
    {
        strip.Wait();
        PHPCommunicator.Read(new Achievements { userID = player }, reply =>
        {
            // The element may have been destroyed while the answer was under way, so both handlers
            // check before they touch the strip.
            if (this != null)
                parseAchievement(AchievementList.Read($"{reply}"));
        }, (_, _) =>
        {
            if (this != null)
                strip.Fail(() => ReadAchievements(player));
        }, isQuiet: true);
    }

    void parseAchievement(AchievementList list)
    {
        // Item relies on this filter: it subtracts 1 from the stars to find its places in the
        // lists, and 0 stars would give -1.
        var earned = AchievementsManager.ReadAchievements().Where(definition => list.StarsOf(definition) > 0).ToList();
        if (earned.Count == 0)
            strip.ShowNothing(new("toy_trophy", "profile_no_achievements"));
        else
            strip.Show(new Scroll
            {
                IsVertical = false, IsHorizontal = true,
                Content = new Row { Gap = 10, Padding = (2, 10, 2, 20), Children = [.. earned.Select(definition => Item(definition, list.Find(definition)!))] },
            });
    }

    /// <summary>
    /// Needs at least one star. The frame's place is the smaller of the stars and 5, less 1: 1 star
    /// takes place 0, 3 stars place 2, and 7 would still take the last, 4. The explanation at the
    /// end has no such limit, so subgroupAchievements and current_max_progress must hold an entry
    /// for each star won.
    /// </summary>
    static Column Item(AchievementDefinition definition, AchievementDataClass entry) => new Column
    {
        Width = 157, Height = 190, Padding = (10, 12), Gap = 8, Align = Align.Centre,
        Back = Theme.DarkCard with { Lip = frames[Math.Min(entry.current_stars, frames.Length) - 1] },
        Children =
        [
            new Image(Pictures.Find(AchievementPanelUI.PictureOf(definition.group_ID))) { Size = new(92) },
            new Label { Key = definition.name, Width = 137, Height = 26, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Body },
            new Stars(entry.current_stars, entry.max_stars, ranks: 1, size: 20),
        ],
    }.Explained(definition.subgroupAchievements[entry.current_stars - 1].descriptions, entry.current_max_progress[entry.current_stars - 1]);
}
