using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Configuration and balance for scenes that can run without the lobby.</summary>
public static class LoadVars
{
    /// <summary>Applies the local documents unless the lobby's were applied already. Of two, what is packed with the program counts.</summary>
    public static void loadVars()
    {
        if (PassivesInfoUI.passivesDocument is null)
        {
            GameVars.passivesVars ??= Resources.Text("Passives");
            PassivesInfoUI.ReadPassiveString();
        }
        if (GameVars.configJSON is null && Resources.Text("OFFLINE/config") is { } config)
            Apply("config.json", config, GameVars.initConfig);
        if (GameVars.actorVars is not null)
        {
            Log.Info("loadRemoteVars");
            return;
        }
        Log.Info("loadLocalVars");
        if (Files.Text("vars.txt") is { } own)
            Apply("vars", own, GameVars.configVarsFromJSON);
        if (Resources.Text("vars") is { } packed)
            Apply("vars", packed, GameVars.configVarsFromJSON);
    }

    /// <summary>Applies a document from outside. One that the game can't use is told about, and the built-in one takes its place.</summary>
    /// <param name="file">Where it was written, if it is called otherwise there.</param>
    public static void Apply(string name, string text, Action<string> apply, string? file = null)
    {
        try
        {
            apply(text);
        }
        catch (FormatException error)
        {
            Log.Error($"{file ?? name}: {error.Message} The built-in one is used.");
            if (Resources.Text($"Balance/{name}") is { } builtIn)
                apply(builtIn);
        }
    }
}
