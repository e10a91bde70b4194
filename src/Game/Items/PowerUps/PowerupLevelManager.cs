using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How strong the power-ups of each team are. The team that kills their guardian raises its own.</summary>
public sealed class PowerupLevelManager : NetworkBehaviour
{
    const int highest = 4;

    int _levelTeamA, _levelTeamB;

    public static PowerupLevelManager? Instance => World.Only<PowerupLevelManager>();

    public static int LevelOf(ObjectActor? owner) => Instance?.GetLevel(owner.OrNull()?.gameTeam ?? GameVars.GameTeam.undefined) ?? 0;

    protected override void Started()
    {
        base.Started();
        if (NetworkUtils.IsClient)
            Call(nameof(GetState), To.Server);
    }

    [Remote(From.Anyone)] public void GetState(Caller caller) => Call(nameof(SetState), caller.Player, _levelTeamA, _levelTeamB);
    [Remote(From.Server)] public void SetState(int levelTeamA, int levelTeamB) => (_levelTeamA, _levelTeamB) = (levelTeamA, levelTeamB);

    /// <summary>Without a team it is the one that the match has come to.</summary>
    public int GetLevel(GameVars.GameTeam team) => team switch
    {
        GameVars.GameTeam.undefined => WeaponUtils.GetLevelForPowerUp(GameStateController.Instance.OrNull()?.currentMinute ?? 0),
        GameVars.GameTeam.TeamA => _levelTeamA,
        _ => _levelTeamB,
    };

    [Remote(From.Server)]
    public void SetLevel(GameVars.GameTeam team, int value)
    {
        if (value > highest)
            return;
        if (team == GameVars.GameTeam.TeamA)
            _levelTeamA = value;
        else if (team == GameVars.GameTeam.TeamB)
            _levelTeamB = value;
        if (NetworkUtils.IsServer)
            Call(nameof(SetLevel), To.Others, team, value);
        else if (SideColours.IsFriend(team))
            KillNotifications.Show("powerup_notice");
    }
}
