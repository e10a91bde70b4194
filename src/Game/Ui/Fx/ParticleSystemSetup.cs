using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets a stream of particles run for a while whenever it comes into play, and then die out.</summary>
public sealed class ParticleSystemSetup : Component
{
    Particles partSys = null!;

    // ---- set with the thing: seconds, the last of which its particles need to fade
    public float particleDuration = 1, particleBaseDuration = 0.1f;
    public bool loopParticles;

    /// <summary>The source goes on until something else stops it.</summary>
    public bool LoopParticles
    {
        get => loopParticles;
        set => partSys.IsEmitting = loopParticles = value;
    }

    protected override void Created() => partSys = Get<Particles>()!;

    protected override void Enabled()
    {
        if (!loopParticles)
            SetDuration();
    }

    public void SetDuration()
    {
        StopRoutines();
        Run(RunOut());
    }

    IEnumerator<Wait> RunOut()
    {
        partSys.IsEmitting = true;
        yield return Wait.Seconds(particleDuration - particleBaseDuration);
        partSys.IsEmitting = false;
    }
}
