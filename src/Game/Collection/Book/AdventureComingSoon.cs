using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a way into a hero's week answers that isn't open yet.</summary>
public static class AdventureComingSoon
{
    [Page("Adventure coming soon")]
    static Button Example() => new() { Name = "adventure", Key = "adventure_title", MinSize = new(220, 62), Clicked = ShowAdventure };

    public static void ShowAdventure() =>
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize("adventure_title"), Localization.Localize("adventure_coming_soon"));
}
