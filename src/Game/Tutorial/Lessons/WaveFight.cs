using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One wave against the other. They hold each other up, and whom the player strikes falls over.</summary>
static class WaveFight
{
    const float looksEvery = 0.3f, ahead = 3;

    /// <summary>The fight is over when the last one of theirs has fallen.</summary>
    /// <param name="comes">So many seconds theirs take to come.</param>
    /// <param name="point">Shows the player whom to strike next.</param>
    public static IEnumerator<Wait> Fight(HeroInfo player, MinionCreation ours, MinionCreation theirs, float comes, Action<Transform> point)
    {
        HashSet<HeroInfo> known = [];
        ours.EnableMinions();
        yield return Wait.Seconds(ahead); // or the player would be alone with the others
        theirs.EnableMinions();
        for (var begun = Clock.Now; ;)
        {
            var hasCome = Clock.Now - begun > comes;
            if (hasCome)
            {
                ours.DisableMinions();
                theirs.DisableMinions();
            }
            foreach (var minion in Living(ours).Where(known.Add))
                minion.StandFast();
            foreach (var minion in Living(theirs).Where(known.Add))
                minion.WaitFor(player, blows: 1);
            if (Living(theirs).MinBy(minion => Vector3.DistanceSquared(minion.meshTransform.Position, player.meshTransform.Position)) is { } next)
                point(next.meshTransform);
            else if (hasCome)
                yield break;
            yield return Wait.Seconds(looksEvery);
        }
    }

    static List<HeroInfo> Living(MinionCreation side) =>
        [.. (side.MinionWave.OrNull()?.GetMinions() ?? []).Where(minion => minion is { dead: false })];
}
