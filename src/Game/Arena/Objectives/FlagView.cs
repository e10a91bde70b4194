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

    public static string SuffixOf(GameVars.GameTeam holder) => holder == GameVars.GameTeam.undefined ? "" : SideColours.IsFriend(holder) ? "_friend" : "_foe";

    static uint ColourOf(GameVars.GameTeam team) => team == GameVars.GameTeam.undefined ? PlaceSign.Free : TeamColours.Of(team);

    protected override void Frame()
    {
        var team = flag.typeOfAction == Flag.TypeOfAction.none ? GameVars.GameTeam.undefined : flag.gameTeamConquest;
        var colour = ColourOf(team);
        cloth.TeamColour = ColourOf(flag.gameTeamConquested);
        ground.Colour = colour;
        ground.Progress = flag.Risen;
        sign.Await(flag.typeOfAction == Flag.TypeOfAction.conquest ? flag.Risen : 1, 0, colour);
        var isUp = flag.typeOfAction is Flag.TypeOfAction.conquest or Flag.TypeOfAction.conquested;
        sign.Suffix = SuffixOf(isUp ? team : GameVars.GameTeam.undefined); // the map tells who comes, the cloth who has it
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
