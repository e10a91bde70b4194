/*
 * Sends minions of the first template from this object's place, one to a row, while the game isn't
 * blocked. Created sets the match terms and debug flags that Started and RespawnMinions then ask
 * for, so it has to come first. RespawnMinions waits for each row to end before it pauses, and
 * respawnMinion does the counting, making and setting up of one minion.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One minion after the other, from the same place, until the game stands still.</summary>
public sealed class testMinionCreation : Component
{
    const float pauseBetween = 0.7f;

    public float respawnTime = 5, delayStart = 3, interTime = 1.5f, minionSpawnDelay = 0.3f;
    public GameVars.GameTeam gameTeam;
    public int minionRank = 1;
    public Template[] minions = [];
    public List<ObjectActor> staticTargets = [];

    bool creation;

    /// <summary>Rows that are being sent.</summary>
    public int spawningMinions { get; private set; }

    protected override void Created()
    {
        Add<MatchTerms>().Set(nameof(GameVars.wMinions), true);
        GameVars.DEBUG = true;
        GameVars.playersReadyToPlay = true;
    }

    protected override void Started()
    {
        // Only the side that owns the match makes minions; elsewhere this component stays idle.
        if (NetworkUtils.IsServerOrDebug && GameVars.wMinions)
            Run(RespawnMinions());
    }

    public void Init() => creation = true;

    IEnumerator<Wait> RespawnMinions()
    {
        yield return Wait.Until(() => GameVars.playersReadyToPlay);
        while (!GameVars.GameBlocked)
        {
            Init();
            // With a group of one, the row takes 0.3 + 0.7 = 1 second and the pause 5, so a minion
            // comes about every 6 seconds. The template list must not be empty.
            yield return Run(RespawnFormationRow(1, 0, minions[0]));
            yield return Wait.Seconds(respawnTime);
        }
    }

    IEnumerator<Wait> RespawnFormationRow(int groupSize, int formationRow, Template template)
    {
        spawningMinions++;
        // The flag is asked before each minion, so clearing it would end a row early; Init sets it
        // again for each row.
        for (var sent = 0; sent < groupSize && creation; sent++)
        {
            respawnMinion(Transform.Position, Transform.Rotation, formationRow, template);
            yield return Wait.Seconds(minionSpawnDelay + pauseBetween);
        }
        spawningMinions--;
    }

    void respawnMinion(Vector3 position, Quaternion rotation, int formationRow, Template template)
    {
        var isA = gameTeam == GameVars.GameTeam.TeamA;
        if (isA)
            GameVars.numberOfMinionsA++;
        else
            GameVars.numberOfMinionsB++;
        var name = isA ? "minion A" : "minion B";
        // Creation can come back with nothing, and then there is nobody to set up.
        if (Utils.NetworkCreate(template, position, rotation, name, gameTeam, minionRank) is not { } made)
            return;
        var minion = made.Get<HeroInfo>()!;
        // In debug mode rank, name and team are given here by hand, after the object exists.
        if (NetworkUtils.IsDebug)
        {
            minion.UpdateMinionRank(minionRank);
            minion.setUp(name, gameTeam, 0, Vector3.Zero, isBot: false, 0, GameVars.LobbyAbility.rangedHealth, rank: 1);
        }
        // Each minion gets a collection of its own, so changing one minion's targets leaves the
        // others and this list alone.
        minion.staticTargets = [.. staticTargets];
    }
}
