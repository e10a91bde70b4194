using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>In which file of the game each method was written. The debug symbols tell; a program without them has nobody to ask.</summary>
static class SourceFiles
{
    static readonly Lazy<Dictionary<MethodBase, string>> files = new(Read);

    /// <summary>Below the game's folder, such as "Room/MatchRoom.cs". Empty for all else.</summary>
    public static string Of(MethodBase method) => files.Value.GetValueOrDefault(method, "");

    /// <summary>One file of each type that has any.</summary>
    public static Dictionary<Type, string> OfTypes =>
        files.Value.GroupBy(one => Outermost(one.Key.DeclaringType!)).ToDictionary(type => type.Key, type => type.First().Value);

    /// <summary>Lambdas and routines stand in types of their own.</summary>
    public static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    static Dictionary<MethodBase, string> Read()
    {
        const string game = "src/Game/";
        Dictionary<MethodBase, string> files = [];
        var (module, symbols) = (typeof(GameVars).Module, Path.ChangeExtension(typeof(GameVars).Assembly.Location, "pdb"));
        if (!File.Exists(symbols))
            return files;
        using var provider = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(symbols));
        var reader = provider.GetMetadataReader();
        foreach (var handle in reader.MethodDebugInformation)
            if (reader.GetMethodDebugInformation(handle) is { Document.IsNil: false } method
                && module.ResolveMethod(MetadataTokens.GetToken(handle.ToDefinitionHandle())) is { DeclaringType: not null } found
                && reader.GetString(reader.GetDocument(method.Document).Name).Replace('\\', '/') is var file && file.Contains(game))
                files[found] = file[(file.IndexOf(game, StringComparison.Ordinal) + game.Length)..];
        return files;
    }
}
