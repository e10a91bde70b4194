using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The announcer. Each client hears its own team's line.</summary>
public sealed class Narrator : NetworkBehaviour
{
    public static Narrator? Instance { get; private set; }

    protected override void Created()
    {
        base.Created();
        Instance = this;
    }

    protected override void Destroyed()
    {
        if (ReferenceEquals(Instance, this))
            Instance = null;
        base.Destroyed();
    }

    public void playBattleBeginsSound() => Say("battle_begins");
    public void playTowerIsUnderAttackSound(GameVars.GameTeam team) => Tell(team, "your_tower_attacked", "");
    public void playTowerIsDownSound(GameVars.GameTeam team) => Tell(team, "your_tower_fell", "enemy_tower_fell");
    public void playInhibitorIsUnderAttackSound(GameVars.GameTeam team) => Tell(team, "your_book_attacked", "");
    public void playInhibitorIsDownSound(GameVars.GameTeam team) => Tell(team, "your_book_opened", "enemy_book_opened");
    public void playBaseIsUnderAttackSound(GameVars.GameTeam team) => Tell(team, "your_base_attacked", "");
    public void playGameOverSound(GameVars.GameTeam winner) => Say(winner == GameVars.gameTeam ? "victory" : "defeat");

    void Tell(GameVars.GameTeam team, string toOwners, string toOthers)
    {
        if (NetworkUtils.IsServer)
            View.Call(nameof(Announce), To.Others, team, toOwners, toOthers);
        else
            Announce(team, toOwners, toOthers);
    }

    [Remote(From.Server)]
    public void Announce(GameVars.GameTeam team, string toOwners, string toOthers) => Say(team == GameVars.gameTeam ? toOwners : toOthers);

    static void Say(string line)
    {
        if (line != "")
            SoundManager.PlayOneOf($"narrator_{line}");
    }
}
