using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The cloth goes up white and takes its holder's colour, and a cage comes down over a locked flag.</summary>
public sealed class FlagView : Component
{
    bool? wasLocked, wasUp;

    // ---- set by the arena
    public Flag flag = null!;
    public Animator mesh = null!, cageAnimator = null!;
    public Figure cloth = null!;
    public GroundMark ground = null!;
    public PlaceSign sign = null!;

    protected override void Frame()
    {
        var isUp = flag.typeOfAction is Flag.TypeOfAction.conquest or Flag.TypeOfAction.conquested;
        cloth.TeamColour = InGameUtils.GetFlagColor(flag.gameTeamConquested).Rgb;
        sign.Tint = isUp ? InGameUtils.GetIconColor(flag.gameTeamConquest, own: false) : GameVars.teamNeutral_MiniMapColor; // the map tells who comes
        ground.Colour = flag.typeOfAction == Flag.TypeOfAction.none ? PlaceSign.Free : InGameUtils.GetIconColor(flag.gameTeamConquest, own: false).Rgb;
        ground.Progress = flag.Risen;
        sign.Await(flag.typeOfAction == Flag.TypeOfAction.conquest ? flag.Risen : 1, 0, ground.Colour);

        if (isUp != wasUp)
        {
            mesh.Set("RiseUpSpeed", 1f / GameVars.FLAG_RISE_DURATION);
            mesh.Trigger(isUp ? "Rise" : "Lower");
        }
        if (flag.IsUnlocked == wasLocked || wasLocked is null)
        {
            cageAnimator.Object.SetActive(true);
            cageAnimator.Trigger(flag.IsUnlocked ? "Unlock" : "Lock");
        }
        (wasUp, wasLocked) = (isUp, !flag.IsUnlocked);
    }
}
