using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Rocks heaped around a town hall. One heap after the other rolls away as it loses health, the last when it falls.</summary>
public sealed class PortalRocks : Component
{
    const int maxStates = 4;

    int currentState;

    // ---- set by the arena; there is dust for each stage
    public MainBase mainBase = null!;
    public Animator animatorRocks = null!;
    public SceneObject[] particles = [];

    protected override void Started()
    {
        mainBase.DamageRecieved += (_, _) => Crumble();
        mainBase.BaseDestroyed += () => Show(maxStates + 1);
    }

    /// <summary>One stage for each blow at most.</summary>
    void Crumble()
    {
        if (currentState <= maxStates && (1 - mainBase.health / mainBase.maxHealth) * maxStates >= currentState)
            Show(currentState + 1);
    }

    void Show(int stage)
    {
        if (stage == currentState)
            return;
        currentState = stage;
        foreach (var (index, dust) in particles.Index())
            dust.SetActive(index + 1 == stage);
        animatorRocks.Trigger($"Explosion{stage - 1}");
    }
}
