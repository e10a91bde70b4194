using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Shows for a moment which flag has been captured, the own half's first, and a sign between them when one side has both: then both begin anew.
/// </summary>
public sealed class FlagsUIController : Row
{
    const float timerValue = 2;
    const string flag = "notice_flag";

    readonly Image leftFlagIcon, rightFlagIcon, conquestedIcon;
    Flag? leftFlag, rightFlag;
    double startTime;

    public FlagsUIController()
    {
        Dock = Dock.TopCentre;
        Position = new(400, -64);
        Padding = (12, 6);
        Gap = 10;
        Back = Theme.Plate;
        PassesPointer = true;
        Children =
        [
            new Image(Pictures.Find(flag)) { Size = new(34) }.As(out leftFlagIcon),
            new Image { Size = new(40) }.As(out conquestedIcon),
            new Image(Pictures.Find(flag)) { Size = new(34) }.As(out rightFlagIcon),
        ];
        SetActive(false);
    }

    public void SubScribeFlags(Flag leftFlag, Flag rightFlag)
    {
        (this.leftFlag, this.rightFlag) = SideColours.IsFriend(GameVars.GameTeam.TeamA) ? (leftFlag, rightFlag) : (rightFlag, leftFlag);
        this.leftFlag.OnConquested += team => SetFlagIcon(leftFlagIcon, team);
        this.rightFlag.OnConquested += team => SetFlagIcon(rightFlagIcon, team);
    }

    void SetFlagIcon(Image icon, GameVars.GameTeam team)
    {
        startTime = Clock.Now;
        var side = SideColours.IsFriend(team) ? "_friend" : "_foe";
        (icon.Sprite, conquestedIcon.Sprite) = (Pictures.Find(flag + side), Pictures.Find("notice_flags" + side));
        conquestedIcon.SetActive(leftFlag!.gameTeamConquested == rightFlag!.gameTeamConquested);
        SetActive(true);
        this.Animate(Theme.Pop, t => Scale = new(0.7f + 0.3f * t), Ease.Overshoot);
    }

    public void Refresh()
    {
        if (!IsActive || Clock.Now - startTime <= timerValue)
            return;
        SetActive(false);
        if (conquestedIcon.IsActive)
            leftFlagIcon.Sprite = rightFlagIcon.Sprite = Pictures.Find(flag);
    }
}
