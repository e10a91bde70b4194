using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Balance values for scenes that can run without the lobby.</summary>
public static class LoadVars
{
    /// <summary>Applies the local documents unless the lobby's were applied already. Of two, what is packed with the program counts.</summary>
    public static void loadVars()
    {
        if (GameVars.actorVars is not null)
        {
            Log.Info("loadRemoteVars");
            return;
        }
        Log.Info("loadLocalVars");
        if (Files.Text("vars.txt") is { } own)
            Apply("vars.txt", own);
        if (Resources.Text("vars") is { } packed)
            Apply("vars", packed);
    }

    /// <summary>A document that can't be read is told about, and the next one gets its turn.</summary>
    static void Apply(string name, string text)
    {
        try
        {
            GameVars.configVarsFromJSON(text);
        }
        catch (FormatException error)
        {
            Log.Error($"{name}: {error.Message}");
        }
    }
}
