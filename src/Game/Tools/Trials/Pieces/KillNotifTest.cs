/*
 * Tries out kill messages with real blows and with made-up ones. InstantKillActors strikes heroes
 * from the shared list, while AddMessage harms nobody: it gives its own heroes random numbers and
 * teams and hands them to KillNotificationsController. Those numbers and teams stay on the heroes
 * afterwards.
 */
using Ruckus.Engine;
using Kind = Ruckus.Game.NotificationSystemPriorityMessageType;

namespace Ruckus.Game;

/// <summary>Fells about half of all heroes at once.</summary>
public sealed class KillNotifTest : Component
{
    const float damage = 5000;

    public void InstantKillActors()
    {
        var mine = GameVars.heroesList.Find(hero => hero.playerID == GameVars.playerID);
        // Goes over a copy, since a loop over the list itself would throw if a hit changed it.
        foreach (var hero in GameVars.heroesList.ToArray())
            if (Chance.Of(0.5f))
                hero.hit(damage, mine, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
    }
}

/// <summary>Tells of kills that never happened.</summary>
public sealed class KillNotifTestScript : Component
{
    const int first = 5;

    /// <summary>At least four.</summary>
    public List<HeroInfo> heroes = [];

    public Kind priority { get; private set; }

    protected override void Started()
    {
        GameVars.gameTeam = GameVars.GameTeam.TeamA;
        GameVars.playerID = Chance.Range(0, 5);
    }

    public void AddMessage()
    {
        if (heroes.Count < 4)
            return;
        var (killer, killed) = (heroes[0], heroes[1]);
        killer.playerID = Chance.Range(0, 5);
        killed.playerID = killer.playerID + 1;
        killer.gameTeam = Chance.Of(0.5f) ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
        killed.gameTeam = killer.gameTeam == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
        var assists = Enumerable.Range(0, Chance.Range(0, 5)).Select(ObjectActor (_) =>
        {
            // Helpers come from place 2 onwards, which leaves out killer and killed. The same hero
            // can be drawn twice and then stands twice among the assists.
            var helper = heroes[Chance.Range(2, 4)];
            helper.playerID = GameVars.playerID + 1;
            helper.gameTeam = killer.gameTeam;
            return helper;
        }).ToArray();
        KillNotificationsController.AddKillNotification(killer, killed, assists, priority);
        // Drawn after use, so priority tells what the next message will have; the first one has
        // the enum's default.
        priority = Enum.GetValues<Kind>()[Chance.Range(0, first)];
    }
}
