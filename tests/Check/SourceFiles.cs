using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using Ruckus.Content;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>In which file of the game, or of its tests, each method was written. The debug symbols tell; a program without them has nobody to ask.</summary>
static class SourceFiles
{
    static readonly ConcurrentDictionary<Module, Dictionary<MethodBase, string>> files = [];

    /// <summary>Below the game's folder, such as "Room/MatchRoom.cs". Empty for all else.</summary>
    public static string Of(MethodBase method) => files.GetOrAdd(method.Module, Read).GetValueOrDefault(method, "");

    /// <summary>One file of each type of the game that has any.</summary>
    public static Dictionary<Type, string> OfTypes =>
        files.GetOrAdd(typeof(GameVars).Module, Read).GroupBy(one => Instruction.Outermost(one.Key.DeclaringType!)).ToDictionary(type => type.Key, type => type.First().Value);

    static Dictionary<MethodBase, string> Read(Module module)
    {
        Dictionary<MethodBase, string> files = [];
        var (isGame, symbols) = (module == typeof(GameVars).Module, Path.ChangeExtension(module.Assembly.Location, "pdb"));
        if (!isGame && Instruction.Program.Contains(module.Assembly) || !File.Exists(symbols))
            return files;
        var folder = isGame ? "src/Game/" : "tests/";
        using var provider = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(symbols));
        var reader = provider.GetMetadataReader();
        foreach (var handle in reader.MethodDebugInformation)
            if (reader.GetMethodDebugInformation(handle) is { Document.IsNil: false } method
                && module.ResolveMethod(MetadataTokens.GetToken(handle.ToDefinitionHandle())) is { DeclaringType: not null } found
                && reader.GetString(reader.GetDocument(method.Document).Name).Replace('\\', '/') is var file && file.Contains(folder))
                files[found] = file[(file.IndexOf(folder, StringComparison.Ordinal) + folder.Length)..];
        return files;
    }
}
