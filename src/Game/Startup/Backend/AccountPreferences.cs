using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What the player has chosen, seen and been taught goes with his account, and he has another one with each operator's services:
/// there everything is as on the first day, and at home as he has left it.
/// </summary>
static class AccountPreferences
{
    const string current = "account", others = "otherAccounts", network = "Network";

    /// <summary>These hold for all accounts: how the game looks, sounds and is steered on this machine, and where it finds services.</summary>
    static readonly HashSet<string> machines =
    [
        current, others, LoginManager.hasAccountKey, PrefManager.keyRegion, PrefManager.kIsRegionSilent,
        Localization.preference, PrefManager.kLanguageSetFirstTime, BundleExtractor.loadedKey, BundleExtractor.loadedSize,
        DisplaySettingsHelper.width, DisplaySettingsHelper.height, DisplaySettingsHelper.fullScreen, DisplaySettingsHelper.follows, QualityManager.kept,
        Tags.GRAPHICSDETAILSLEVEL, Tags.HIFRAMERATE, Tags.HIGHRES, Tags.RTSHADOWS, Tags.V_SYNC, Tags.ANTI_ALIASING,
        Tags.NARATOR, Tags.MUSIC, Tags.SOUND, Tags.AMBIENCE, Tags.VOICES, Tags.SFX, Tags.MAINMUSIC,
        Tags.SMARTCAST, Tags.CLICK_RIGHT, Tags.MOUSE_SENS_FACTOR, Tags.Camera_Lock, Tags.CAMERAZOOM, Tags.FIXEDJOYSTICK, Tags.USESSTICK,
    ];

    /// <summary>Before anything of the account is shown.</summary>
    /// <param name="account">A name that none of the player's others has.</param>
    /// <param name="former">What older programs have called it.</param>
    internal static void GoWith(string account, bool isNew, string former = "")
    {
        var last = Preferences.GetText(current);
        if (last == former && !isNew)
            last = account;
        // Older programs haven't noted whose they are, and before the first log-in they are nobody's.
        if (last == "" ? !isNew || Preferences.GetInt(LoginManager.hasAccountKey) == 0 : last == account && !isNew)
        {
            Preferences.SetText(current, account);
            return;
        }
        var away = Json.Parse(Preferences.GetText(others, "{}"));
        away[last] = Preferences.Take(key => !machines.Contains(key) && !key.StartsWith(network, StringComparison.Ordinal));
        var own = isNew || away.Has(account) ? account : away.Has(former) ? former : "";
        if (!isNew)
            Preferences.Put(away[own]);
        away.Remove(own);
        Preferences.SetText(current, account);
        Preferences.SetText(others, $"{away}");
    }
}
