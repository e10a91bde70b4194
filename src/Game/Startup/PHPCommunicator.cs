using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Requests to the backend, in the name of the logged-in account.</summary>
public static class PHPCommunicator
{
    const string phpURL = "api/v1/";

    static string Address => (NetworkUtils.IsServer ? GameVars.INTERNAL_URL : GameVars.BASE_URL) + phpURL;

    static KeyValuePair<string, string>[] Headers => [new("Accept", "application/json"), new("Authorization", $"Bearer {GameVars.PHP_TOKEN}")];

    /// <summary>Answers in the backend's place, null for an error. For tests.</summary>
    public static Func<string, Dictionary<string, object?>, string?>? StandIn { get; set; }

    /// <param name="onError">With the answer's text and status; 0 when there was none.</param>
    public static void SendRequest(string request, Dictionary<string, object?> fields, Action<string>? done = null, Action<string, long>? onError = null)
    {
        if (StandIn is { } backend)
            Answer(backend(request, fields), done, onError);
        else
            Http.Post(Address + request, fields, Headers, call => Answer(call, done, onError));
    }

    public static void SendRequestGET(string request, Dictionary<string, object?> fields, Action<string>? done = null, Action<string, long>? onError = null)
    {
        if (StandIn is { } backend)
            Answer(backend(request, fields), done, onError);
        else
            Http.Get(Address + request, fields, Headers, call => Answer(call, done, onError));
    }

    static void Answer(string? text, Action<string>? done, Action<string, long>? onError)
    {
        if (text is not null)
            done?.Invoke(text);
        else
            onError?.Invoke("", 500);
    }

    static void Answer(HttpCall call, Action<string>? done, Action<string, long>? onError)
    {
        if (call.Status == 200)
            done?.Invoke(call.Text);
        else
            onError?.Invoke(call.Text, call.Status);
    }
}
