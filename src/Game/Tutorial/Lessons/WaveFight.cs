using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// One wave against the other, where the player stands: his own comes to his side first. They hold each other up, and whom the player strikes falls over.
/// </summary>
static class WaveFight
{
    const float looksEvery = 0.3f, latest = 12, near = 5, keepsStill = 1.5f;

    /// <summary>Where his minions stand: ahead of the player and to his right, seen toward the others.</summary>
    static readonly Vector2[] beside = [new(1.5f, 2.2f), new(1.5f, -2.2f), new(0, 3.4f), new(0, -3.4f)];

    /// <summary>The fight is over when the last one of theirs has fallen.</summary>
    /// <param name="comes">So many seconds theirs take to come.</param>
    /// <param name="point">Shows the player whom to strike next.</param>
    public static IEnumerator<Wait> Fight(HeroInfo player, MinionCreation ours, MinionCreation theirs, float comes, Action<Transform> point)
    {
        HashSet<HeroInfo> known = [];
        ours.EnableMinions();
        var begun = Clock.Now;
        for (double? called = null; ;)
        {
            var place = player.meshTransform.Position;
            var (friends, foes) = (Living(ours), Living(theirs));
            if (called is null && (Clock.Now - begun > latest || friends.Exists(friend => Vector3.Distance(friend.meshTransform.Position, place) < near)))
            {
                called = Clock.Now;
                theirs.EnableMinions(); // not before, or the player would be alone with them
            }
            var hasCome = Clock.Now - called > comes;
            if (hasCome)
            {
                ours.DisableMinions();
                theirs.DisableMinions();
            }
            foreach (var friend in friends.Where(known.Add))
                friend.StandFast();
            foreach (var foe in foes.Where(known.Add))
                foe.WaitFor(player, blows: 1);

            var ahead = Vector3.Normalize((theirs.Transform.Position - place) with { Y = 0 } + new Vector3(0.01f, 0, 0.01f));
            foreach (var (number, friend) in friends.Index())
            {
                var (forward, aside) = (beside[number % beside.Length].X, beside[number % beside.Length].Y);
                March(friend, place + ahead * forward + new Vector3(ahead.Z, 0, -ahead.X) * aside);
            }
            foreach (var foe in foes)
                March(foe, place);

            if (foes.MinBy(foe => Vector3.Distance(foe.meshTransform.Position, place)) is { } next)
                point(next.meshTransform);
            else if (hasCome)
            {
                foreach (var friend in friends)
                {
                    friend.ResetAllTargetSetup(); // or he would still go to the player's side, and stay there
                    Fight(friend); // the tower is next
                }
                yield break;
            }
            yield return Wait.Seconds(looksEvery);
        }
    }

    /// <summary>From now on waves keep coming from both sides, as in a match.</summary>
    public static void OpenLane(MinionCreation ours, MinionCreation theirs)
    {
        ours.EnableMinions();
        theirs.EnableMinions();
        foreach (var building in ours.staticTargets.Concat(theirs.staticTargets.Take(1)))
            (building.invulnerable, building.attackable) = (false, true); // they march only against what is open
    }

    /// <summary>Whoever sees nobody to fight goes there: all that a wave marches against may be closed.</summary>
    static void March(HeroInfo minion, Vector3 place)
    {
        if (minion.staticTargets.Count == 0)
            return; // still on his way out of the ground
        if (minion.GetNextAvailableTarget() is { } target && !target.IsBuilding() && !target.IsPlant())
            Fight(minion);
        else if (Vector3.Distance(minion.meshTransform.Position, place) > keepsStill)
            minion.moveToPosition(place);
    }

    static void Fight(HeroInfo minion) => (minion.Alert, minion.autoAttack) = (true, true);

    static List<HeroInfo> Living(MinionCreation side) =>
        [.. (side.MinionWave.OrNull()?.GetMinions() ?? []).Where(minion => minion is { dead: false })];
}
