using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>What each status of the backend means: the answer, a new log-in, a newer version, or a box that tells of the failure.</summary>
static class BackendAnswers
{
    /// <summary>Of all failures that have no number of their own.</summary>
    const int other = 100;

    /// <summary>It says that nobody answers.</summary>
    static MessageBox.Message? silence;

    /// <param name="renew">Sends the request once more after a new log-in; none when that wouldn't help.</param>
    /// <param name="isQuiet">The caller tells the player himself of what goes wrong.</param>
    /// <param name="isRead">Nothing was to be changed: while the strip says that the services are away, no box needs to say it again.</param>
    internal static void Take(HttpCall call, Action<string>? done, Action<string, long>? failed, Action? renew = null, bool isQuiet = false,
        bool isRead = false)
    {
        Log.Info($"Response: {call.Address.Split('?')[0]}\nRequestCallback {call.Status}");
        var status = IsForeign(call) || call.HasNoAnswer ? 0 : call.Status;
        if (status != 0 && silence is not null)
        {
            MessageBox.TakeBack(silence);
            silence = null;
        }
        switch (status)
        {
            case 200:
                done?.Invoke(call.Text);
                break;
            case 0:
                if (call.IsDistrusted)
                    Log.Warning($"This computer doesn't trust the certificate of {call.Address}");
                Log.Info("HTTP error 0!");
                SetEvent(HTTPERROR, [$"{call.Status} : {call.Text}", call.Address]);
                SmartlookEvent(HTTPERROR);
                failed?.Invoke(call.Text, 0);
                if (!isQuiet && !(isRead && LobbyStrip.IsShown))
                    TellOfSilence();
                break;
            case AnswerStatus.Outdated:
                if (Application.IsPage(call.Text))
                    StoreUtils.Address = call.Text;
                // Nothing goes on before the player has read it.
                LoginManager.Instance?.BePatient();
                MessageBox.Show(MessageBox.Type.Info, Localization.Localize("update_title"), $"{Localization.Localize("please_restart_message")}\n{StoreUtils.Address}".Trim(), _ =>
                {
                    StoreUtils.openInStore();
                    failed?.Invoke(call.Text, AnswerStatus.Outdated);
                });
                break;
            case AnswerStatus.Unauthorized:
                if (renew is null)
                    failed?.Invoke(call.Text, AnswerStatus.Unauthorized);
                else
                    renew();
                break;
            case AnswerStatus.Refused:
                Refused(call, isQuiet);
                SmartlookEvent(HTTPERROR);
                failed?.Invoke(call.Text, AnswerStatus.Refused);
                break;
            default:
                Log.Info($"ERROR: {call.Text}");
                if (!isQuiet)
                    Tell(other);
                failed?.Invoke(call.Text, call.Status);
                SetEvent(HTTPERROR, [$"{call.Status} : {call.Text}", call.Address]);
                break;
        }
    }

    /// <summary>Networks that want a log-in of their own answer everything with their page. The services send none.</summary>
    static bool IsForeign(HttpCall call) => call.Status == 200 && call.Text.TrimStart().StartsWith('<');

    /// <summary>Until somebody answers again.</summary>
    internal static void TellOfSilence()
    {
        if (AccountUserLoginData.IsOffline)
            return; // the player goes on without a backend, and has been told
        silence = Tell(0);
    }

    static void Refused(HttpCall call, bool isQuiet)
    {
        Log.Info($"\nERROR: {call.Text}");
        if (ErrorIn(call.Text) is not { IsObject: true } error)
        {
            SetEvent(HTTPERROR, [$"{call.Status} : {call.Text}", call.Address]);
            return;
        }
        var why = (Reason)error["code"].Int;
        if (!isQuiet && why != Reason.NoAccount && !(why == Reason.TooOften && call.Address.EndsWith(LogIn.Name))) // which is tried again by itself
            _ = why is Reason.UnknownThing or Reason.UnknownPlayer ? Tell("error_gone") : Tell(error["code"].Int);
        SetEvent(HTTPERROR, [call.Address, error["code"].Text, error["message"].Text, error["type"].Text]);
    }

    /// <summary>Something between may have answered in the backend's place.</summary>
    internal static Json? ErrorIn(string text)
    {
        try
        {
            return Json.Parse(text)["error"];
        }
        catch (FormatException)
        {
            return null;
        }
    }

    static MessageBox.Message? Tell(int code) => Tell("error_occured_message", code == 0 ? "" : $" ({code})");

    static MessageBox.Message? Tell(string key, string number = "") =>
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize("ERROR"), Localization.Localize(key) + number);
}
