using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An old elephant who fishes. Now and then the rod jerks, and a moment later his arm follows.</summary>
public sealed class Elephant : Component
{
    const float armFollowsAfter = 1;

    // ---- set with the thing
    public required Animator elephantRod, elephantArm;
    public Animator[] elephantEar = [];
    public float minTimeRange = 10, maxTimeRange = 30;

    protected override void Started() => Run(Fish());

    IEnumerator<Wait> Fish()
    {
        while (true)
        {
            yield return Wait.Seconds(Whim.Range(minTimeRange, maxTimeRange));
            After(armFollowsAfter, playArmAnimation);
            elephantRod.Play();
        }
    }

    public void playArmAnimation() => elephantArm.Play();

    /// <summary>Lets his ears flap as well, twice as often. Whoever puts him up decides.</summary>
    public IEnumerator<Wait> FlapEars()
    {
        while (true)
        {
            yield return Wait.Seconds(Whim.Range(minTimeRange / 2, maxTimeRange / 2));
            foreach (var ear in elephantEar)
                ear.Play();
        }
    }
}
