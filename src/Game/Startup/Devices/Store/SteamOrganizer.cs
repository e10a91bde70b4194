using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Logs the player in under the name that he has at a game store. That name proves nothing: the services know him by this
/// installation's own secret, as always. Nothing in the game begins this by itself.
/// </summary>
public sealed class SteamOrganizer : Component
{
    /// <summary>Seconds until a face is there, and between two tries to log in.</summary>
    const float untilFace = 2.5f, pause = 1;

    public static string STEAM_ID = "", STEAM_NAME = "";

    public static SteamOrganizer? instance => World.Only<SteamOrganizer>();

    public IStoreClient Store { get; set; } = new NoStoreClient();

    /// <summary>The player's face at the store, once it is there.</summary>
    public Picture? steamImage { get; private set; }

    protected override void Created() => Log.Info($"Network Manager: {ClientNetworkManagerNew.Instance}");

    protected override void Destroyed()
    {
        if (AccountUserLoginData.IfAny is { } account)
            account.OnLoginData -= OnLogin;
        base.Destroyed();
    }

    public void SteamInitialize()
    {
        if (!Store.IsInitialised)
        {
            MessageBox.Show(MessageBox.Type.Answer, "Steam", Localization.Localize("store_not_there"), SteamError);
            return;
        }
        (STEAM_NAME, STEAM_ID) = (Store.UserName, $"{Store.UserId}");
        LoadImage(Store.UserId, null, null);
        var account = AccountUserLoginData.Instance;
        account.OnLoginData -= OnLogin;
        account.OnLoginData += OnLogin;
        LoginManager.Instance.OrNull()?.LoginMobile();
    }

    void SteamError(bool again)
    {
        if (again)
            After(pause, SteamInitialize);
        else
            MessageBox.ForceHide();
    }

    /// <param name="steamAvatar">Shows the face, if there is one.</param>
    public void LoadImage(ulong steamID, Action? callback, Image? steamAvatar) => After(untilFace, () =>
    {
        if (Store.LargeAvatar(steamID) is { Width: > 0, Height: > 0 } face)
        {
            steamImage = face;
            if (steamAvatar != null)
                steamAvatar.Sprite = face;
        }
        callback?.Invoke();
    });

    /// <summary>The services have answered.</summary>
    public void OnLogin()
    {
        var account = AccountUserLoginData.Instance;
        account.OnLoginData -= OnLogin;
        account.userImage = steamImage;
        account.SendLobbyPlayerInfo(reconnectingLobby: false);
        Log.Info($"load pregame {Clock.Real:0.###}");
    }
}
