using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Now and then a plant begins its movement anew, so that no two in a row nod alike.</summary>
public sealed class PlantAnimation : Component
{
    public float minTimeRange = 10, maxTimeRange = 30;

    // ---- set by whoever makes it
    public Animator plantHeadAnimation = null!;

    protected override void Started()
    {
        base.Started();
        Run(Nod());
    }

    IEnumerator<Wait> Nod()
    {
        for (; ; )
        {
            yield return Wait.Seconds(Chance.Range(minTimeRange, maxTimeRange));
            plantHeadAnimation.Play();
        }
    }
}
