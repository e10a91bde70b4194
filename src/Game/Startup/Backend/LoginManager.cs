using System.Globalization;
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>Tells the backend who plays, one log-in at a time, and fills the account. Without an answer the player goes on without a backend.</summary>
public sealed class LoginManager : Component
{
    public enum LoginType { steam, device, facebook, admin, google, apple }

    internal const string hasAccountKey = "hasAccount";

    /// <summary>The number of the backend's refusal. The player is asked instead of being told.</summary>
    const int mostTries = 3;
    const float pause = 3;

    /// <summary>Seconds for all that a log-in brings. After them something has come that can't be read.</summary>
    const float patience = 60;

    /// <summary>Seconds in which a lost log-in is tried once more before the player goes on without; and until it is tried again while he does.</summary>
    const float hurry = 5, later = 10;

    /// <summary>Seconds that the town waits for a record that is read anew.</summary>
    const double soon = 3;

    /// <summary>The player has said that he wants to begin anew where nobody knows him, or that he doesn't.</summary>
    bool? beginsAnew;
    bool isUnderWay, goesByAddress;
    int refused;
    double readsUntil, hurriesUntil;

    /// <summary>The city hasn't been entered yet: the account is as new as it can be.</summary>
    public static bool firstLogin = true;

    public static LoginManager? Instance => World.Only<LoginManager>();

    /// <summary>For accounts that this installation makes for others: it alone can log in to them again.</summary>
    internal static string SecretOf(string name) => $"{name} {DeviceSecret.Own}";

    /// <summary>Where this machine is, for whoever has chosen no country; empty where nobody knows.</summary>
    internal static string Home
    {
        get
        {
            var device = CultureInfo.CreateSpecificCulture(Culture.Device.Name); // "de" alone names no country
            return device.Name != "" && new RegionInfo(device.Name).TwoLetterISORegionName is var country
                && Pictures.Find($"flag_{country}") is not null ? country : "";
        }
    }

    public void LoginMobile()
    {
        if (isUnderWay)
            return;
        isUnderWay = true;
        CancelCalls(GiveUp);
        After(patience, GiveUp);
        if (GameVars.BASE_URL == "")
        {
            GoOn();
            return;
        }
        if (hurriesUntil == 0)
            hurriesUntil = Clock.Real + hurry;
        Log.Info($"LoginPlayer {Clock.Real:0.###}");
        SetEvent(LOGIN, nameof(LoginType.device));
        var secret = goesByAddress ? DeviceSecret.ByAddress : DeviceSecret.Here;
        PHPCommunicator.SendAs(null, new LogIn
        {
            id = secret, type = nameof(LoginType.device), deviceID = secret, info = SteamOrganizer.STEAM_NAME, version = GameVars.version, deviceModel = "desktop",
            country = Home, known = Preferences.GetInt(hasAccountKey) > 0 && beginsAnew is not true ? 1 : 0,
        }, answer =>
        {
            var player = Records.Read<Player_Data>(answer.player_data);
            // All services on one machine know him by the same secret.
            var services = ClientNetworkManagerNew.Instance.OrNull()?.lobbyCommunicator.lobbyKey_remote;
            AccountPreferences.GoWith($"{DeviceSecret.MarkOf(secret + services)} {player.userID}", player.first_login, $"{DeviceSecret.MarkOf(secret)} {player.userID}");
            LoginCallback(new() { player_data = player });
        }, Failed);
    }

    /// <summary>The player has read that the services want a newer program.</summary>
    internal bool IsOutdated { get; private set; }

    void Failed(string answer, long status)
    {
        if (status == AnswerStatus.Outdated)
            (IsOutdated, refused) = (true, 0);
        var why = (Reason?)BackendAnswers.ErrorIn(answer)?["code"].Int;
        if (status == 0 || why == Reason.TooOften) // where many begin at the same moment, whoever asks again is let in
        {
            if (Clock.Real < hurriesUntil)
            {
                isUnderWay = false;
                After(1, LoginMobile);
                return;
            }
            CancelCalls(TryAgain);
            After(later, TryAgain);
        }
        if (status == 0 && AccountUserLoginData.IsOffline)
        {
            PrefManager.SetActionFlag(PrefManager.kIsRegionSilent, true);
            LobbyStrip.Open();
        }
        hurriesUntil = 0;
        if (beginsAnew is not null || why != Reason.NoAccount)
        {
            GoOn();
            return;
        }
        CancelCalls(GiveUp);
        if (!goesByAddress && DeviceSecret.ByAddress != DeviceSecret.Here)
        {
            (goesByAddress, isUnderWay) = (true, false);
            LoginMobile();
            return;
        }
        goesByAddress = false;
        Run(AskToBegin());
    }

    /// <summary>The lobby may be there all the while: nothing else would bring him his account. Where it isn't, he gets that together with it.</summary>
    void TryAgain()
    {
        if (!AccountUserLoginData.IsOffline || ClientNetworkManagerNew.Instance is not { lobbyCommunicator.Peer: not null } client)
            return;
        if (client.At == Whereabouts.Town)
        {
            hurriesUntil = Clock.Real; // nobody waits for it
            LoginMobile();
        }
        else
            After(later, TryAgain);
    }

    /// <summary>
    /// These services don't have the player's account. It may stand with others, so he doesn't become somebody new without a word.
    /// In a match he isn't disturbed.
    /// </summary>
    IEnumerator<Wait> AskToBegin()
    {
        var client = ClientNetworkManagerNew.Instance!;
        yield return Wait.Until(() => MessageBox.instance != null && (!client.HasArrived || GuiOrganize.instance != null));
        MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("unknown_here_title"), Localization.Localize("unknown_here"), begins =>
        {
            (beginsAnew, isUnderWay) = (begins, false);
            if (begins)
            {
                LoginMobile();
                return;
            }
            GoOn();
            if (!AccountUserLoginData.IsOffline)
                AccountUserLoginData.Instance.SetOffline();
        });
    }

    /// <summary>The backend doesn't know the token any more. A log-in that it keeps refusing is given up.</summary>
    public void Unauthorized()
    {
        isUnderWay = false;
        if (++refused > mostTries)
        {
            refused = 0; // whoever is in the town asks for more, and may have better luck then
            GoOn();
        }
        else
            After(refused == 1 ? 0 : pause, LoginMobile);
    }

    /// <summary>What is known of the player may be older than his last match.</summary>
    internal bool IsReading => Clock.Real < readsUntil;

    /// <summary>Reads the player's record anew.</summary>
    public void SoftLogin()
    {
        if (AccountUserLoginData.IsOffline)
            return;
        readsUntil = Clock.Real + soon;
        Deal.Read(new ReadPlayer(), reply =>
        {
            readsUntil = 0;
            var login = AccountUserLoginData.Instance.PlayerLoginData;
            Records.ReadOver(login.player_data, reply);
            AccountUserLoginData.Instance.RefreshUserData(login, withEvent: true);
        });
    }

    /// <summary>Into the city without a backend, unless the player is there already.</summary>
    public void GoOn()
    {
        isUnderWay = goesByAddress = false;
        LoginRenewal.Failed();
        if (ClientNetworkManagerNew.Instance is { HasArrived: false })
            AccountUserLoginData.Instance.SetOffline();
    }

    /// <summary>The player is being told something: the log-in takes as long as he does.</summary>
    internal void BePatient() => CancelCalls(GiveUp);

    void GiveUp()
    {
        if (isUnderWay)
            GoOn();
    }

    /// <summary>A reply that was kept, for a log-in without a backend.</summary>
    public string loginResponse { get; set; } = "";

    public void LoginWithResponse()
    {
        if (loginResponse != "")
            LoginCallback(Records.Read<PlayerLoginData>(loginResponse));
    }

    void LoginCallback(PlayerLoginData login)
    {
        Log.Info($"LoginCallback {Clock.Real:0.###}");
        var account = AccountUserLoginData.Instance;
        account.OnLoginData -= OnLoginData;
        account.OnLoginData += OnLoginData;
        account.SetUserData(login);
    }

    void OnLoginData()
    {
        AccountUserLoginData.Instance.OnLoginData -= OnLoginData;
        var isSomebodyNew = beginsAnew is true;
        (isUnderWay, goesByAddress, IsOutdated, refused, beginsAnew, hurriesUntil) = (false, false, false, 0, null, 0);
        Preferences.SetInt(hasAccountKey, 1);
        LoginRenewal.Succeeded();
        if (ClientNetworkManagerNew.Instance.OrNull() is { lobbyCommunicator.Peer: not null })
        {
            PrefManager.SetActionFlag(PrefManager.kIsRegionSilent, false);
            LobbyStrip.End();
        }
        LoadingScreenController.StageCompleted();
        if (ClientNetworkManagerNew.Instance is not { HasArrived: false } client)
        {
            if (isSomebodyNew)
                ClientNetworkManagerNew.Instance.OrNull()?.LoadPreGame();
            return; // a new token in the midst of something else
        }
        if (!GameVars.wChooseHero)
            setupAutoLanguage(); // else with the choice
        // Who hasn't a hero yet may see a fight before anything else, once.
        if (GameVars.wDemo && !PrefManager.GetActionFlag(PrefManager.kIsDemoShown)
            && AccountUserLoginData.Instance is { finishedGames: 0, Record.tutorial_heroes.heroes.Count: > 0 })
        {
            PrefManager.SetActionFlag(PrefManager.kIsDemoShown, true);
            client.loadDemo(0);
            return;
        }
        client.LoadPreGame();
        SetEvent(LOADPREGAME);
    }

    /// <summary>A player who has never chosen a language keeps his device's. If that is English, it may be his country's.</summary>
    internal static void setupAutoLanguage()
    {
        if (PrefManager.GetLanguageIsSelected())
            return;
        if (Localization.currentLanguage == GameVars.languageSelection[GameVars.Language.english])
            Localization.currentLanguage = GameVars.languageSelection[Localization.GetLanguageByCountry(AccountUserLoginData.Instance.Record.country)];
        Localization.Keep();
        SetEvent(AUTOSETLANGUAGE, Localization.currentLanguage);
        PrefManager.SetLanguageIsSelected(true);
    }
}
