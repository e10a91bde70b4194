using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Every request to the backend. Answers come in a step of the world, each to one of two callbacks; the player reads of failures in a box.</summary>
public static partial class PHPCommunicator
{
    public const long OK_CODE = 200;
    const string phpURL = "api/v1/";

    /// <summary>A room has its own branch of requests.</summary>
    public static string serverPrefix = "";

    static string Address => (NetworkUtils.IsServer ? GameVars.INTERNAL_URL : GameVars.BASE_URL) + phpURL + serverPrefix;

    /// <summary>Answers in the backend's place, null for an error. For tests and the gallery.</summary>
    public static Func<string, Dictionary<string, object?>, string?>? StandIn { get; set; }

    /// <summary>Changes something that costs nothing and hangs on no button. All else is a <see cref="Deal"/>.</summary>
    /// <param name="done">With the answer, when all went well. The purse is up to date by then.</param>
    /// <param name="failed">With the answer's text and status; 0 when there was none.</param>
    /// <param name="isQuiet">No box tells of what goes wrong: the caller does that himself.</param>
    public static void Send<TAnswer>(IAsk<TAnswer> ask, Action<TAnswer>? done = null, Action<string, long>? failed = null, bool isQuiet = false) =>
        SendRequest(ask.Request, Records.WriteFields(ask), Answered(done, failed, isOwn: true), failed, isQuiet);

    /// <summary>The same for somebody else, whose token this is, or for nobody.</summary>
    public static void SendAs<TAnswer>(string? token, IChange<TAnswer> ask, Action<TAnswer> done, Action<string, long> failed, bool isQuiet = false) =>
        Post(ask.Request, Records.WriteFields(ask), token, Answered(done, failed, isOwn: false), failed, isQuiet);

    /// <summary>Asks how something is.</summary>
    public static void Read<TAnswer>(IRead<TAnswer> ask, Action<TAnswer> done, Action<string, long>? failed = null, bool isQuiet = false) =>
        SendRequestGET(ask.Request, Records.WriteFields(ask), Answered(done, failed, isOwn: true), failed, isQuiet);

    /// <summary>An answer that can't be read is none.</summary>
    static Action<string> Answered<TAnswer>(Action<TAnswer>? done, Action<string, long>? failed, bool isOwn) => text =>
    {
        TAnswer answer;
        try
        {
            answer = AnswerOf<TAnswer>(text);
            if (isOwn)
                AccountUserLoginData.IfAny?.TakePurse(text);
        }
        catch (FormatException error)
        {
            Log.Error(error.Message);
            failed?.Invoke(text, OK_CODE);
            return;
        }
        done?.Invoke(answer);
    };

    /// <summary>A plain sentence stays as it is; where nothing is to be told, any will do.</summary>
    internal static TAnswer AnswerOf<TAnswer>(string text) =>
        text is TAnswer sentence ? sentence : new Nothing() is TAnswer nothing ? nothing : Records.Read<TAnswer>(text);

    // ---- by names, as the older forms and other services need them

    /// <param name="Callback">With the answer's text, when all went well.</param>
    /// <param name="CallbackOnError">With the answer's text and status; 0 when there was none.</param>
    /// <param name="isQuiet">No box tells of what goes wrong: the caller does that himself.</param>
    public static void SendRequest(string requestName, Dictionary<string, object?> fields, Action<string>? Callback = null,
        Action<string, long>? CallbackOnError = null, bool isQuiet = false) =>
        Post(requestName, fields, GameVars.PHP_TOKEN, Callback, CallbackOnError, isQuiet);

    public static void SendRequestWithoutToken(string requestName, Dictionary<string, object?> fields,
        Action<string>? Callback = null, Action<string, long>? CallbackOnError = null) =>
        Post(requestName, fields, null, Callback, CallbackOnError);

    public static void SendRequestGET(string requestName, Dictionary<string, object?> fields, Action<string>? Callback = null,
        Action<string, long>? CallbackOnError = null, bool isQuiet = false) =>
        Get(requestName, fields, GameVars.PHP_TOKEN, Callback, CallbackOnError, isQuiet);

    /// <summary>A request of the older form interface, which answers with a text.</summary>
    public static void Send(IForm form, Action<string> done, Action<string, long>? failed = null, bool isQuiet = false) =>
        SendForm(form.Request, Records.WriteFields(form), done, failed ?? ((error, _) => done(error)), isQuiet);

    /// <summary>The older form interface: one address, with the request's name in a field.</summary>
    /// <param name="done">With the answer, or with the error's text.</param>
    public static void SendForm(string requestName, Dictionary<string, object?> fields, Action<string> done) =>
        SendForm(requestName, fields, done, (error, _) => done(error));

    public static void SendForm(string requestName, Dictionary<string, object?> fields, Action<string> done, Action<string, long>? failed,
        bool isQuiet = false)
    {
        fields = new(fields) { ["RequestName"] = requestName };
        fields.TryAdd("player_ID", GameVars.playerID);
        if (!IsStoodIn(requestName, fields, done, failed))
            Http.Post($"{GameVars.BASE_URL}index2.php", fields, Headers(GameVars.PHP_TOKEN), call => BackendAnswers.Take(call, done, failed, isQuiet: isQuiet));
    }

    /// <summary>Another service's address, fields and all.</summary>
    public static void SendRequestCustomURL(string customURL, Dictionary<string, object?> fields,
        Action<string>? Callback = null, Action<string, long>? CallbackOnError = null)
    {
        Log.Info($"RequestCutomURL: {customURL}");
        Http.Get(fields.Count == 0 ? customURL : customURL.TrimEnd('?') + Http.Query(fields),
            done: call => BackendAnswers.Take(call, Callback, CallbackOnError));
    }

    static void Post(string name, Dictionary<string, object?> fields, string? token, Action<string>? done, Action<string, long>? failed, bool isQuiet = false)
    {
        if (IsStoodIn(name, fields, done, failed))
            return;
        Log.Info($"RequestPost: {Address}{name}");
        Send(token, failed, (header, renew) => Http.Post(Address + name, fields, header, call => BackendAnswers.Take(call, done, failed, renew, isQuiet)));
    }

    static void Get(string name, Dictionary<string, object?> fields, string? token, Action<string>? done, Action<string, long>? failed, bool isQuiet = false)
    {
        if (IsStoodIn(name, fields, done, failed))
            return;
        Log.Info($"RequestGet: {Address}{name}");
        Send(token, failed, (header, renew) => Http.Get(Address + name, fields, header, call =>
            BackendAnswers.Take(call, done, failed, renew, isQuiet, isRead: true)));
    }

    /// <summary>With the player's own token a request gets a second try after a new log-in.</summary>
    static void Send(string? token, Action<string, long>? failed, Action<IEnumerable<KeyValuePair<string, string>>, Action?> send)
    {
        var isOwn = token == GameVars.PHP_TOKEN && NetworkUtils.IsNotServer;
        send(Headers(token), isOwn ? () => LoginRenewal.Await(token!, () => send(Headers(GameVars.PHP_TOKEN), null), () => failed?.Invoke("", AnswerStatus.Unauthorized)) : null);
    }

    static IEnumerable<KeyValuePair<string, string>> Headers(string? token)
    {
        yield return new("Accept", "application/json");
        if (token is not null)
            yield return new("Authorization", $"Bearer {token}");
    }

    static bool IsStoodIn(string name, Dictionary<string, object?> fields, Action<string>? done, Action<string, long>? failed)
    {
        if (StandIn is not { } backend)
            return false;
        if (backend(name, fields) is { } text)
            done?.Invoke(text);
        else
            failed?.Invoke("", 500);
        return true;
    }
}
