using System.Reflection;
using Ruckus.Content;

namespace Ruckus.Tests;

/// <summary>Looks upward from a lower floor of the game to the town on top: rules and widgets have to work without it.</summary>
sealed class Floors : ICheck
{
    static readonly string[] town = ["City", "Collection", "Shop", "Social", "Events"],
        lower = ["Core", "Actors", "Combat", "Abilities", "Arena", "Items", "Ai", "Ui/Widgets"];

    /// <summary>Files that still do. Take one away when you have mended it, and add none.</summary>
    static readonly string[] known =
    [
        "Actors/HeroInfo.Items.cs", "Ai/Identities/BOTHelpers.cs", "Ai/World/BotChatBridge.cs", "Core/Settings/HeroToolTipsParser.cs",
        "Core/Settings/HeroWeaponsStats.cs", "Items/Elixir/AttributeItemServer.cs", "Items/Shop/ItemGenerator.cs",
        "Ui/Widgets/PriceButton.cs", "Ui/Widgets/Sheet.cs", "Ui/Widgets/TalkLines.cs",
    ];

    public IEnumerable<string> Run()
    {
        var folders = SourceFiles.OfTypes;
        return Instruction.All.Select(one => (From: SourceFiles.Of(one.Method), (one.Operand as MemberInfo)?.DeclaringType))
            .Where(one => one.DeclaringType is not null && lower.Any(one.From.StartsWith) && !known.Contains(one.From))
            .Select(one => (one.From, To: folders.GetValueOrDefault(Instruction.Outermost(one.DeclaringType!), "")))
            .Where(one => town.Any(one.To.StartsWith)).Distinct()
            .Select(one => $"{one.From} looks up to {one.To}: rules and widgets have to do without the town. Let it give them what they need, or listen to them");
    }
}
