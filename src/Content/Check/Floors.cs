using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Looks upward from a lower floor of the game to the town on top: rules and widgets have to work without it. The debug symbols tell
/// in which folder a type was written; a program without them has nobody to tell.
/// </summary>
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

    readonly Dictionary<MethodBase, string> files = [];

    public IEnumerable<string> Run()
    {
        ReadSymbols();
        var folders = files.GroupBy(one => Outermost(one.Key.DeclaringType!)).ToDictionary(type => type.Key, type => type.First().Value);
        return Instruction.All.Select(one => (From: files.GetValueOrDefault(one.Method, ""), (one.Operand as MemberInfo)?.DeclaringType))
            .Where(one => one.DeclaringType is not null && lower.Any(one.From.StartsWith) && !known.Contains(one.From))
            .Select(one => (one.From, To: folders.GetValueOrDefault(Outermost(one.DeclaringType!), "")))
            .Where(one => town.Any(one.To.StartsWith)).Distinct()
            .Select(one => $"{one.From} looks up to {one.To}: rules and widgets have to do without the town");
    }

    /// <summary>The file of each method of the game, below its folder.</summary>
    void ReadSymbols()
    {
        const string game = "src/Game/";
        var (module, symbols) = (typeof(GameVars).Module, Path.ChangeExtension(typeof(GameVars).Assembly.Location, "pdb"));
        if (!File.Exists(symbols))
            return;
        using var provider = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(symbols));
        var reader = provider.GetMetadataReader();
        foreach (var handle in reader.MethodDebugInformation)
            if (reader.GetMethodDebugInformation(handle) is { Document.IsNil: false } method
                && module.ResolveMethod(MetadataTokens.GetToken(handle.ToDefinitionHandle())) is { DeclaringType: not null } found
                && reader.GetString(reader.GetDocument(method.Document).Name).Replace('\\', '/') is var file && file.Contains(game))
                files[found] = file[(file.IndexOf(game, StringComparison.Ordinal) + game.Length)..];
    }

    static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;
}
