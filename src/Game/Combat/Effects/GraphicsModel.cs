using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Two looks: the own side's and the other's.</summary>
public sealed class GraphicsModel : Component
{
    public SceneObject? modelTeamA, modelTeamB;

    public void SetTeam(GameVars.GameTeam team)
    {
        modelTeamA.OrNull()?.SetActive(SideColours.IsFriend(team));
        modelTeamB.OrNull()?.SetActive(!SideColours.IsFriend(team));
    }
}
