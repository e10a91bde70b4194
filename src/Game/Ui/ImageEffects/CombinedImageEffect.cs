/*
 * Starts its effects in order, _splitTime apart and without waiting for any to end, then lets its
 * object go after _destroyAfter: three effects 0.2 apart and 2 after make 2.6 seconds.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One effect after the other.</summary>
public sealed class CombinedImageEffect : ImageEffect
{
    // ---- set with the pictures
    public IReadOnlyList<ImageEffect?> _effects = [];
    public float _destroyAfter, _splitTime;

    protected override IEnumerator<Wait> ExecuteRoutine()
    {
        foreach (var effect in _effects)
        {
            // An empty place costs no waiting time.
            if (effect == null)
                continue;
            effect.Object.SetActive(true);
            effect.Execute();
            yield return Wait.Seconds(_splitTime);
        }
        Object.Destroy(_destroyAfter);
    }
}
