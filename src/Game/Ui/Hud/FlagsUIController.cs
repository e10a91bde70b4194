using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shows both flags for a moment after each capture, the own half's first, and the big boss between them when one side has both.</summary>
public sealed class FlagsUIController : Row
{
    const float timerValue = 2;

    readonly Image leftFlagIcon, rightFlagIcon, conquestedIcon;
    Flag? leftFlag, rightFlag;
    double startTime;

    public FlagsUIController()
    {
        Dock = Dock.TopCentre;
        Position = new(-256, -64);
        Padding = (12, 6);
        Gap = 10;
        Back = Theme.Plate;
        PassesPointer = true;
        Children =
        [
            new Image { Size = new(34) }.As(out leftFlagIcon),
            new Image(Pictures.Find("boss")) { Size = new(40) }.As(out conquestedIcon),
            new Image { Size = new(34) }.As(out rightFlagIcon),
        ];
        SetActive(false);
    }

    public void SubScribeFlags(Flag leftFlag, Flag rightFlag)
    {
        (this.leftFlag, this.rightFlag) = GameVars.gameTeam == GameVars.GameTeam.TeamA ? (leftFlag, rightFlag) : (rightFlag, leftFlag);
        leftFlag.OnConquested += Show;
        rightFlag.OnConquested += Show;
    }

    void Show(GameVars.GameTeam team)
    {
        startTime = Clock.Now;
        (leftFlagIcon.Sprite, rightFlagIcon.Sprite) = (PictureOf(leftFlag!), PictureOf(rightFlag!));
        conquestedIcon.SetActive(leftFlag!.gameTeamConquested == rightFlag!.gameTeamConquested);
        SetActive(true);
        this.Animate(Theme.Pop, t => Scale = new(0.7f + 0.3f * t), Ease.Overshoot);
    }

    static Sprite? PictureOf(Flag flag) => Pictures.Find("map_flag" + FlagView.SuffixOf(flag.gameTeamConquested));

    public void Refresh()
    {
        if (IsActive && Clock.Now - startTime > timerValue)
            SetActive(false);
    }
}
