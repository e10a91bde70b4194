using Ruckus.Engine;

namespace Ruckus.Game;

// The way into the city: configuration, balance bundle, log-in. Without a lobby the program's own documents serve.
partial class ClientNetworkManagerNew
{
    public string configFile = "OFFLINE/config", allJsonsFile = "OFFLINE/alljsons";

    /// <summary>The bundle's two sets of numbers, as text.</summary>
    public string? vars, vars_test;

    void lobbyConnected()
    {
        Note("CNM.lobbyConnected");
        GameVars.offline = false;
        loadConfig();
        LoadingScreenController.StageCompleted();
    }

    void lobbyReConnected() => Note("CNM.lobbyReConnected");

    void lobbyFailedConnect() => Note(nameof(lobbyFailedConnect));

    public void loadConfig() => Note("send loadConfigRequest");
    public void startConfig() { }
    public void loadAllJsons() => Note("loadAllJsons");
    public void ForceLoadAllJsons() => lobbyCommunicator.loadAllJsons();
    public void login() { }

    /// <summary>The backend doesn't know the token any more.</summary>
    public void Unauthorized() => Log.Info("UNAUTHORIZED");

    [Message(Sender.Server)] void loadConfigResponse(string text) { }
    [Message(Sender.Server)] void loadAllJsonsResponse(string text) { }
    [Message(Sender.Server)] void loadVarsResponse(string text) => GameVars.configVarsFromJSON(text);
    [Message(Sender.Server)] void loadPassivesResponse(string text) => GameVars.passivesVars = text;
    [Message(Sender.Server)] void getVersion(string version) => Log.Info($"version: {version}");
}
