using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What a player reads at the moment, but no advice: chance picks it.</summary>
static class Shown
{
    /// <summary>As they stand one after the other. The purse's own are still counting, and what is said while a scene loads is drawn.</summary>
    internal static List<string> Words() => [.. World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Label>())
        .Where(label => label.IsActiveInScene && label.Text != "" && label.Above<CurrencyPanelUI>() is null && label.Above<GameTipsLoading>() is null
            && label.Key?.StartsWith("loading_message") != true).Select(label => label.Text.ReplaceLineEndings(" "))];

    /// <summary>What can be read now, and couldn't before.</summary>
    internal static IEnumerable<string> News(List<string> before, List<string> now)
    {
        var known = before.ToList();
        return now.Where(word => !known.Remove(word)).Select(word => $"shows {word}");
    }

    /// <summary>What wants to be answered.</summary>
    internal static MessageBox? Box() => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<MessageBox>()).FirstOrDefault(box => box.IsActiveInScene);
}
