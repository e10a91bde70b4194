using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's experience on the way to his next level, and what the match has added to it.</summary>
sealed class XPprogressBar : Element
{
    /// <summary>Points, gold and cards come first.</summary>
    const float waits = 1.6f;

    readonly GainBar bar;
    readonly FacePicture face;
    int level;

    /// <param name="face">Wears the level.</param>
    public XPprogressBar(FacePicture face)
    {
        this.face = face;
        (Height, Width) = (17, 168);
        Children = [new GainBar(0, 1) { Dock = Dock.Fill, Colour = Theme.Gold }.As(out bar)];
        this.Explained(() => IsAtTop ? Localization.Localize("max_level") : string.Format(Localization.Localize("xp_needed"), Progress.Most, level + 1));
        Show();
        if (AccountUserLoginData.IsOffline)
            return;
        WhileSeen(() => Account?.OnLoginDataRefreshed += StartAnimation, () => Account?.OnLoginDataRefreshed -= StartAnimation);
        Transform.After(waits, () => LoginManager.Instance.OrNull()?.SoftLogin());
    }

    static AccountUserLoginData? Account => AccountUserLoginData.IfAny;

    /// <summary>No level comes after his.</summary>
    static bool IsAtTop => AccountLevels.GetCurrentLevelXP((Account?.account_level ?? 1) + 1) == 0;

    static (int Points, int Most) Progress
    {
        get
        {
            var (from, to) = (AccountLevels.GetCurrentLevelXP(Account?.account_level ?? 1), AccountLevels.GetCurrentLevelXP((Account?.account_level ?? 1) + 1));
            return to > from ? (Math.Max(0, (Account?.playerXP ?? 0) - from), to - from) : (1, 1);
        }
    }

    void Show()
    {
        level = Account?.account_level ?? 1;
        bar.Set(Progress.Points, Progress.Most, IsAtTop ? Localization.Number(Account?.playerXP ?? 0) : null);
    }

    /// <summary>A new level begins with an empty bar.</summary>
    void StartAnimation()
    {
        if (level == Account!.account_level && IsAtTop)
            Show();
        else if (level == Account.account_level)
            bar.Gain(Progress.Points);
        else
            bar.Fill(() =>
            {
                Show();
                face.Rise(level);
            });
    }
}
