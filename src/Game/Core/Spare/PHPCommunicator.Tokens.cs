/*
 * Lets the caller choose the token for a request: each method reorders its arguments and hands
 * them to the class's shared Post or Get. The token is the third argument there, between fields
 * and callbacks.
 */
namespace Ruckus.Game;

// Requests by name with another token than the player's own, or none.
partial class PHPCommunicator
{
    public static void SendRequestPostCustomToken(
        string customtoken, string requestName, Dictionary<string, object?> fields, Action<string>? Callback = null,
            Action<string, long>? CallbackOnError = null) =>
        Post(requestName, fields, customtoken, Callback, CallbackOnError);

    /// <summary>
    /// Passes null as the token, which stands for sending none.
    /// </summary>
    public static void SendRequesGETtWithoutToken(string requestName, Dictionary<string, object?> fields,
        Action<string>? Callback = null, Action<string, long>? CallbackOnError = null) =>
        Get(requestName, fields, null, Callback, CallbackOnError);

    /// <summary>
    /// The token comes first here but third in Get; both it and the name are strings, so a swap
    /// would compile.
    /// </summary>
    public static void SendRequestGETCustomToken(
        string customtoken, string requestName, Dictionary<string, object?> fields, Action<string>? Callback = null,
            Action<string, long>? CallbackOnError = null) =>
        Get(requestName, fields, customtoken, Callback, CallbackOnError);
}
