using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets its particles come only while it stands on one kind of ground.</summary>
public abstract class GroundParticles(AreaEnums area) : Component
{
    /// <summary>Steps from one look at the ground to the next.</summary>
    const int frameStep = 5;

    Particles particles = null!;

    protected override void Created() => particles = Get<Particles>()!;
    protected override void Enabled() => Run(Look());

    IEnumerator<Wait> Look()
    {
        while (true)
        {
            yield return Wait.Steps(frameStep);
            particles.IsEmitting = AreaDetector.IsPointInAreas(Transform.Position, area);
        }
    }
}

/// <summary>Where somebody wades, it splashes.</summary>
public sealed class WaterSplash() : GroundParticles(AreaEnums.Water);

/// <summary>On hot ground, soles smoke.</summary>
public sealed class SmokeLava() : GroundParticles(AreaEnums.Lava);
